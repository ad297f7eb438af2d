import { coinIdOf } from '../../../chains/coins.ts';
import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { isTokenEntry, walletRowDisplay } from '../../../wallet/wallet-coins.ts';

/** What a screen about one wallet has to know. */
export type OpenedCoin = {
  readonly address: string;
  readonly coinId: string;
  readonly symbol: string;
  readonly name: string;
};

export const toOpenedCoin = (wallet: WalletEntry, accounts: AccountMap): OpenedCoin => ({
  address: addressOf(wallet, accounts),
  coinId: coinIdOf(wallet.coinId),
  ...walletRowDisplay(wallet),
});

/** The user's own EVM address holds the tokens. */
export const addressOf = (wallet: WalletEntry, accounts: AccountMap): string =>
  isTokenEntry(wallet) ? evmAddress(accounts) : wallet.address;
