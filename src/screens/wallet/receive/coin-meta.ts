import { COINS, FAMILIES } from '../../../chains/coins.ts';
import { addressPage } from '../../../chains/explorer.ts';

export type CoinMeta = {
  /** The address's page on a public explorer; null where the deployment has none. */
  readonly explorer: (address: string) => string | null;
  /** The scheme of the coin's payment requests; without it no amount can be asked for. */
  readonly uri?: string;
  readonly decimals?: number;
};

/** What the receive screens know of a coin, by its id. */
export const COIN_META: Readonly<Record<string, CoinMeta>> = Object.fromEntries(
  FAMILIES.map((family) => {
    const { id, uri, decimals } = COINS[family];
    const explorer = (address: string) => addressPage(family, address);
    return [id, uri === null ? { explorer } : { explorer, uri, decimals }];
  }),
);
