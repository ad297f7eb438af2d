import type { TranslationTable } from '../translate.ts';

/** English text to Japanese. */
export const TABLE: TranslationTable = {};
