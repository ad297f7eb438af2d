/** For a text inside a line: what a stranger wrote there can't turn the other words around. */
export const ISOLATED: object = { unicodeBidi: 'isolate' };

/** Letters of any language have their direction by themselves. These marks only serve to mislead. */
export const withoutDirectionMarks = (text: string): string =>
  text.replace(/[\u202A-\u202E\u2066-\u2069]/g, '');
