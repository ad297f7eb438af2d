import type { TranslationTable } from '../translate.ts';

/** English text to French. */
export const TABLE: TranslationTable = {};
