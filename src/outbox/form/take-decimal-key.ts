import { getLanguage } from '../../i18n/translate.ts';

/**
 * The decimal keypad of many languages has a comma and no point. A single comma that was typed there
 * becomes a point in front of the user's eyes; one that was pasted may divide thousands. The keypad speaks
 * the phone's language, whatever the app speaks.
 */
export function takeDecimalKey(
  before: string,
  after: string,
  language: string = getLanguage(),
  phonesLanguage?: string,
): string {
  const isOneKey = after.length === before.length + 1 && after.replace(',', '') === before;
  const hasCommaKey = [language, phonesLanguage].some((one) =>
    new Intl.NumberFormat(one).format(1.5).includes(','),
  );
  return isOneKey && hasCommaKey ? after.replace(',', '.') : after;
}
