/** For tests: changes valid data at random, as a malicious stranger could. */

type Random = () => number;

/**
 * Texts that tend to upset parsers and text handling: halves of surrogate pairs, broken percent
 * escapes, names from `Object.prototype`, numbers in odd forms, incomplete addresses and very long
 * texts.
 */
const STRINGS = [
  '',
  ' ',
  '\u0000',
  '%',
  '%E0%A4%A',
  '\ud800',
  'a\udc00b',
  '\u202e\u2066',
  '👩‍👩‍👧‍👦',
  '__proto__',
  'constructor',
  'toString',
  'null',
  '-1',
  '1e999',
  '0x',
  '1.2.3',
  '9'.repeat(400),
  'A',
  '====',
  '/9j/wgARCAAUABQDAAAAAAAAA',
  'data:image/png;base64,A',
  'https://',
  'https://%.localhost/x.png',
  'http://[::1',
  'javascript:alert(1)',
  'npub1',
  'nostr:nprofile1qqq',
  '[](',
  'a\n'.repeat(300),
  'w'.repeat(5000),
];

/**
 * Includes the limits of 32-bit and exact integers, and times one past the range of `Date`, which
 * make an invalid date.
 */
const NUMBERS = [
  0,
  -0,
  -1,
  0.1,
  1e-7,
  255,
  2 ** 31,
  2 ** 32,
  2 ** 53,
  8.64e15 + 1,
  -8.64e15 - 1,
  1e21,
  1e300,
  Number.MAX_VALUE,
  Number.NaN,
  Number.POSITIVE_INFINITY,
];

/**
 * The last entry has a length but is no array, so it catches code that tests only for `length`.
 */
const OTHERS: readonly unknown[] = [
  null,
  undefined,
  true,
  false,
  [],
  {},
  [null],
  [[]],
  { length: 3 },
];

const NAMES = ['__proto__', 'constructor', 'toString', 'length', '', 'x'];

/**
 * Returns a copy of the value with one random change. The same random numbers give the same change. The
 * copy may contain values that JSON can't hold, such as NaN. Callers that need JSON convert it and parse it
 * again.
 */
export function mutate(random: Random, value: unknown): unknown {
  // Nested values come through here again, so at each depth there is an 8 percent chance of a
  // replacement of any type.
  if (random() < 0.08) return pick(random, [...STRINGS, ...NUMBERS, ...OTHERS]);
  if (typeof value === 'string') return mutateString(random, value);
  if (typeof value === 'number') return mutateNumber(random, value);
  if (Array.isArray(value)) return mutateArray(random, value);
  if (typeof value === 'object' && value !== null) return mutateRecord(random, value);
  return pick(random, [...STRINGS, ...NUMBERS, ...OTHERS]);
}

export function pick<T>(random: Random, from: readonly T[]): T {
  // The list must not be empty, or the result is undefined despite its type.
  return from[below(random, from.length)] as T;
}

function below(random: Random, end: number): number {
  // Stays below `end` only if `random` returns less than 1, as `Math.random` does.
  return Math.floor(random() * end);
}

function mutateString(random: Random, text: string): string {
  const inner = parseNested(text);
  // The nested change may yield undefined, for which `JSON.stringify` returns no text, hence the
  // fallback.
  if (inner !== null && random() < 0.8) return JSON.stringify(mutate(random, inner)) ?? '';
  const at = below(random, text.length + 1);
  // The range covers at most 8 characters and stops at the end of the text: with length 10 and
  // `at` 7, `end` is 7 to 10. An empty range makes some changes pure insertions.
  const end = at + below(random, 1 + Math.min(8, text.length - at));
  switch (below(random, 6)) {
    case 0:
      return pick(random, STRINGS);
    case 1:
      return text.slice(0, at);
    case 2:
      return text.slice(0, at) + text.slice(end);
    case 3:
      return (
        text.slice(0, at) + text.slice(at, end).repeat(1 + below(random, 40)) + text.slice(end)
      );
    case 4:
      return text.slice(0, at) + String.fromCharCode(below(random, 128)) + text.slice(at + 1);
    default:
      return text.slice(0, at) + pick(random, STRINGS) + text.slice(end);
  }
}

/** Parses JSON inside a string, which chat messages and events contain. Null for any other text. */
function parseNested(text: string): unknown {
  // Only arrays and objects count, so a text such as "12" is changed as text and not as a number.
  if (!/^\s*[[{]/.test(text)) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

function mutateNumber(random: Random, value: number): unknown {
  switch (below(random, 5)) {
    case 0:
      return -value;
    case 1:
      // The exponent runs from -10 to 29, so the result may lose its fraction or leave the range
      // of exact integers.
      return value * 10 ** (below(random, 40) - 10);
    case 2:
      return value + random();
    case 3:
      return String(value);
    default:
      return pick(random, NUMBERS);
  }
}

function mutateArray(random: Random, list: readonly unknown[]): unknown[] {
  const at = below(random, list.length);
  // An empty list can only grow. Otherwise five of the eight draws change an item in place, so
  // most changes reach deeper levels.
  switch (list.length === 0 ? 0 : below(random, 8)) {
    case 0:
      return [...list, pick(random, [...STRINGS, ...NUMBERS, ...OTHERS])];
    case 1:
      return list.filter((_, index) => index !== at);
    case 2:
      // Puts 1 to 30 copies in the item's place, all the same reference; a single copy leaves the
      // contents as they were.
      return [
        ...list.slice(0, at),
        ...Array(1 + below(random, 30)).fill(list[at]),
        ...list.slice(at + 1),
      ];
    default:
      return list.map((item, index) => (index === at ? mutate(random, item) : item));
  }
}

function mutateRecord(random: Random, record: object): unknown {
  const entries = Object.entries(record);
  const at = below(random, entries.length);
  switch (entries.length === 0 ? 0 : below(random, 10)) {
    // If the record already has the drawn name, the new value replaces the old one, because the
    // last entry wins.
    case 0:
      // Like JSON.parse, `fromEntries` creates "__proto__" as an ordinary field.
      return Object.fromEntries([
        ...entries,
        [pick(random, NAMES), pick(random, [...STRINGS, ...OTHERS])],
      ]);
    case 1:
      return Object.fromEntries(entries.filter((_, index) => index !== at));
    // Eight of the ten draws end here and change one field's value under its old name.
    default:
      return Object.fromEntries(
        entries.map(([name, item], index) => [name, index === at ? mutate(random, item) : item]),
      );
  }
}
