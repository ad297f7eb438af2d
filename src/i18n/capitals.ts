import { getLanguage } from './translate.ts';

/** Names that no language spells in its own way: a Turkish "i" has a dot in capitals, too. */
const NAMES = /\b(?:Lightning|Bitcoin|Litecoin|Optimism|Reviv)\b/g;

/** A heading in the letters of the chosen language. */
export function inCapitals(text: string): string {
  const names = text.match(NAMES) ?? [];
  const parts = text.split(NAMES).map((part) => part.toLocaleUpperCase(getLanguage()));
  return parts.map((part, at) => part + (names[at]?.toUpperCase() ?? '')).join('');
}
