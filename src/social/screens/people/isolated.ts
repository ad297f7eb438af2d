/** For a text inside a line: what a stranger wrote there can't turn the other words around. */
export const ISOLATED: object = { unicodeBidi: 'isolate' };
