/*
 * Turns a Lightning address into the URL to ask, converts such URLs to and from bech32, and checks
 * what the server answers. Bad input gives null in the address, decoding and answer steps, so
 * callers test for null instead of catching errors.
 */
import { asciiBytes } from '../../core/bytes.ts';
import { bech32Decode, bech32Encode } from '../../core/nostr/bech32.ts';
import { isHexId } from '../../core/nostr/events.ts';
import { isRecord } from '../../core/parse.ts';

/** The answer of a Lightning address's server (LUD-06), if it supports zaps (NIP-57). */
export type LnurlPayParams = {
  readonly callback: string;
  /** Both limits are in millisatoshis. */
  readonly minSendable: number;
  readonly maxSendable: number;
  readonly nostrPubkey: string;
  readonly metadata: string;
};

const ADDRESS = /^([a-z0-9._%+-]{1,64})@([a-z0-9-]+(?:\.[a-z0-9-]+)+)$/i;

/** The URL for a Lightning address (LUD-16); null for an invalid address. */
export function lnurlpUrlOf(address = ''): string | null {
  const [, user, domain] = ADDRESS.exec(address.trim().toLowerCase()) ?? [];
  return user && domain ? `https://${domain}/.well-known/lnurlp/${user}` : null;
}

export const lnurlEncode = (url: string): string =>
  bech32Encode('lnurl', asciiBytes(url)).toUpperCase();

export function lnurlDecode(text: string): string | null {
  try {
    const { hrp, bytes } = bech32Decode(text.trim());
    const url = String.fromCharCode(...bytes);
    // The prefix alone says nothing about the content, so the decoded text must also start with
    // https.
    return hrp === 'lnurl' && url.startsWith('https://') ? url : null;
  } catch {
    return null;
  }
}

export function parseLnurlPay(answer: unknown): LnurlPayParams | null {
  if (!isRecord(answer)) return null;
  const { status, tag, allowsNostr, callback, nostrPubkey, metadata } = answer;
  // Servers may send the limits as text: "1000" becomes 1000, a missing limit NaN.
  const [minSendable, maxSendable] = [Number(answer.minSendable), Number(answer.maxSendable)];
  if (status === 'ERROR' || tag !== 'payRequest' || allowsNostr !== true) return null;
  if (typeof callback !== 'string' || !callback.startsWith('https://')) return null;
  if (!isHexId(nostrPubkey)) return null;
  // Written as a negated "and" because comparisons with NaN are false: a limit that isn't a number
  // is refused too.
  if (!(minSendable >= 1 && maxSendable >= minSendable && maxSendable < Infinity)) return null;
  return {
    ...{ callback, minSendable, maxSendable, nostrPubkey },
    metadata: typeof metadata === 'string' ? metadata : '',
  };
}
