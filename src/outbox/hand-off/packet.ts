import { fullList } from '../../core/full-list.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { isEvmChainId } from '../../wallet/evm-chains.ts';
import type { Family } from '../../wallet/send-asset.ts';
import { isTxid } from '../engine/entry.ts';

/** The families whose signed payments another phone can deliver. */
export type PacketFamily = Exclude<Family, 'tron' | 'algorand' | 'ton' | 'sui' | 'monero'>;

// biome-ignore format: a list of coins
const PACKET_FAMILIES = fullList<PacketFamily>()([
  'evm', 'bitcoin', 'litecoin', 'dogecoin', 'bitcoincash', 'ripple', 'solana', 'stellar', 'tezos',
  'polkadot',
]);

/** The signer's description of the payment. It isn't verified. */
export type PacketMeta = {
  readonly sym?: string;
  /** The amount with its unit. */
  readonly amt?: string;
  readonly to?: string;
  readonly from?: string;
  /** When the payment was signed, and when it expires, in ms. */
  readonly at?: number;
  readonly exp?: number;
};

/** A signed transaction on its way from one phone to another. */
export type SignedPacket = {
  readonly v: 1;
  readonly fam: PacketFamily;
  /** Set for EVM only. */
  readonly chainId?: number;
  /** In lower-case hex. */
  readonly raw: string;
  readonly txid: string;
  readonly meta?: PacketMeta;
};

const PACKET_PREFIX = 'DADU1';
/** A longer packet makes a QR code that cameras can't read. */
const PACKET_QR_LIMIT = 1700;
const MAX_ENVELOPE = 4500;

const TEXT_LIMITS = { sym: 12, amt: 40, to: 120, from: 120 } as const;

/** Validates a packet from outside and keeps only its known fields; null if it can't be delivered. */
export function validatePacket(value: unknown): SignedPacket | null {
  if (!isRecord(value) || value.v !== 1) return null;
  const { chainId, raw, txid, meta } = value;
  const fam = PACKET_FAMILIES.find((family) => family === value.fam);
  if (!fam || !isSignedHex(raw) || !isTxid(txid)) return null;
  if (fam === 'evm' ? !isEvmChainId(chainId) : chainId !== undefined) return null;
  return {
    v: 1,
    fam,
    ...(isEvmChainId(chainId) && { chainId }),
    raw,
    txid,
    ...(isRecord(meta) && { meta: keepSound(meta) }),
  };
}

/** The packet as text. Throws if it is too long for a QR code. */
export function encodePacket(packet: SignedPacket): string {
  // Links and Bluetooth carry only 8 bits of each character, so other characters are escaped.
  const json = JSON.stringify(packet).replace(
    /[^\0-\x7f]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
  const envelope = PACKET_PREFIX + json;
  if (envelope.length > PACKET_QR_LIMIT) throw new Error('packet too large for a scannable QR');
  return envelope;
}

export function parsePacket(text: string | null | undefined): SignedPacket | null {
  if (!looksLikePacket(text) || text.length > MAX_ENVELOPE) return null;
  return validatePacket(parseJson(text.slice(PACKET_PREFIX.length)));
}

export const looksLikePacket = (text: unknown): text is string =>
  typeof text === 'string' && text.startsWith(PACKET_PREFIX);

function keepSound(meta: Readonly<Record<string, unknown>>): PacketMeta {
  const texts = Object.entries(TEXT_LIMITS).filter(([key, most]) => {
    const text = meta[key];
    return typeof text === 'string' && text.length > 0 && text.length <= most;
  });
  const times = ['at', 'exp'].filter((key) => typeof meta[key] === 'number' && meta[key] >= 0);
  return Object.fromEntries(
    [...texts.map(([key]) => key), ...times].map((key) => [key, meta[key]]),
  );
}

const isSignedHex = (raw: unknown): raw is string =>
  typeof raw === 'string' && /^([0-9a-f]{2}){20,4096}$/.test(raw);
