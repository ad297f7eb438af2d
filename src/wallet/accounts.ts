import { COINS, FAMILIES } from '../chains/coins.ts';
import { DEFAULT_PATHS } from '../platform/default-paths.ts';
import type { CoinType, DaduWalletCore, SessionToken } from '../platform/wallet-core.ts';
import { walletCore } from '../platform/wallet-core.ts';
import type { Family } from './send-asset.ts';

export type DerivableCoin = {
  readonly id: string;
  readonly symbol: string;
  readonly coinType: CoinType;
  readonly path: string;
  readonly family: Family;
};

/** The user's default address by coin id, and the public key by coin id followed by ":pubKey". */
export type AccountMap = Readonly<Record<string, string>>;

/** The coins whose accounts are derived from a derivation path. Monero has a single account without one. */
export const DERIVABLE: readonly DerivableCoin[] = FAMILIES.filter(
  (family) => family !== 'monero',
).map((family) => {
  const { id, symbol, coinType } = COINS[family];
  return { id, symbol, coinType, path: DEFAULT_PATHS[coinType], family };
});

/** By coin id: the error of the last failed derivation, for coins that have no address. */
export const deriveErrors: Record<string, string> = {};

/** Derives all default addresses in the wallet core. A coin whose derivation fails is left out. */
export async function deriveAllAccounts(
  sessionToken: SessionToken,
  core: DaduWalletCore | null = walletCore,
): Promise<AccountMap> {
  if (!core) return {};
  for (const id of Object.keys(deriveErrors)) delete deriveErrors[id];
  const accounts: Record<string, string> = {};

  async function derive(id: string, take: () => Promise<void>): Promise<void> {
    try {
      await take();
    } catch (error) {
      deriveErrors[id] = (error as Error)?.message?.slice(0, 120) || 'derivation failed';
    }
  }

  await Promise.all(
    DERIVABLE.map(({ id, coinType, path }) =>
      derive(id, async () => {
        if (id === 'ethereum') {
          const { address } = await core.deriveAddress(sessionToken, 'evm', 0);
          accounts[id] = address.replace(/^(0x)+/i, '0x').toLowerCase();
          return;
        }
        const { address, publicKey } = await core.deriveAddressWithPath(
          sessionToken,
          coinType,
          path,
        );
        accounts[id] = address;
        if (publicKey) accounts[`${id}:pubKey`] = publicKey;
      }),
    ),
  );
  await derive('monero', async () => {
    const { address } = await core.deriveAddressWithPath(sessionToken, 'MONERO', '');
    if (address) accounts.monero = address;
  });
  return accounts;
}

export function isSameAccounts(one: AccountMap, other: AccountMap): boolean {
  const ids = Object.keys(one);
  return ids.length === Object.keys(other).length && ids.every((id) => one[id] === other[id]);
}

export const evmAddress = (accounts: AccountMap): string => accounts.ethereum ?? '';

export function accountForFamily(accounts: AccountMap, family: string): string {
  const known = FAMILIES.find((each) => each === family);
  return (known && accounts[COINS[known].id]) || '';
}

/** Replaces the account index in a derivation path. A text of another form comes back unchanged. */
export const pathForAccount = (path: string, accountIndex: number): string =>
  path.replace(/^(m\/[^/]+\/[^/]+\/)\d+'?(?=\/|$)/, `$1${accountIndex}'`);
