import type { TranslationTable } from '../translate.ts';

/** English text to German. */
export const TABLE: TranslationTable = {};

/** What is the same in German. */
export const SAME: readonly string[] = [];
