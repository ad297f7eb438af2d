import { COINS, FAMILIES } from '../../../chains/coins.ts';
import { addressPage } from '../../../chains/explorer.ts';

export type CoinMeta = {
  /** The address's page at a public explorer; null if the deployment has none. */
  readonly explorer: (address: string) => string | null;
  /** The URI scheme of payment requests. Without one, no amount can be requested. */
  readonly uri?: string;
  readonly decimals?: number;
};

/** The facts about each coin that the receive screens need, by coin id. */
export const COIN_META: Readonly<Record<string, CoinMeta>> = Object.fromEntries(
  FAMILIES.map((family) => {
    const { id, uri, decimals } = COINS[family];
    const explorer = (address: string) => addressPage(family, address);
    return [id, uri === null ? { explorer } : { explorer, uri, decimals }];
  }),
);
