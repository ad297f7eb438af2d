import { fillText, PLACEHOLDER } from '../core/text.ts';
import type { TranslationTable } from './translate.ts';

/** A text of the table, and how its English looks once it is filled. */
type Form = {
  readonly text: string;
  readonly ownLength: number;
  readonly names: readonly string[];
  readonly pattern: RegExp;
};

/** With less of its own, a text like "{symbol} on {chain}" would be found in any sentence. */
const LEAST_OWN = 10;
/** Nobody writes longer errors for people. */
const LONGEST = 400;

const formsOf = new WeakMap<TranslationTable, readonly Form[]>();

/**
 * Translates an English text that was filled before it came here: an error of the vault, or a reason that
 * was stored. Another error in it is translated too. What the table doesn't know stays as it is.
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

/** Those with more words of their own come first. */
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
  // The names stand at the odd places.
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
