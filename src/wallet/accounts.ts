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

/** The own address by coin id, and public keys by coin id + ":pubKey". */
export type AccountMap = Readonly<Record<string, string>>;

// biome-ignore format: a table reads best with one row per line
export const DERIVABLE: readonly DerivableCoin[] = [
  { id: 'ethereum', symbol: 'ETH', coinType: 'ETHEREUM', path: "m/44'/60'/0'/0/0", family: 'evm' },
  { id: 'solana', symbol: 'SOL', coinType: 'SOLANA', path: "m/44'/501'/0'/0'", family: 'solana' },
  { id: 'bitcoin', symbol: 'BTC', coinType: 'BITCOIN', path: "m/84'/0'/0'/0/0", family: 'bitcoin' },
  { id: 'litecoin', symbol: 'LTC', coinType: 'LITECOIN', path: "m/84'/2'/0'/0/0", family: 'litecoin' },
  { id: 'dogecoin', symbol: 'DOGE', coinType: 'DOGECOIN', path: "m/44'/3'/0'/0/0", family: 'dogecoin' },
  { id: 'bitcoin-cash', symbol: 'BCH', coinType: 'BITCOINCASH', path: "m/44'/145'/0'/0/0", family: 'bitcoincash' },
  { id: 'ripple', symbol: 'XRP', coinType: 'RIPPLE', path: "m/44'/144'/0'/0/0", family: 'ripple' },
  { id: 'tron', symbol: 'TRX', coinType: 'TRON', path: "m/44'/195'/0'/0/0", family: 'tron' },
  { id: 'stellar', symbol: 'XLM', coinType: 'STELLAR', path: "m/44'/148'/0'", family: 'stellar' },
  { id: 'algorand', symbol: 'ALGO', coinType: 'ALGORAND', path: "m/44'/283'/0'", family: 'algorand' },
  { id: 'tezos', symbol: 'XTZ', coinType: 'TEZOS', path: "m/44'/1729'/0'", family: 'tezos' },
  { id: 'polkadot', symbol: 'DOT', coinType: 'POLKADOT', path: "m/44'/354'/0'/0/0", family: 'polkadot' },
  { id: 'ton', symbol: 'TON', coinType: 'TON', path: "m/44'/607'/0'", family: 'ton' },
  { id: 'sui', symbol: 'SUI', coinType: 'SUI', path: "m/44'/784'/0'/0'/0'", family: 'sui' },
];

/** Why a coin has no address: the error of its last failed derivation, by coin id. */
export const deriveErrors: Record<string, string> = {};

/** Asks the wallet core for every address; a coin that fails is left out. */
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
  const id = family === 'monero' ? family : DERIVABLE.find((coin) => coin.family === family)?.id;
  return (id && accounts[id]) || '';
}

/** The path with its account level replaced; a text that isn't such a path comes back unchanged. */
export const pathForAccount = (path: string, accountIndex: number): string =>
  path.replace(/^(m\/[^/]+\/[^/]+\/)\d+'?(?=\/|$)/, `$1${accountIndex}'`);
