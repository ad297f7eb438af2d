import type { TranslationTable } from '../translate.ts';

/** English text to German. */
export const TABLE: TranslationTable = {};
