/*
 * Turns one recovery phrase into a set of signing operations, and offers a second set that needs
 * no open seed. createSeedOperations builds a keyring from the phrase, and its signing operations
 * borrow a key from that keyring for a single callback, in which the signature is made. They share
 * this keyring, so disposing of it ends all of them at once. The sessionless set takes raw keys
 * from the caller, or none. A phrase must already have the form that validatePhrase returns before
 * a keyring can be built from it.
 */
import { ed25519 } from '@noble/curves/ed25519.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { entropyToMnemonic, mnemonicToSeedSync, validateMnemonic } from '@scure/bip39';
import { wordlist } from '@scure/bip39/wordlists/english.js';
import { en, fillText } from '../../core/text.ts';
import { phraseWords } from '../phrase-words.ts';
import type { DaduWalletCore, SessionToken } from '../wallet-core.ts';
import { signTron, signXrp } from './coins/account-signatures.ts';
import { deriveAddress, extendedPublicKey, VAULT_COINS } from './coins/coins.ts';
import { signEvmTransaction, signPersonalMessage, signTypedData } from './coins/evm.ts';
import { readBase64 } from './coins/input.ts';
import { createKeyring } from './coins/keyring.ts';
import { MONERO_PATH, moneroPhrase } from './coins/monero.ts';
import {
  makeNostrKey,
  NOSTR_PATH,
  nostrPublicKey,
  sharedNostrX,
  signNostrId,
  verifyNostrSignature,
  withRawKey,
} from './coins/nostr.ts';
import { verifyRsaSha256 } from './coins/rsa.ts';
import { UTXO_COINS, type UtxoCoin } from './coins/utxo-coins.ts';
import { signUtxoTransaction } from './coins/utxo-transaction.ts';

type VaultOperation =
  | 'hasStoredSeed'
  | 'hasUnopenedSeed'
  | 'generateAndStore'
  | 'importMnemonic'
  | 'unlock'
  | 'openVault'
  | 'softCheck'
  | 'lock';

/**
 * Members of the core that work without an open seed. A member listed neither here nor in
 * VaultOperation becomes a required part of SeedOperations, so the compiler demands it in
 * createSeedOperations.
 */
type SessionlessOperation =
  | 'generateMnemonic'
  | 'nostrEphemeral'
  | 'nostrSignRaw'
  | 'nostrEcdhRaw'
  | 'nostrPubkeyRaw'
  | 'nostrVerify'
  | 'rsaVerifySha256';

/**
 * Allows a plain result where the core promises one, so synchronous signers fit without a wrapper:
 * a promise of a string becomes a string or a promise of one. A member that returns no promise
 * becomes never.
 */
type Eager<T> = T extends (...args: infer Args) => Promise<infer Result>
  ? (...args: Args) => Result | Promise<Result>
  : never;

/**
 * Drops the first parameter, the token, and keeps the others in order. The operations therefore
 * can't check a session themselves: whoever holds them can sign with the seed.
 */
type WithoutToken<T> = T extends (token: SessionToken, ...args: infer Args) => infer Result
  ? (...args: Args) => Result
  : never;

/** The wallet core's operations on an open seed, without the session token. */
export type SeedOperations = {
  readonly [Name in Exclude<
    keyof DaduWalletCore,
    VaultOperation | SessionlessOperation
  >]: WithoutToken<Eager<DaduWalletCore[Name]>>;
} & {
  /** Overwrites the keys. All operations refuse afterwards. */
  dispose(): void;
};

export type SessionlessOperations = {
  readonly [Name in SessionlessOperation]: Eager<DaduWalletCore[Name]>;
};

type UtxoArguments = Parameters<SeedOperations['buildAndSignBchTx']>;

