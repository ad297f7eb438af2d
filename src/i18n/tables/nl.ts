import type { TranslationTable } from '../translate.ts';

/** English text to Dutch. */
export const TABLE: TranslationTable = {};

/** What is the same in Dutch. */
export const SAME: readonly string[] = [];
