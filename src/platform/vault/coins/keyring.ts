import { ed25519 } from '@noble/curves/ed25519.js';
import { hmac } from '@noble/hashes/hmac.js';
import { sha512 } from '@noble/hashes/sha2.js';
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { HARDENED_OFFSET, HDKey } from '@scure/bip32';
import { en } from '../../../core/text.ts';
import { uintBytes } from '../../../core/uint-bytes.ts';
import { refuse } from './input.ts';

export type KeyPair = { readonly privateKey: Uint8Array; readonly publicKey: Uint8Array };
type UseKey = <T>(path: string, use: (pair: KeyPair) => T) => T;

/** All keys of one seed. The private key passed to `use` is overwritten when `use` returns. */
export type Keyring = {
  /** BIP-32, with the compressed public key. */
  readonly withSecp256k1: UseKey;
  /** SLIP-10 for Ed25519. It has hardened levels only, so every level counts as hardened. */
  readonly withEd25519: UseKey;
  /** The extended public key at a path, with these four version bytes. */
  readonly extendedPublicKey: (path: string, version: number) => string;
  readonly dispose: () => void;
};

type Ed25519Node = { readonly key: Uint8Array; readonly chainCode: Uint8Array };

/** Overwrites the bytes of the seed before it returns. */
export function createKeyring(seed: Uint8Array): Keyring {
  // A cache: addresses of one account share most of their path, and all messages use one key.
  const nodes = new Map<string, HDKey>([['m', HDKey.fromMasterSeed(seed)]]);
  const ed25519Master = ed25519Node(utf8ToBytes('ed25519 seed'), seed);
  seed.fill(0);

  function checkPath(path: string): void {
    if (nodes.size === 0) throw new Error(en('Wallet session has ended'));
    if (!/^m(\/\d{1,10}'?){1,10}$/.test(path)) refuse('the derivation path is malformed');
  }

  function nodeAt(path: string): HDKey {
    const known = nodes.get(path);
    if (known) return known;
    const end = path.lastIndexOf('/');
    const offset = path.endsWith("'") ? HARDENED_OFFSET : 0;
    const node = nodeAt(path.slice(0, end)).deriveChild(readIndex(path.slice(end + 1)) + offset);
    nodes.set(path, node);
    return node;
  }

  return {
    withSecp256k1(path, use) {
      checkPath(path);
      const { privateKey, publicKey } = nodeAt(path);
      if (!privateKey || !publicKey) return refuse('no key at this path');
      try {
        return use({ privateKey, publicKey });
      } finally {
        privateKey.fill(0);
      }
    },
    withEd25519(path, use) {
      checkPath(path);
      let node = ed25519Master;
      for (const level of path.split('/').slice(1)) {
        const index = uintBytes(readIndex(level) + HARDENED_OFFSET, 4);
        const data = concatBytes(Uint8Array.of(0), node.key, index);
        const next = ed25519Node(node.chainCode, data);
        data.fill(0);
        if (node !== ed25519Master) wipe(node);
        node = next;
      }
      try {
        return use({ privateKey: node.key, publicKey: ed25519.getPublicKey(node.key) });
      } finally {
        wipe(node);
      }
    },
    extendedPublicKey(path, version) {
      checkPath(path);
      const { depth, index, parentFingerprint, chainCode, publicKey } = nodeAt(path);
      if (!chainCode || !publicKey) return refuse('no key at this path');
      // The version bytes for private keys are never used, because this node has no private key.
      const versions = { public: version, private: 0 };
      return new HDKey({ versions, depth, index, parentFingerprint, chainCode, publicKey })
        .publicExtendedKey;
    },
    dispose() {
      for (const node of nodes.values()) node.wipePrivateData();
      nodes.clear();
      wipe(ed25519Master);
    },
  };
}

function readIndex(level: string): number {
  const index = Number.parseInt(level, 10);
  return index < HARDENED_OFFSET ? index : refuse('the derivation path is malformed');
}

function ed25519Node(key: Uint8Array, data: Uint8Array): Ed25519Node {
  const both = hmac(sha512, key, data);
  return { key: both.subarray(0, 32), chainCode: both.subarray(32) };
}

function wipe(node: Ed25519Node): void {
  node.key.fill(0);
  node.chainCode.fill(0);
}
