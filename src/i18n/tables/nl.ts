import type { TranslationTable } from '../translate.ts';

/** English text to Dutch. */
export const TABLE: TranslationTable = {};
