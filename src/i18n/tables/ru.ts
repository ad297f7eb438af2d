import type { TranslationTable } from '../translate.ts';

/** English text to Russian. */
export const TABLE: TranslationTable = {};

/** What is the same in Russian. */
export const SAME: readonly string[] = [];
