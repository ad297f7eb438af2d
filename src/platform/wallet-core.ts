/*
 * Declares the contract between the app and the wallet core, and exports the core's handle under
 * that type. Callers first get a token from `unlock` or `openVault`, pass it as the first argument
 * to the operations on the seed, and give it back to `lock`. Operations without a token parameter
 * don't depend on an open session.
 */
import { walletCoreHandle } from './vault/connection.ts';

/** An opaque id of an unlocked wallet session. The empty text means locked. */
export type SessionToken = string;

export type CoinType =
  | 'ETHEREUM'
  | 'SOLANA'
  | 'BITCOIN'
  | 'LITECOIN'
  | 'DOGECOIN'
  | 'BITCOINCASH'
  | 'RIPPLE'
  | 'TRON'
  | 'STELLAR'
  | 'ALGORAND'
  | 'TEZOS'
  | 'POLKADOT'
  | 'TON'
  | 'SUI'
  | 'MONERO';

export type SoftKind = 'pin' | 'pattern';
export type SoftCheckResult = { readonly ok: boolean; readonly retryAfterSec: number };
/**
 * `publicKey` can be absent, so callers must not rely on it.
 */
export type DerivedAddress = {
  readonly address: string;
  readonly publicKey?: string;
  readonly derivationPath: string;
};
/**
 * Shared by the three `buildAndSign` methods, whichever coin they are for.
 */
export type SignedUtxoTx = {
  readonly rawHex: string;
  readonly txid: string;
  readonly feeSat: number;
};

/**
 * The wallet core holds the seed and makes all signatures. Calls reject with an Error whose message can be
 * shown to the user. An empty path means the coin's default path.
 */
export type DaduWalletCore = {
  /**
   * Also false for a generated wallet whose words haven't opened a session yet.
   */
  hasStoredSeed(): Promise<boolean>;
  /**
   * Whether `generateAndStore` will return the same words again, because they haven't opened a session yet.
   */
  hasUnopenedSeed(): Promise<boolean>;
  /**
   * Rejects if the stored wallet has already opened a session.
   */
  generateAndStore(strength: 128): Promise<string>;
  /**
   * Rejects a phrase that isn't valid, and any phrase while the stored wallet has a lock. A wallet
   * without a lock is replaced.
   */
  importMnemonic(phrase: string): Promise<void>;
  generateMnemonic(strength: 256): Promise<string>;
  /**
   * Opens only a wallet without a lock and rejects for others, even after a passed `softCheck`.
   */
  unlock(appName: 'Dadu App'): Promise<SessionToken>;
  /**
   * Also opens a wallet with a PIN or pattern, if `softCheck` has passed before. Rejects with
   * `bound_required` if the wallet needs a biometric confirm.
   */
  openVault(prompt: string): Promise<SessionToken>;
  /**
   * Gives no token, even if `ok` is true. The vault remembers the passed check for the opening
   * that follows.
   */
  softCheck(kind: SoftKind, value: string): Promise<SoftCheckResult>;
  lock(token: SessionToken): Promise<void>;

  moneroMnemonic(token: SessionToken): Promise<string>;
  /**
   * Literal types such as `'evm'` and `0` limit what callers can ask for; other addresses go
   * through `deriveAddressWithPath`.
   */
  deriveAddress(
    token: SessionToken,
    family: 'evm',
    index: 0,
  ): Promise<{ readonly address: string }>;
  deriveAddressWithPath(
    token: SessionToken,
    coinType: CoinType,
    path: string,
  ): Promise<DerivedAddress>;
  getExtendedPublicKey(
    token: SessionToken,
    coinType: CoinType,
    purpose: 'BIP84' | 'BIP44',
    version: 'ZPUB' | 'XPUB',
    account: 0,
  ): Promise<string>;

  signEvmTransaction(
    token: SessionToken,
    account: 0,
    txJson: string,
    chainId: number,
    path: string,
  ): Promise<string>;
  personalSign(token: SessionToken, account: 0, text: string): Promise<string>;
  signTypedDataV4(token: SessionToken, account: 0, json: string): Promise<string>;
  signSolana(token: SessionToken, messageBase64: string, path: string): Promise<string>;
  buildAndSignUtxoTx(
    token: SessionToken,
    coin: 'bitcoin' | 'litecoin',
    utxosJson: string,
    outputsJson: string,
    fee: number,
    from: string,
    path: string,
  ): Promise<SignedUtxoTx>;
  buildAndSignP2pkhTx(
    token: SessionToken,
    coin: 'dogecoin',
    utxosJson: string,
    outputsJson: string,
    fee: number,
    from: string,
    path: string,
  ): Promise<SignedUtxoTx>;
  buildAndSignBchTx(
    token: SessionToken,
    utxosJson: string,
    outputsJson: string,
    fee: number,
    from: string,
    path: string,
  ): Promise<SignedUtxoTx>;
  signXrp(token: SessionToken, txHex: string, path: string): Promise<{ readonly der: string }>;
  signTron(
    token: SessionToken,
    rawDataHex: string,
    path: string,
  ): Promise<{ readonly signature: string }>;
  signEd25519AtPath(token: SessionToken, path: string, bytesBase64: string): Promise<string>;
  signEd25519CoinAt(
    token: SessionToken,
    coinType: 'POLKADOT',
    path: string,
    bytesBase64: string,
  ): Promise<string>;

  /**
   * With the empty token it returns the stored key without unlocking, but rejects while the
   * wallet's words haven't opened a session.
   */
  nostrDerivePubkey(token: SessionToken): Promise<string>;
  nostrSign(token: SessionToken, idHex: string): Promise<string>;
  nostrEcdh(token: SessionToken, pubHex: string): Promise<string>;
  nostrEphemeral(): Promise<{ readonly priv: string; readonly pub: string }>;
  /**
   * The caller supplies the private key here, so the stored seed isn't involved.
   */
  nostrSignRaw(priv: string, idHex: string): Promise<string>;
  nostrEcdhRaw(priv: string, pubHex: string): Promise<string>;
  nostrPubkeyRaw(priv: string): Promise<string>;
  nostrVerify(pub: string, idHex: string, sigHex: string): Promise<boolean>;
  rsaVerifySha256(n: string, e: string, signingInput: string, sigHex: string): Promise<boolean>;
};

/** Null on a device without a wallet core. */
export const walletCore: DaduWalletCore | null = walletCoreHandle;
