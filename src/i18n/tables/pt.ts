import type { TranslationTable } from '../translate.ts';

/** English text to Portuguese. */
export const TABLE: TranslationTable = {};
