/**
 * Marks English texts that reach `t` by another way than as its argument: in tables, in errors that
 * users read. It changes nothing; `npm run texts` lists what it holds.
 */
export const en = <Texts>(texts: Texts): Texts => texts;

export type TextVariables = Readonly<Record<string, string | number>>;

/** In a text: a name in braces. */
export const PLACEHOLDER = /\{([A-Za-z0-9_]+)\}/g;

/**
 * Puts variables in the place of their names. Errors and reasons that are stored are filled in English
 * with this; `t` finds their translation all the same.
 */
export const fillText = (text: string, variables: TextVariables): string =>
  text.replace(PLACEHOLDER, (placeholder, name: string) =>
    Object.hasOwn(variables, name) ? toText(variables[name] as string | number) : placeholder,
  );

/** Numbers never show an exponent. */
export function toText(value: string | number): string {
  const text = String(value);
  if (typeof value === 'string' || !text.includes('e')) return text;
  return value.toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 });
}
