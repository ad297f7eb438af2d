import type { TranslationTable } from '../translate.ts';

/** English text to Italian. */
export const TABLE: TranslationTable = {};

/** What is the same in Italian. */
export const SAME: readonly string[] = [];
