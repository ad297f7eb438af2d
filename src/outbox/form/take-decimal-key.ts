import { getLanguage } from '../../i18n/translate.ts';

/**
 * Many languages have a decimal comma, and their keypads have no point. A single typed comma therefore
 * becomes a point at once. A pasted comma stays, as it may separate thousands. The keypad follows the
 * phone's language, which may differ from the app's language.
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
