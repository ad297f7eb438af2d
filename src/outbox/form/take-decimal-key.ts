import { getLanguage } from '../../i18n/translate.ts';

/**
 * The decimal keypad of many languages has a comma and no point. A single comma that was typed there
 * becomes a point in front of the user's eyes; one that was pasted may divide thousands.
 */
export function takeDecimalKey(
  before: string,
  after: string,
  language: string = getLanguage(),
): string {
  const isOneKey = after.length === before.length + 1 && after.replace(',', '') === before;
  const hasCommaKey = new Intl.NumberFormat(language).format(1.5).includes(',');
  return isOneKey && hasCommaKey ? after.replace(',', '.') : after;
}
