/** Lists every text that the app translates, with the places where it stands. */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type ESTree, parseSync, Visitor } from 'rolldown/utils';

/** Each English text with the places where it occurs, in the form "file:line". */
type ListedTexts = ReadonlyMap<string, readonly string[]>;

/** Texts are arguments of `t(...)`, or are marked with `en(...)`. */
const CALLS = ['t', 'en'];
/** Tests, the component gallery, and the translations. */
const LEFT_OUT = /\.test\.|^gallery\/|^i18n\/tables\//;

if (process.argv[1] === import.meta.filename) {
  for (const [text, places] of listTexts()) console.log([text, ...places].join('\n    '));
}

export function listTexts(folder = 'src'): ListedTexts {
  const texts = new Map<string, string[]>();
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  for (const file of files.filter((name) => /\.tsx?$/.test(name) && !LEFT_OUT.test(name)).sort()) {
    const path = join(folder, file);
    const code = readFileSync(path, 'utf8');
    for (const { text, start } of findTexts(path, code)) {
      const place = `${path}:${code.slice(0, start).split('\n').length}`;
      if (text === null) throw new Error(`${place}: a text with code in it; use {placeholders}`);
      texts.set(text, [...(texts.get(text) ?? []), place]);
    }
  }
  return texts;
}

/** A null text is put together by code, so that no table could hold it. */
type Found = { readonly text: string | null; readonly start: number };

function findTexts(path: string, code: string): readonly Found[] {
  const found: Found[] = [];
  new Visitor({
    CallExpression({ callee, arguments: [first] }) {
      const isCall = callee.type === 'Identifier' && CALLS.includes(callee.name);
      if (isCall && first) found.push(...readTexts(first));
    },
  }).visit(parseSync(path, code).program);
  return found;
}

/** All texts that an expression can evaluate to. For a table, all texts in it. */
function readTexts(node: ESTree.Node | null): readonly Found[] {
  switch (node?.type) {
    case 'Literal':
      return typeof node.value === 'string' && node.value !== ''
        ? [{ text: node.value, start: node.start }]
        : [];
    case 'TemplateLiteral':
    case 'BinaryExpression':
      return [{ text: null, start: node.start }];
    case 'ConditionalExpression':
      return [node.consequent, node.alternate].flatMap(readTexts);
    case 'LogicalExpression':
      return [node.left, node.right].flatMap(readTexts);
    case 'ArrayExpression':
      return node.elements.flatMap(readTexts);
    case 'ObjectExpression':
      return node.properties.flatMap(readTexts);
    case 'Property':
      return readTexts(node.value);
    default:
      return [];
  }
}
