import { type DaduWalletCore, type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { asciiBytes, hexToBytes, normHex } from '../bytes.ts';
import { sha256 } from '../digest/sha256.ts';

/**
 * The operations of the user's identity key that Nostr code may use. The key never leaves the wallet core.
 * Keys, ids and signatures are lower-case hex without "0x".
 */
export type ChatCrypto = {
  /** The user's x-only public key. */
  myPubkey(): Promise<string>;
  sign(id: string): Promise<string>;
  /** The 32-byte x coordinate of the shared secret (ECDH) with the peer. */
  ecdh(peerKey: string): Promise<Uint8Array>;
  /** Creates a one-time key pair. */
  ephemeral(): Promise<{ readonly priv: string; readonly pub: string }>;
  signRaw(secret: string, id: string): Promise<string>;
  ecdhRaw(secret: string, peerKey: string): Promise<Uint8Array>;
  /** False also if the check itself fails. */
  verify(key: string, id: string, signature: string): Promise<boolean>;
  random32(): Promise<Uint8Array>;
};

/**
 * The signer on top of the wallet core. It reads the session token at every call, so a signer that was made
 * before the first unlock works as soon as the wallet is open, and fails again once it is locked.
 */
export function vaultChatCrypto(
  getToken: () => SessionToken,
  core?: DaduWalletCore | null,
): ChatCrypto {
  return {
    myPubkey: async () => normHex(await present(core).nostrDerivePubkey(getToken())),
    sign: async (id) => normHex(await present(core).nostrSign(getToken(), id)),
    ecdh: async (peerKey) => toBytes(await present(core).nostrEcdh(getToken(), peerKey)),
    async ephemeral() {
      const { priv, pub } = await present(core).nostrEphemeral();
      return { priv: normHex(priv), pub: normHex(pub) };
    },
    signRaw: async (secret, id) => normHex(await present(core).nostrSignRaw(secret, id)),
    ecdhRaw: async (secret, peerKey) => toBytes(await present(core).nostrEcdhRaw(secret, peerKey)),
    async verify(key, id, signature) {
      try {
        return await present(core).nostrVerify(key, id, signature);
      } catch {
        return false;
      }
    },
    random32: () => trngBytes(32, core),
  };
}

/**
 * The app's only source of random bytes, 1 to 32 per call: the digest of a phrase that the wallet core
 * generates for this call and doesn't keep.
 */
export async function trngBytes(count: number, core?: DaduWalletCore | null): Promise<Uint8Array> {
  const phrase = await present(core).generateMnemonic(256);
  return sha256(asciiBytes(phrase)).slice(0, Math.min(32, Math.max(1, count)));
}

/** Uses the phone's own wallet core if none is given. */
function present(core: DaduWalletCore | null = walletCore): DaduWalletCore {
  if (!core) throw new Error('No wallet core on this device');
  return core;
}

const toBytes = (hex: string): Uint8Array => hexToBytes(normHex(hex));
