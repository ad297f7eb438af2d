/*
 * Checks request fields in two steps: `readFields` tests each one alone, then `readWish` tests how
 * country and state fit together and builds the `Wish`.
 */
import { Refusal } from '../host.ts';
import type { Wish } from './providers.ts';

export type Fields = Readonly<Record<string, string>>;

/**
 * A field without an entry need only be a non-empty string. An amount needs a digit above zero, so
 * `0.00` fails and `.5` passes.
 */
const FORMS: Readonly<Record<string, RegExp>> = {
  fiat: /^[A-Z]{3}$/,
  crypto: /^[A-Z\d]{3,10}$/,
  amount: /^(?=.*[1-9])\d*\.?\d*$/,
  country: /^[A-Z]{2}$/,
  state: /^[A-Z]{2}$/,
};

/** Refuses missing, malformed and unknown fields. A question mark after a key marks an optional field. */
export function readFields(
  given: Readonly<Record<string, unknown>>,
  keys: readonly string[],
): Fields {
  const names = keys.map((key) => key.replace('?', ''));
  const odd = Object.keys(given).find((name) => !names.includes(name));
  const wrong = keys.find((key) => {
    const name = key.replace('?', '');
    const value = given[name];
    if (value === undefined) return !key.endsWith('?');
    return typeof value !== 'string' || value === '' || FORMS[name]?.test(value) === false;
  });
  const fault = odd ?? wrong;
  if (fault !== undefined) throw new Refusal(400, { error: `invalid ${fault}` });
  return given as Fields;
}

export function readWish({
  fiat = '',
  crypto = '',
  amount = '',
  country = '',
  state,
}: Fields): Wish {
  // Both sides must agree: `US` without a state is refused, and so is `DE` with one.
  if ((country === 'US') !== (state !== undefined)) {
    throw new Refusal(400, { error: 'invalid state' });
  }
  return { fiat, crypto, amount, country, state };
}
