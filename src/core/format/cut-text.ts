/** The first code units of a text, never half a character: no request and no relay takes what holds one. */
export const cutText = (text: string, most: number): string =>
  text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '');
