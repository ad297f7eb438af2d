/** Checks a translation for common mistakes. */
import type { LanguageCode } from '../../src/i18n/translate.ts';

const NAMES = [
  ...['Dadu App', 'Dadr Ovadodi', 'Reviv', 'Google', 'Android', 'Bluetooth', 'Nostr', 'npub'],
  ...['Lightning', 'Bitcoin[ -]Cash', 'Bitcoin', 'Ethereum', 'Solana', 'Litecoin', 'Dogecoin'],
  ...['Tron', 'Stellar', 'Algorand', 'Tezos', 'Polkadot', 'Toncoin', 'Monero', 'Sui', 'Polygon'],
  ...['Base', 'Optimism', 'Meshtastic', 'Alby', 'Zeus', 'PIN', 'NFT', 'QR'],
];
/** Everything that must not be translated. Longer patterns come first. */
const KEPT = new RegExp(
  [
    /\$?\{\w+\}/,
    // "coinos.io", "tls.cert", "txid:vout:amount", and how an address begins: "lnbc..."
    /[\w-]+(?:\.[A-Za-z][\w-]+)+|\w+:\w+:\w+|[\w:/]+\.{3}(?=.)/,
    new RegExp(`(?<![A-Za-z])(?:${NAMES.join('|')})(?=s?(?![A-Za-z]))`),
    // "64", "10-90", "0.01", "1:1", "ERC-20", "LoRa", "bc1q"
    /[A-Za-z]*(?:\d|[A-Za-z][A-Z])[A-Za-z\d]*(?:[-.:,]\d+)*/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);
/**
 * Words in capitals that are translated all the same: emphasis, and words that some languages have of their
 * own.
 */
const NOT_KEPT = /^(?:ONLY|NOT|STRONG|ON|OFF|OK|US|OS|ID|(?:eSend|eTransfer)s?)$/;
const TRANSLATED_NAMES: Partial<Record<LanguageCode, readonly string[]>> = {
  ja: ['Lightning'],
  ko: ['Lightning'],
  zh: ['QR', 'USD'],
  ru: ['USD'],
};
/** These languages have no capital letters, and write numbers as digits where English uses words. */
const EAST_ASIAN: readonly LanguageCode[] = ['ja', 'ko', 'zh'];

/** Describes each mistake in a few words. An empty list means that the translation is fine. */
export function findFaults(
  language: LanguageCode,
  text: string,
  translation: string,
): readonly string[] {
  const isHeading = isInCapitals(text);
  const before = countKept(text, isHeading);
  const after = countKept(translation, isHeading);
  const isEastAsian = EAST_ASIAN.includes(language);
  const faults: string[] = [];
  for (const [kept, times] of before) {
    if (TRANSLATED_NAMES[language]?.includes(kept)) continue;
    const found = after.get(kept) ?? 0;
    if (found !== times) faults.push(`has ${kept} ${found} times, not ${times}`);
  }
  for (const kept of after.keys()) {
    const isStrange = kept.includes('{') || (/^\d/.test(kept) && !isEastAsian);
    if (isStrange && !before.has(kept)) faults.push(`adds ${kept}`);
  }
  if (translation.trim() === '') faults.push('is empty');
  if (/[\n\r\t]/.test(translation)) faults.push('breaks the line');
  if (blanksAround(text) !== blanksAround(translation)) faults.push('has other blanks at its ends');
  if (isHeading && !isEastAsian && !isUpper(translation, language)) {
    faults.push('is not in capitals');
  }
  return faults;
}

/** Whether a text has any words to translate. */
export const hasWords = (text: string): boolean =>
  isInCapitals(text) || /\p{L}{2}/u.test(text.replace(KEPT, (kept) => (isKept(kept) ? '' : kept)));

function countKept(text: string, isHeading: boolean): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  const pattern = isHeading ? /\{\w+\}|\d+|MONERO|PIN|NFT/g : KEPT;
  for (const [found] of text.matchAll(pattern)) {
    const kept = found.replace(/^Bitcoin-/, 'Bitcoin ');
    if (isKept(kept)) counts.set(kept, (counts.get(kept) ?? 0) + 1);
  }
  return counts;
}

const isKept = (word: string): boolean => !NOT_KEPT.test(word);

const blanksAround = (text: string): string => text.replace(/\S(?:.*\S)?/s, '|');

/** Whether a text is a heading in capitals such as "APP LOCK", and not just a name such as "PIN". */
const isInCapitals = (text: string): boolean => /\p{Lu}{4}|MAX/u.test(text) && isUpper(text, 'en');

function isUpper(text: string, language: LanguageCode): boolean {
  const words = text.replace(/\{\w+\}/g, '');
  return words === words.toLocaleUpperCase(language);
}
