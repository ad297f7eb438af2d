import type { TranslationTable } from '../translate.ts';

/** English text to Chinese. */
export const TABLE: TranslationTable = {};

/** What is the same in Chinese. */
export const SAME: readonly string[] = [];
