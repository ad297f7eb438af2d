import type { TranslationTable } from '../translate.ts';

/** English text to Spanish. */
export const TABLE: TranslationTable = {};

/** What is the same in Spanish. */
export const SAME: readonly string[] = [];
