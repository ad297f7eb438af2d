const own = new Set<string>();

/**
 * Marks English texts for translation if they aren't passed to `t` directly, such as texts in tables and in
 * errors that users read. It returns them unchanged; `npm run texts` finds them by this call.
 */
export function en<Texts>(texts: Texts): Texts {
  if (typeof texts === 'string') own.add(texts);
  else if (typeof texts === 'object') Object.values(texts ?? {}).forEach(en);
  return texts;
}

/** Whether a text comes from the app, not from a server. Knows the texts that `en` has marked so far. */
export const isOwnText = (text: string): boolean => own.has(text);

export type TextVariables = Readonly<Record<string, string | number>>;

/** A placeholder in a text: a name in braces. */
export const PLACEHOLDER = /\{([A-Za-z0-9_]+)\}/g;

/**
 * Fills the placeholders of a text with values. Stored errors and reasons are filled in English; `t` finds
 * their translation all the same.
 */
export const fillText = (text: string, variables: TextVariables): string =>
  text.replace(PLACEHOLDER, (placeholder, name: string) =>
    Object.hasOwn(variables, name) ? toText(variables[name] as string | number) : placeholder,
  );

/** Converts a number to text without an exponent. */
export function toText(value: string | number): string {
  const text = String(value);
  if (typeof value === 'string' || !text.includes('e')) return text;
  return value.toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 });
}
