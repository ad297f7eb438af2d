import type { TranslationTable } from '../translate.ts';

/** English text to Portuguese. */
export const TABLE: TranslationTable = {};

/** What is the same in Portuguese. */
export const SAME: readonly string[] = [];
