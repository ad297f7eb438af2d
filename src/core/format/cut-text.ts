/**
 * Truncates a text without splitting a surrogate pair: servers and relays refuse a text with half a
 * character.
 */
export const cutText = (text: string, most: number): string =>
  text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '');
