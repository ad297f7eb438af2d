/*
 * Derives addresses and extended public keys from a keyring. A table joins each coin's default
 * path and curve with the function that turns a public key into an address. A request looks up its
 * coin there, and the keyring passes the key at the path to a callback. Monero stays outside the
 * table, because its address is computed from a private key and it takes no path.
 */
import { bytesToHex } from '@noble/hashes/utils.js';
import { DEFAULT_PATHS } from '../../default-paths.ts';
import type { CoinType, DerivedAddress } from '../../wallet-core.ts';
import {
  algorandAddress,
  polkadotAddress,
  solanaAddress,
  stellarAddress,
  suiAddress,
  tezosAddress,
  tonAddress,
  tronAddress,
  xrpAddress,
} from './addresses.ts';
import { evmAddress } from './evm.ts';
import { refuse } from './input.ts';
import type { Keyring } from './keyring.ts';
import { MONERO_PATH, moneroAddress } from './monero.ts';
import { UTXO_COINS, type UtxoCoin, utxoAddress } from './utxo-coins.ts';

type Coin = {
  readonly path: string;
  readonly curve: 'secp256k1' | 'ed25519';
  readonly address: (publicKey: Uint8Array) => string;
};

const secp256k1Coin = (path: string, address: Coin['address']): Coin => ({
  path,
  curve: 'secp256k1',
  address,
});
const ed25519Coin = (path: string, address: Coin['address']): Coin => ({
  path,
  curve: 'ed25519',
  address,
});
const utxoCoin = (coin: UtxoCoin) => secp256k1Coin(coin.path, (key) => utxoAddress(coin, key));

export const VAULT_COINS: Readonly<Record<Exclude<CoinType, 'MONERO'>, Coin>> = {
  ETHEREUM: secp256k1Coin(DEFAULT_PATHS.ETHEREUM, evmAddress),
  SOLANA: ed25519Coin(DEFAULT_PATHS.SOLANA, solanaAddress),
  BITCOIN: utxoCoin(UTXO_COINS.bitcoin),
  LITECOIN: utxoCoin(UTXO_COINS.litecoin),
  DOGECOIN: utxoCoin(UTXO_COINS.dogecoin),
  BITCOINCASH: utxoCoin(UTXO_COINS['bitcoin-cash']),
  RIPPLE: secp256k1Coin(DEFAULT_PATHS.RIPPLE, xrpAddress),
  TRON: secp256k1Coin(DEFAULT_PATHS.TRON, tronAddress),
  STELLAR: ed25519Coin(DEFAULT_PATHS.STELLAR, stellarAddress),
  ALGORAND: ed25519Coin(DEFAULT_PATHS.ALGORAND, algorandAddress),
  TEZOS: ed25519Coin(DEFAULT_PATHS.TEZOS, tezosAddress),
  POLKADOT: ed25519Coin(DEFAULT_PATHS.POLKADOT, polkadotAddress),
  TON: ed25519Coin(DEFAULT_PATHS.TON, tonAddress),
  SUI: ed25519Coin(DEFAULT_PATHS.SUI, suiAddress),
};

export function deriveAddress(keys: Keyring, coinType: CoinType, path: string): DerivedAddress {
  if (coinType === 'MONERO') {
    if (path !== '') refuse('Monero has one account, without a path');
    const address = keys.withSecp256k1(MONERO_PATH, ({ privateKey }) => moneroAddress(privateKey));
    return { address, derivationPath: '' };
  }
  const coin = VAULT_COINS[coinType] ?? refuse('unknown coin');
  // An empty path selects the coin's default. The result names the path that was used, so the
  // caller learns which one it was.
  const derivationPath = path || coin.path;
  // The method is called without its object, so the keyring's functions must not depend on `this`.
  const withKey = coin.curve === 'ed25519' ? keys.withEd25519 : keys.withSecp256k1;
  return withKey(derivationPath, ({ publicKey }) => ({
    address: coin.address(publicKey),
    publicKey: bytesToHex(publicKey),
    derivationPath,
  }));
}

/**
 * These versions decide the first letters of the encoded text, "xpub" or "zpub"; the key itself
 * stays the same.
 */
const EXTENDED_KEY_VERSIONS = { XPUB: 0x0488b21e, ZPUB: 0x04b24746 };

/** The extended public key of an account. It gives all the account's addresses, but can't spend. */
export function extendedPublicKey(
  keys: Keyring,
  coinType: CoinType,
  purpose: 'BIP84' | 'BIP44',
  version: keyof typeof EXTENDED_KEY_VERSIONS,
  account: number,
): string {
  const coin = coinType === 'MONERO' ? undefined : VAULT_COINS[coinType];
  // Under SLIP-10, Ed25519 has hardened children only, so a public key can't give further
  // addresses. Monero ends here too, as `undefined`.
  if (coin?.curve !== 'secp256k1') return refuse('this coin has no extended public key');
  // The coin level keeps its hardening mark. A default path like m/84'/2'/0'/0/0 gives `2'`, and
  // with BIP44 and account 1 the result is m/44'/2'/1'.
  const coinLevel = coin.path.split('/')[2];
  const path = `m/${purpose === 'BIP84' ? 84 : 44}'/${coinLevel}/${account}'`;
  return keys.extendedPublicKey(path, EXTENDED_KEY_VERSIONS[version]);
}
