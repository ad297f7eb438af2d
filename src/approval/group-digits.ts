import { groupInt } from '../i18n/currency.ts';

/** Lines don't break at this space (U+202F). */
const NARROW_SPACE = '\u202f';

/**
 * Groups the digits of an amount by spaces. In many languages a comma would make 1,500 one and a half, which
 * must not happen where the user signs.
 */
export const groupDigits = (amount: string): string =>
  groupInt(amount).replaceAll(',', NARROW_SPACE);
