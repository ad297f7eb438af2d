/*
 * Stands in for a wallet core by keeping one secret key in memory and doing the curve operations
 * in JavaScript. `testPerson` puts the app's own `vaultChatCrypto` on top, so tests run the real
 * adapter code with an always open session. Without an argument each person gets a new random key.
 */
import { getSharedSecret, schnorr, utils } from '@noble/secp256k1';
import { generateMnemonic } from '@scure/bip39';
import { wordlist } from '@scure/bip39/wordlists/english.js';
import type { DaduWalletCore } from '../../platform/wallet-core.ts';
import { type ChatCrypto, vaultChatCrypto } from './chat-signer.ts';

export const OPEN_SESSION = 'open';

/**
 * Takes bare hex only. `Buffer.from` stops at the first pair that isn't hex, so a value with "0x"
 * in front would give no bytes at all.
 */
const bytes = (hex: string) => Buffer.from(hex, 'hex');
/** Upper-case hex with "0x": wallet cores may answer in this form, too. */
const loud = (value: Uint8Array) => `0x${Buffer.from(value).toString('hex').toUpperCase()}`;

/**
 * Nostr keys are bare x coordinates, so "02" is put in front to make a compressed point. The
 * result has such a prefix byte too, and `slice(1)` drops it.
 */
const sharedX = (secret: Uint8Array, peerKey: string) =>
  Buffer.from(getSharedSecret(secret, bytes(`02${peerKey}`)).slice(1)).toString('hex');

/** For tests: the Nostr functions of a wallet core, built on a curve library that the app doesn't use. */
export function testWalletCore(secret = utils.randomSecretKey()): DaduWalletCore {
  const own = (token: string) => {
    if (token !== OPEN_SESSION) throw new Error('no session');
    return secret;
  };
  // Only the listed functions exist. The cast below hides this from the type checker, so a test
  // that calls another one fails at run time.
  const core: Partial<DaduWalletCore> = {
    generateMnemonic: async (strength) => generateMnemonic(wordlist, strength),
    nostrDerivePubkey: async (token) => loud(schnorr.getPublicKey(own(token))),
    nostrSign: async (token, id) => loud(await schnorr.signAsync(bytes(id), own(token))),
    nostrEcdh: async (token, peerKey) => sharedX(own(token), peerKey),
    async nostrEphemeral() {
      const priv = utils.randomSecretKey();
      return { priv: loud(priv), pub: loud(schnorr.getPublicKey(priv)) };
    },
    nostrSignRaw: async (priv, id) => loud(await schnorr.signAsync(bytes(id), bytes(priv))),
    nostrEcdhRaw: async (priv, peerKey) => sharedX(bytes(priv), peerKey),
    nostrVerify: (key, id, signature) =>
      schnorr.verifyAsync(bytes(signature), bytes(id), bytes(key)),
  };
  return core as DaduWalletCore;
}

/** For tests: a person with an open wallet. */
export async function testPerson(
  secret = utils.randomSecretKey(),
): Promise<ChatCrypto & { readonly secret: Uint8Array; readonly key: string }> {
  const crypto = vaultChatCrypto(() => OPEN_SESSION, testWalletCore(secret));
  return { ...crypto, secret, key: await crypto.myPubkey() };
}
