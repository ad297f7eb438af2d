import type { TranslationTable } from '../translate.ts';

/** English text to Turkish. */
export const TABLE: TranslationTable = {};
