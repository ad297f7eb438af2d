import { type DaduWalletCore, type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { asciiBytes, hexToBytes, normHex } from '../bytes.ts';
import { sha256 } from '../digest/sha256.ts';

/**
 * What Nostr code may ask of the user's identity key, which never leaves the wallet core. Keys, ids
 * and signatures are lower-case hex without "0x".
 */
export type ChatCrypto = {
  /** The own x-only public key. */
  myPubkey(): Promise<string>;
  sign(id: string): Promise<string>;
  /** The 32-byte shared x of the own key and the peer's. */
  ecdh(peerKey: string): Promise<Uint8Array>;
  /** A new one-time key pair. */
  ephemeral(): Promise<{ readonly priv: string; readonly pub: string }>;
  signRaw(secret: string, id: string): Promise<string>;
  ecdhRaw(secret: string, peerKey: string): Promise<Uint8Array>;
  /** False also when the check itself fails. */
  verify(key: string, id: string, signature: string): Promise<boolean>;
  random32(): Promise<Uint8Array>;
};

/**
 * The signer over the wallet core. The token is asked for at every call: a signer made before the
 * first unlock works as soon as a session exists, and fails again after locking.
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
 * The app's one source of random bytes, 1 to 32 of them: the digest of a phrase that the wallet core
 * draws for this call and keeps nowhere.
 */
export async function trngBytes(count: number, core?: DaduWalletCore | null): Promise<Uint8Array> {
  const phrase = await present(core).generateMnemonic(256);
  return sha256(asciiBytes(phrase)).slice(0, Math.min(32, Math.max(1, count)));
}

/** Without one given, the phone's own as it is at this moment. */
function present(core: DaduWalletCore | null = walletCore): DaduWalletCore {
  if (!core) throw new Error('No wallet core on this device');
  return core;
}

const toBytes = (hex: string): Uint8Array => hexToBytes(normHex(hex));