/** Derives all keys of one recovery phrase and signs with them. The phrase itself isn't kept. */
export function createSeedOperations(phrase: string): SeedOperations {
  // Demands more than a valid checksum: the phrase must already be in lower case with single
  // spaces. The seed is derived from the exact string, so another spelling is refused before it
  // reaches the derivation.
  if (validatePhrase(phrase) !== phrase) throw new Error(en('Invalid recovery phrase'));
  const keys = createKeyring(mnemonicToSeedSync(phrase));
  const evmPath = VAULT_COINS.ETHEREUM.path;

  // A missing path and an empty one both fall back to the coin's own path, because the test is for
  // a falsy value.
  function signUtxo(coin: UtxoCoin, ...[utxosJson, outputsJson, fee, from, path]: UtxoArguments) {
    const request = { utxosJson, outputsJson, fee, from };
    return keys.withSecp256k1(path || coin.path, (pair) =>
      signUtxoTransaction(coin, request, pair),
    );
  }

  function signEd25519(path: string, bytesBase64: string): string {
    const bytes = readBase64(bytesBase64, 'the message');
    return keys.withEd25519(path, ({ privateKey }) => bytesToHex(ed25519.sign(bytes, privateKey)));
  }

  return {
    moneroMnemonic: () =>
      keys.withSecp256k1(MONERO_PATH, ({ privateKey }) => moneroPhrase(privateKey)),
    deriveAddress: () => deriveAddress(keys, 'ETHEREUM', ''),
    deriveAddressWithPath: (coinType, path) => deriveAddress(keys, coinType, path),
    getExtendedPublicKey: (...key) => extendedPublicKey(keys, ...key),

    // The account is ignored: the path alone selects the key. The two message signers below take
    // no path and use Ethereum's default.
    signEvmTransaction: (_account, txJson, chainId, path) =>
      keys.withSecp256k1(path || evmPath, (pair) => signEvmTransaction(txJson, chainId, pair)),
    personalSign: (_account, text) =>
      keys.withSecp256k1(evmPath, ({ privateKey }) => signPersonalMessage(text, privateKey)),
    signTypedDataV4: (_account, json) =>
      keys.withSecp256k1(evmPath, ({ privateKey }) => signTypedData(json, privateKey)),
    buildAndSignUtxoTx: (coin, ...request) => signUtxo(UTXO_COINS[coin], ...request),
    buildAndSignP2pkhTx: (coin, ...request) => signUtxo(UTXO_COINS[coin], ...request),
    buildAndSignBchTx: (...request) => signUtxo(UTXO_COINS['bitcoin-cash'], ...request),
    signXrp: (txHex, path) =>
      keys.withSecp256k1(path || VAULT_COINS.RIPPLE.path, (pair) =>
        signXrp(txHex, pair.privateKey),
      ),
    signTron: (rawDataHex, path) =>
      keys.withSecp256k1(path || VAULT_COINS.TRON.path, (pair) =>
        signTron(rawDataHex, pair.privateKey),
      ),
    signSolana: (messageBase64, path) =>
      signEd25519(path || VAULT_COINS.SOLANA.path, messageBase64),
    signEd25519AtPath: signEd25519,
    signEd25519CoinAt: (coinType, path, bytesBase64) =>
      signEd25519(path || VAULT_COINS[coinType].path, bytesBase64),

    nostrDerivePubkey: () =>
      keys.withSecp256k1(NOSTR_PATH, ({ privateKey }) => nostrPublicKey(privateKey)),
    nostrSign: (idHex) =>
      keys.withSecp256k1(NOSTR_PATH, ({ privateKey }) => signNostrId(privateKey, idHex)),
    nostrEcdh: (pubHex) =>
      keys.withSecp256k1(NOSTR_PATH, ({ privateKey }) => sharedNostrX(privateKey, pubHex)),

    dispose: keys.dispose,
  };
}

export const sessionlessOperations: SessionlessOperations = {
  generateMnemonic: generatePhrase,
  nostrEphemeral: makeNostrKey,
  nostrSignRaw: (priv, idHex) => withRawKey(priv, (key) => signNostrId(key, idHex)),
  nostrEcdhRaw: (priv, pubHex) => withRawKey(priv, (key) => sharedNostrX(key, pubHex)),
  nostrPubkeyRaw: (priv) => withRawKey(priv, nostrPublicKey),
  nostrVerify: verifyNostrSignature,
  rsaVerifySha256: verifyRsaSha256,
};

/** The words in lower case, with single spaces. Null if they aren't a phrase with a valid checksum. */
export function validatePhrase(text: string): string | null {
  // Splitting and joining again gives one canonical spelling, which createSeedOperations accepts
  // unchanged.
  const phrase = phraseWords(text).join(' ');
  return validateMnemonic(phrase, wordlist) ? phrase : null;
}

/** Why the text isn't a recovery phrase. It names words by their positions only, as the words are secret. */
export function explainRefusal(text: string): string {
  // Positions count from 1: unknown words at the indexes 1 and 11 are reported as "2, 12". An
  // empty list means that the list knows all the words, so their choice or order must be wrong.
  const places = phraseWords(text).flatMap((word, at) => (wordlist.includes(word) ? [] : [at + 1]));
  const refusal = en(
    places.length === 0
      ? 'These words are not a recovery phrase. Check each word and their order.'
      : places.length === 1
        ? 'Word {places} is not on the list of recovery words.'
        : 'Words {places} are not on the list of recovery words.',
  );
  return fillText(refusal, { places: places.join(', ') });
}

/**
 * 128 bits are 16 random bytes and give 12 words; 256 bits are 32 bytes and give 24.
 */
export function generatePhrase(strength: 128 | 256): string {
  const entropy = crypto.getRandomValues(new Uint8Array(strength / 8));
  const phrase = entropyToMnemonic(entropy, wordlist);
  // The phrase can be computed again from these bytes, so they are overwritten, but only after the
  // conversion has read them.
  entropy.fill(0);
  return phrase;
}
