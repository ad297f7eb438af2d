import { COINS } from '../../../chains/coins.ts';
import { t } from '../../../i18n/translate.ts';
import { DERIVABLE, type DerivableCoin } from '../../../wallet/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { hasBalanceReader } from '../../../wallet/balance/read.ts';
import { hasRow } from '../../../wallet/check-token.ts';
import { chainLabel, isChainShutDown } from '../../../wallet/evm-chains.ts';
import { walletsForCoin } from '../../../wallet/registry.ts';
import type { Family, SendAsset } from '../../../wallet/send-asset.ts';
import {
  MULTI_CHAIN_TOKENS,
  TOKEN_META,
  type TokenMeta,
  tokenSymbolFor,
  walletRank,
} from '../../../wallet/wallet-coins.ts';
import { hasMonero } from './derive-wallet.ts';

/** A row in the list of coins and tokens that can be added. */
export type CoinChoice = {
  readonly id: string;
  readonly symbol: string;
  readonly name: string;
} & (
  | { readonly kind: 'derived'; readonly coin: DerivableCoin }
  /** The recovery phrase gives only one Monero wallet. */
  | { readonly kind: 'monero' }
  | { readonly kind: 'token'; readonly token: TokenMeta; readonly chains: readonly TokenChain[] }
);

type TokenChain = { readonly id: number; readonly label: string };

const DERIVED = DERIVABLE.filter(({ family }) => hasBalanceReader(family)).map(
  (coin): CoinChoice => ({ kind: 'derived', coin, ...describe(coin.family) }),
);
const MONERO: CoinChoice = { kind: 'monero', ...describe('monero') };
const TOKENS = TOKEN_META.map(toTokenChoice).filter(isSomewhere);

const COIN_CHOICES: readonly CoinChoice[] = [
  ...[...DERIVED, MONERO].toSorted(byRank),
  ...TOKENS.toSorted(byRank),
];

/** The rows that match the search text; all rows if it is empty. */
export function searchChoices(search: string): readonly CoinChoice[] {
  const query = search.trim().toLowerCase();
  return COIN_CHOICES.filter(({ symbol, name }) =>
    [symbol, name].some((text) => text.toLowerCase().includes(query)),
  );
}

/**
 * An asset that needs no wallet of its own, because it lies at another coin's address: BNB, for example, at
 * the address of the Ethereum wallet. Its row appears when the user receives some.
 */
export function findGuest(search: string): { symbol: string; host: string } | null {
  const query = search.trim().toLowerCase();
  const asset = getSendAssets().find(
    ({ symbol, name, chainLabel, chainId }) =>
      !isChainShutDown(chainId) &&
      [symbol, name, chainLabel].some((text) => text.toLowerCase().includes(query)),
  );
  return asset ? { symbol: asset.symbol, host: COINS[asset.family].name } : null;
}

/** Whether the list offers this token on its chain. */
export const isOffered = ({ symbol, chainId }: SendAsset): boolean =>
  COIN_CHOICES.some(
    (choice) =>
      choice.kind === 'token' &&
      choice.symbol === symbol &&
      choice.chains.some(({ id }) => id === chainId),
  );

/** Whether the token has a row on this chain, also if it was added by its contract. */
export const hasToken = (coinId: string, chainId: number): boolean => {
  const symbol = tokenSymbolFor(coinId);
  const asset = getSendAssets().find(
    (each) => each.symbol === symbol && each.chainId === chainId && each.family === 'evm',
  );
  return !!asset && hasRow(asset);
};

/** The line below the name: how many wallets there are, or what will be added. */
export function noteOf(choice: CoinChoice): string {
  const count = walletsForCoin(choice.id).length;
  switch (choice.kind) {
    case 'monero':
      return hasMonero()
        ? t('1 wallet - single wallet per seed')
        : t('Receive + phrase reveal in-app');
    case 'token':
      return t('Token on {chain}', { chain: chainLabel(choice.token.chainId) });
    case 'derived':
      if (count === 0) return t('Mainnet');
      return count === 1
        ? t('{count} wallet - adds another', { count })
        : t('{count} wallets - adds another', { count });
  }
}

function describe(family: Family) {
  const { id, symbol, name } = COINS[family];
  return { id, symbol, name };
}

function toTokenChoice(token: TokenMeta): CoinChoice & { readonly kind: 'token' } {
  const chains = MULTI_CHAIN_TOKENS[token.id as keyof typeof MULTI_CHAIN_TOKENS];
  return { kind: 'token', token, chains, id: token.id, symbol: token.symbol, name: token.name };
}

/** False for a token that has no contract in this deployment. */
function isSomewhere({ chains }: CoinChoice & { readonly kind: 'token' }): boolean {
  return chains.length > 0;
}

function byRank(one: CoinChoice, other: CoinChoice): number {
  return walletRank(one.id) - walletRank(other.id);
}
