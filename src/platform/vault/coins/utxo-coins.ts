import { sha256 } from '@noble/hashes/sha2.js';
import { concatBytes } from '@noble/hashes/utils.js';
import { bech32, bech32m, createBase58check } from '@scure/base';
import { DEFAULT_PATHS } from '../../default-paths.ts';
import { hash160 } from './addresses.ts';
import { BCH_PREFIX, cashAddrDecode, cashAddrEncode } from './cash-addr.ts';
import { refuse } from './input.ts';

export type UtxoCoin = {
  readonly path: string;
  /**
   * The digest that is signed for each input: BIP-143 with a witness, the legacy one, or BIP-143 with the
   * fork's flag.
   */
  readonly signing: 'segwit' | 'legacy' | 'fork-id';
  /** Version bytes of base58 addresses. */
  readonly keyHashVersion: number;
  readonly scriptHashVersion: number;
  readonly segwitPrefix?: string;
  /** Nodes don't relay a smaller output to the wallet's own address. Smaller change goes to the fee. */
  readonly dustLimit: bigint;
};

export const UTXO_COINS = {
  bitcoin: {
    path: DEFAULT_PATHS.BITCOIN,
    signing: 'segwit',
    keyHashVersion: 0x00,
    scriptHashVersion: 0x05,
    segwitPrefix: 'bc',
    dustLimit: 294n,
  },
  litecoin: {
    path: DEFAULT_PATHS.LITECOIN,
    signing: 'segwit',
    keyHashVersion: 0x30,
    // 0x05 isn't accepted, because old Litecoin addresses with this byte look like Bitcoin addresses.
    scriptHashVersion: 0x32,
    segwitPrefix: 'ltc',
    dustLimit: 2940n,
  },
  dogecoin: {
    path: DEFAULT_PATHS.DOGECOIN,
    signing: 'legacy',
    keyHashVersion: 0x1e,
    scriptHashVersion: 0x16,
    dustLimit: 1_000_000n,
  },
  'bitcoin-cash': {
    path: DEFAULT_PATHS.BITCOINCASH,
    signing: 'fork-id',
    keyHashVersion: 0x00,
    scriptHashVersion: 0x05,
    dustLimit: 546n,
  },
} satisfies Record<string, UtxoCoin>;

const base58check = createBase58check(sha256);

/** The wallet's own address for a public key. */
export function utxoAddress(coin: UtxoCoin, publicKey: Uint8Array): string {
  const hash = hash160(publicKey);
  if (coin.signing === 'fork-id') return cashAddrEncode(BCH_PREFIX, 0, hash, false);
  return coin.segwitPrefix
    ? bech32.encode(coin.segwitPrefix, [0, ...bech32.toWords(hash)])
    : base58check.encode(concatBytes(Uint8Array.of(coin.keyHashVersion), hash));
}

/** The output script for an address of this coin. The address's checksum is verified. */
export function addressScript(coin: UtxoCoin, text: string): Uint8Array {
  const address = text.trim();
  return (
    (coin.segwitPrefix && segwitScript(coin.segwitPrefix, address)) ||
    (coin.signing === 'fork-id' && cashAddrScript(address)) ||
    base58Script(coin, address) ||
    refuse('invalid address, it is mistyped or belongs to another coin')
  );
}

export const keyHashScript = (hash: Uint8Array) =>
  concatBytes(Uint8Array.of(0x76, 0xa9, hash.length), hash, Uint8Array.of(0x88, 0xac));

export const witnessScript = (version: number, program: Uint8Array) =>
  concatBytes(Uint8Array.of(version === 0 ? 0 : 0x50 + version, program.length), program);

function scriptHashScript(hash: Uint8Array): Uint8Array {
  const hashOperation = hash.length === 32 ? 0xaa : 0xa9;
  return concatBytes(Uint8Array.of(hashOperation, hash.length), hash, Uint8Array.of(0x87));
}

function base58Script(coin: UtxoCoin, address: string): Uint8Array | null {
  const decoded = attempt(() => base58check.decode(address));
  if (decoded?.length !== 21) return null;
  if (decoded[0] === coin.keyHashVersion) return keyHashScript(decoded.subarray(1));
  return decoded[0] === coin.scriptHashVersion ? scriptHashScript(decoded.subarray(1)) : null;
}

/** BIP-173 for version 0, BIP-350 for taproot. Money sent to a later version couldn't be spent yet. */
function segwitScript(prefix: string, address: string): Uint8Array | null {
  const old = attempt(() => bech32.decode(address as `${string}1${string}`));
  const decoded = old ?? attempt(() => bech32m.decode(address as `${string}1${string}`));
  const [version, ...words] = decoded?.words ?? [];
  const program = attempt(() => bech32.fromWords(words));
  if (decoded?.prefix !== prefix || !program || version !== (old ? 0 : 1)) return null;
  const isKnownLength = program.length === 32 || (version === 0 && program.length === 20);
  return isKnownLength ? witnessScript(version, program) : null;
}

function cashAddrScript(address: string): Uint8Array | null {
  const decoded = attempt(() => cashAddrDecode(address));
  if (!decoded) return null;
  const hash = Uint8Array.from(decoded.hash);
  if (decoded.version === 0) return hash.length === 20 ? keyHashScript(hash) : null;
  return hash.length === 20 || hash.length === 32 ? scriptHashScript(hash) : null;
}

function attempt<T>(decode: () => T): T | null {
  try {
    return decode();
  } catch {
    return null;
  }
}
