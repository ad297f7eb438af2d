import { getLanguage } from './translate.ts';

/** Names that keep their spelling in every language. In Turkish, for example, "i" would become "İ". */
const NAMES = /\b(?:Lightning|Bitcoin|Litecoin|Optimism|Reviv)\b/g;

/** Writes a heading in capitals by the rules of the chosen language. */
export function inCapitals(text: string): string {
  const names = text.match(NAMES) ?? [];
  const parts = text.split(NAMES).map((part) => part.toLocaleUpperCase(getLanguage()));
  return parts.map((part, at) => part + (names[at]?.toUpperCase() ?? '')).join('');
}
