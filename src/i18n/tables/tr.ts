import type { TranslationTable } from '../translate.ts';

/** English text to Turkish. */
export const TABLE: TranslationTable = {};

/** What is the same in Turkish. */
export const SAME: readonly string[] = [];
