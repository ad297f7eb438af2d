import type { TranslationTable } from '../translate.ts';

/** English text to Chinese. */
export const TABLE: TranslationTable = {};
