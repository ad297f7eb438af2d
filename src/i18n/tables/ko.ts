import type { TranslationTable } from '../translate.ts';

/** English text to Korean. */
export const TABLE: TranslationTable = {};
