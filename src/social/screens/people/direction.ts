/**
 * Isolates a stranger's text within a line, so that right-to-left characters in it can't reorder the other
 * words.
 */
export const ISOLATED: object = { unicodeBidi: 'isolate' };

/**
 * Removes marks that change the direction of text. Letters of every language have a direction anyway; the
 * marks mislead.
 */
export const withoutDirectionMarks = (text: string): string =>
  text.replace(/[\u202A-\u202E\u2066-\u2069]/g, '');
