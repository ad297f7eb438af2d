import type { TranslationTable } from '../translate.ts';

/** English text to French. */
export const TABLE: TranslationTable = {};

/** What is the same in French. */
export const SAME: readonly string[] = [];
