import type { TranslationTable } from '../translate.ts';

/** English text to Japanese. */
export const TABLE: TranslationTable = {};

/** What is the same in Japanese. */
export const SAME: readonly string[] = [];
