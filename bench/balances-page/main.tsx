import { memo } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, Text } from 'react-native';
import { keepStores } from '../../src/app/persistence.ts';
import { writeEntry } from '../../src/core/keychain.ts';
import { CoinRow } from '../../src/ui/components/CoinRow.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';
import { DERIVABLE } from '../../src/wallet/accounts.ts';
import { EVM_CHAIN_IDS } from '../../src/wallet/assets.ts';
import { getBalanceState } from '../../src/wallet/balances.ts';
import { useSendAssets, useWalletBalances, useWalletTotals } from '../../src/wallet/hooks.ts';
import {
  hydrateLastGood,
  lastGoodToJson,
  type ShownBalance,
  subscribeLastGood,
} from '../../src/wallet/last-good.ts';
import { migrateRegistryFromAccounts, useWalletRegistry } from '../../src/wallet/registry.ts';
import type { SendAsset } from '../../src/wallet/send-asset.ts';
import { assetForWallet, sortWallets } from '../../src/wallet/wallet-coins.ts';

export type Measured = {
  readonly assets: number;
  readonly seconds: number;
  /** Time between two pictures, in ms, for every picture while the balances came in. */
  readonly frames: readonly number[];
};

type RowProps = { readonly asset: SendAsset; readonly balance: ShownBalance | undefined };

const address = `0x${'ab'.repeat(20)}`;
const accounts = { ethereum: address };

/** Drawn again only when its own balance changes. */
const Row = memo(({ asset, balance = { balance: null, stale: false } }: RowProps) => (
  <CoinRow asset={{ ...asset, ...balance }} />
));

/** What the user sees meanwhile: the total, and a wallet of every coin. */
function Wallets() {
  const { wallets } = useWalletRegistry();
  const { byId } = useWalletBalances(accounts);
  const { totalUsd } = useWalletTotals(accounts);
  const assets = useSendAssets();
  return (
    <ScrollView style={{ height: 844 }}>
      <Text>{totalUsd}</Text>
      {sortWallets(wallets).map((wallet) => {
        const asset = assetForWallet(wallet, assets);
        return asset && <Row key={wallet.id} asset={asset} balance={byId[wallet.id]} />;
      })}
    </ScrollView>
  );
}

async function measure(): Promise<Measured> {
  const everyCoin = Object.fromEntries(DERIVABLE.map(({ id }) => [id, address]));
  migrateRegistryFromAccounts(everyCoin, DERIVABLE, EVM_CHAIN_IDS);
  createRoot(document.getElementById('root') as HTMLElement).render(
    <ThemeProvider>
      <Wallets />
    </ThemeProvider>,
  );
  const entry = {
    service: 'dadu-last-balances',
    load: hydrateLastGood,
    toText: lastGoodToJson,
    subscribe: subscribeLastGood,
  };
  keepStores([entry], { write: writeEntry });
  const start = performance.now();
  const frames: number[] = [];
  let last = start;
  while (getBalanceState().fetchedAt === null) {
    const now = await new Promise<number>(requestAnimationFrame);
    frames.push(now - last);
    last = now;
  }
  const seconds = (performance.now() - start) / 1000;
  return { assets: getBalanceState().list.length, seconds, frames };
}

Object.assign(window, { measure });
