import { base64url } from '@scure/base';
import { concatBytes, equalBytes, hexToBytes } from '../../core/bytes.ts';
import { crc16 } from '../../platform/vault/coins/crc16.ts';

/** The first byte of an address. It tells whether money is returned if no contract accepts it. */
const BOUNCEABLE = 0x11;
const NOT_BOUNCEABLE = 0x51;

type TonAddress = {
  /** The hash has 32 bytes. */
  readonly accountHash: Uint8Array;
  readonly bounceable: boolean;
};

/**
 * Decodes an address. Throws unless it belongs to an ordinary account on the main network, because the
 * money would be lost.
 */
export function tonFriendlyDecode(address: string): TonAddress {
  const text = address.trim().replaceAll('+', '-').replaceAll('/', '_');
  const bytes = text.length === 48 ? base64url.decode(text) : new Uint8Array();
  const [flag, workchain] = bytes;
  const isOrdinary = (flag === BOUNCEABLE || flag === NOT_BOUNCEABLE) && workchain === 0;
  if (!isOrdinary || !equalBytes(bytes.subarray(34), crc16(bytes.subarray(0, 34)))) {
    throw new Error('not a TON address');
  }
  return { accountHash: bytes.subarray(2, 34), bounceable: flag === BOUNCEABLE };
}

export function isValidTonAddress(text: string): boolean {
  try {
    return tonFriendlyDecode(text).accountHash.length === 32;
  } catch {
    return false;
  }
}

/** The address for users. Money sent to it isn't returned, also if the account isn't open yet. */
export function tonAddress(accountHash: Uint8Array): string {
  const payload = concatBytes(Uint8Array.of(NOT_BOUNCEABLE, 0), accountHash);
  return base64url.encode(concatBytes(payload, crc16(payload)));
}

/** Converts the three spellings of an account's address into one. Other texts are returned unchanged. */
export function spellTonAddress(text: string): string {
  const raw = /^0:([\da-f]{64})$/i.exec(text.trim())?.[1];
  if (raw) return tonAddress(hexToBytes(raw));
  return isValidTonAddress(text) ? tonAddress(tonFriendlyDecode(text).accountHash) : text;
}
