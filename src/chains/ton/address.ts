import { base64url } from '@scure/base';
import { concatBytes, equalBytes, hexToBytes } from '../../core/bytes.ts';
import { crc16 } from '../../platform/vault/coins/crc16.ts';

/** What the first byte of an address asks for: the money back where no contract takes it, or not. */
const BOUNCEABLE = 0x11;
const NOT_BOUNCEABLE = 0x51;

export type TonAddress = {
  /** 32 bytes. */
  readonly accountHash: Uint8Array;
  readonly bounceable: boolean;
};

/** An address of the main network's ordinary accounts; others would lead the money elsewhere. */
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

/** The spelling for people: money that such an address gets stays there. */
export function tonAddress(accountHash: Uint8Array): string {
  const payload = concatBytes(Uint8Array.of(NOT_BOUNCEABLE, 0), accountHash);
  return base64url.encode(concatBytes(payload, crc16(payload)));
}

/** One spelling for the three that an account has; other texts stay as they are. */
export function spellTonAddress(text: string): string {
  const raw = /^0:([\da-f]{64})$/i.exec(text.trim())?.[1];
  if (raw) return tonAddress(hexToBytes(raw));
  return isValidTonAddress(text) ? tonAddress(tonFriendlyDecode(text).accountHash) : text;
}
