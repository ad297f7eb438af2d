import { fillText, PLACEHOLDER } from '../core/text.ts';
import type { TranslationTable } from './translate.ts';

/** A text of the table, and a pattern that recognises its English form with the placeholders filled. */
type Form = {
  readonly text: string;
  readonly ownLength: number;
  readonly names: readonly string[];
  readonly pattern: RegExp;
};

/**
 * Texts with fewer characters outside their placeholders aren't recognised: "{symbol} on {chain}" would match
 * many other sentences.
 */
const LEAST_OWN = 10;
/** Longer texts are not error messages, and matching them would take too long. */
const LONGEST = 400;

const formsOf = new WeakMap<TranslationTable, readonly Form[]>();

/**
 * Translates an English text whose placeholders were filled earlier, such as an error of the vault or a
 * stored reason. An error inside the text is translated, too. An unknown text comes back unchanged.
 */
export function translateFilled(table: TranslationTable, filled: string): string {
  if (Object.hasOwn(table, filled)) return table[filled] as string;
  if (filled.length <= LEAST_OWN || filled.length > LONGEST) return filled;
  for (const { text, ownLength, names, pattern } of listForms(table)) {
    const values = filled.length > ownLength && pattern.exec(filled)?.slice(1);
    if (!values) continue;
    const variables = names.map((name, at) => {
      const value = values[at] ?? '';
      return [name, name === 'error' ? translateFilled(table, value) : value];
    });
    return fillText(table[text] as string, Object.fromEntries(variables));
  }
  return filled;
}

/** The patterns of a table. Those with the most letters of their own come first. */
function listForms(table: TranslationTable): readonly Form[] {
  const known = formsOf.get(table);
  if (known) return known;
  const forms = Object.keys(table)
    .map(toForm)
    .filter(({ names, ownLength }) => names.length > 0 && ownLength >= LEAST_OWN)
    .toSorted((a, b) => b.ownLength - a.ownLength);
  formsOf.set(table, forms);
  return forms;
}

function toForm(text: string): Form {
  // `split` puts the names of the placeholders at the odd indexes.
  const pieces = text.split(PLACEHOLDER);
  const source = pieces.map((piece, at) =>
    at % 2 === 1 ? '(.+?)' : piece.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'),
  );
  return {
    text,
    ownLength: text.replace(PLACEHOLDER, '').length,
    names: pieces.filter((_, at) => at % 2 === 1),
    pattern: new RegExp(`^${source.join('')}$`, 's'),
  };
}
