import type { TranslationTable } from '../translate.ts';

/** English text to Korean. */
export const TABLE: TranslationTable = {};

/** What is the same in Korean. */
export const SAME: readonly string[] = [];
