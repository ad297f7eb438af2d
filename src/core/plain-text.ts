/** Control characters, and marks that turn the direction of what is shown. */
const HIDDEN_SIGNS = /[^\P{Cc}\n\r\t]|[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/gu;

/** What others wrote, as it may stand beside texts of ours. */
export const toPlainText = (text: string): string => text.replace(HIDDEN_SIGNS, '');
