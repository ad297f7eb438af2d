/** Control characters, and bidirectional marks, which reorder the text around them. */
const HIDDEN_SIGNS = /[^\P{Cc}\n\r\t]|[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/gu;

/** Makes a stranger's text safe to show beside the app's own texts. */
export const toPlainText = (text: string): string => text.replace(HIDDEN_SIGNS, '');
