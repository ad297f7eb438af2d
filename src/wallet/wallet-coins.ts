import { COINS, coinIdOf, familyOfCoin } from '../chains/coins.ts';
import { addressKey, isSameAddress } from '../chains/same-address.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { fullList } from '../core/full-list.ts';
import { type AccountMap, accountForFamily, DERIVABLE } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import { readTokenKey } from './custom-tokens.ts';
import { chainLabel } from './evm-chains.ts';
import type { WalletEntry } from './registry.ts';
import type { Family, SendAsset } from './send-asset.ts';

export type TokenMeta = {
  readonly id: string;
  readonly symbol: string;
  readonly name: string;
  readonly chainId: number;
};

/**
 * Built-in tokens, whose wallets have the token's symbol in their coin id. For a token that the user has
 * added, the coin id holds the contract address.
 */
export const TOKEN_META: readonly TokenMeta[] = [
  { id: 'usdc-eth', symbol: 'USDC', name: 'USD Coin', chainId: 1 },
  { id: 'usdt-eth', symbol: 'USDT', name: 'Tether', chainId: 1 },
  { id: 'link-eth', symbol: 'LINK', name: 'Chainlink', chainId: 1 },
  { id: 'bat-eth', symbol: 'BAT', name: 'Basic Attention', chainId: 1 },
  { id: 'reviv-eth', symbol: 'REVIV', name: 'REVIV', chainId: 1 },
];

/** By coin id: the chains on which the app offers the token, if the catalogue has it there. */
export const MULTI_CHAIN_TOKENS = {
  'usdc-eth': offerOn('USDC', 1, 8453, 137),
  'usdt-eth': offerOn('USDT', 1, 56, 137),
  'reviv-eth': offerOn('REVIV', 1, 8453, 137, 42161, 10),
  'link-eth': offerOn('LINK', 1),
  'bat-eth': offerOn('BAT', 1),
};

/** The order of the wallet list. Other coins follow after these. */
// biome-ignore format: a list of coins
export const WALLET_ORDER: readonly string[] = [
  ...fullList<Family>()([
    'bitcoin', 'evm', 'solana', 'ripple', 'tron', 'litecoin', 'dogecoin', 'bitcoincash',
    'ton', 'polkadot', 'stellar', 'algorand', 'tezos', 'sui', 'monero',
  ]).map((family) => COINS[family].id),
  ...['usdc-eth', 'usdt-eth', 'reviv-eth', 'link-eth', 'bat-eth'],
];

export function walletRank(coinId: string): number {
  const rank = WALLET_ORDER.indexOf(coinIdOf(coinId));
  return rank < 0 ? WALLET_ORDER.length : rank;
}

export const sortWallets = (wallets: readonly WalletEntry[]): readonly WalletEntry[] =>
  wallets.toSorted(
    (a, b) => walletRank(a.coinId) - walletRank(b.coinId) || a.createdAt - b.createdAt,
  );

/** Whether the entry is a token at the user's default EVM address. */
export const isTokenEntry = ({ address, chainId }: WalletEntry): boolean =>
  address === '' && chainId !== undefined;

/** The family of a wallet at the user's default address; null for all other wallets. */
export const ownFamilyOf = ({ coinId, derivationPath }: WalletEntry): Family | null =>
  DERIVABLE.find(({ id, path }) => id === coinId && path === derivationPath)?.family ?? null;

/** Whether the wallet is at the user's default address of its family, even if it only watches it. */
export function isAtDefaultAddress(wallet: WalletEntry, accounts: AccountMap): boolean {
  if (isTokenEntry(wallet) || ownFamilyOf(wallet)) return true;
  const family = familyOfCoin(wallet.coinId);
  const own = family ? accountForFamily(accounts, family) : '';
  return family !== null && own !== '' && isSameAddress(family, wallet.address, own);
}

/**
 * Identifies the coin and address of a wallet. If the user also watches his own address, both wallets have
 * the same name, so that the balance is counted once.
 */
export function nameAddress({ coinId, address }: WalletEntry): string {
  const family = familyOfCoin(coinId);
  return family ? `${family}:${addressKey(family, address)}` : `${coinId}:${address}`;
}

export const tokenMetaFor = (id: string): TokenMeta | null =>
  TOKEN_META.find((token) => token.id === id) ?? null;

export const tokenSymbolFor = (id: string): string | null => tokenMetaFor(id)?.symbol ?? null;

/** A cache, because each balance that arrives looks up the assets of all wallets again. */
const shownAssets = new WeakMap<readonly SendAsset[], WeakMap<WalletEntry, SendAsset | null>>();

/** The asset that a wallet shows, taken from this list. */
export function assetForWallet(
  wallet: WalletEntry,
  assets: readonly SendAsset[],
): SendAsset | null {
  const shown = shownAssets.get(assets) ?? new WeakMap<WalletEntry, SendAsset | null>();
  shownAssets.set(assets, shown);
  const known = shown.get(wallet);
  if (known !== undefined) return known;
  const asset = assets.find(showsAsset(wallet)) ?? null;
  shown.set(wallet, asset);
  return asset;
}

/** Whether a watched address has a coin that the app doesn't know. The user types the coin's name. */
export const isUnknownCoin = (wallet: WalletEntry): boolean =>
  !readTokenKey(wallet.coinId) && !assetForWallet(wallet, getSendAssets());

/** The name of a wallet without a label. */
export function walletRowDisplay(wallet: WalletEntry): { symbol: string; name: string } {
  const { coinId } = wallet;
  const coin = tokenMetaFor(coinId) ?? assetForWallet(wallet, getSendAssets());
  if (coin) return { symbol: coin.symbol, name: coin.name };
  const named = readTokenKey(coinId);
  if (named) return { symbol: 'TOKEN', name: shortAddr(named.contract) };
  return { symbol: coinId.replace(/-.*/, '').toUpperCase(), name: coinId };
}

function showsAsset(wallet: WalletEntry): (asset: SendAsset) => boolean {
  const { coinId, chainId } = wallet;
  const named = readTokenKey(coinId);
  if (named) {
    return (asset) => asset.contract === named.contract && asset.chainId === named.chainId;
  }
  if (isTokenEntry(wallet)) return isToken(tokenSymbolFor(coinId), chainId);
  const family = familyOfCoin(coinId);
  if (family === 'evm') return ({ key }) => key === 'native-1';
  return (asset) => asset.native && asset.family === family;
}

function isToken(symbol: string | null, chainId: number | undefined) {
  return (asset: SendAsset): boolean =>
    asset.symbol === symbol && asset.chainId === chainId && asset.family === 'evm' && !asset.native;
}

function offerOn(symbol: string, ...chainIds: readonly number[]) {
  return chainIds
    .filter((chainId) => getSendAssets().some(isToken(symbol, chainId)))
    .map((id) => ({ id, label: chainLabel(id) }));
}
