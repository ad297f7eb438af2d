import type { TranslationTable } from '../translate.ts';

/** English text to Spanish. */
export const TABLE: TranslationTable = {};
