import type { TranslationTable } from '../translate.ts';

/** English text to Russian. */
export const TABLE: TranslationTable = {};
