import type { TranslationTable } from '../translate.ts';

/** English text to Italian. */
export const TABLE: TranslationTable = {};
