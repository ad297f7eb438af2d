/*
 * Mounts a scrolling list of wallets with their live balances and puts three functions on window,
 * which the benchmark calls from outside. The function open has to run first: it fills the wallet
 * registry, renders the list, connects storage and finishes a first refresh. After that, measure
 * repeats the refresh with the list mounted and records the frames meanwhile. The function
 * readRound builds wallet entries of its own and only causes requests, so that the caller can
 * count them.
 */
import { memo } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, Text } from 'react-native';
import { keepStores } from '../../src/app/persistence.ts';
import { writeEntry } from '../../src/core/keychain.ts';
import { CoinRow } from '../../src/ui/components/CoinRow.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';
import { DERIVABLE } from '../../src/wallet/accounts.ts';
import { EVM_CHAIN_IDS } from '../../src/wallet/assets.ts';
import { getBalanceState, refreshBalances } from '../../src/wallet/balances.ts';
import { useSendAssets, useWalletBalances, useWalletTotals } from '../../src/wallet/hooks.ts';
import {
  hydrateLastGood,
  lastGoodToJson,
  type ShownBalance,
  subscribeLastGood,
} from '../../src/wallet/last-good.ts';
import {
  migrateRegistryFromAccounts,
  useWalletRegistry,
  type WalletEntry,
} from '../../src/wallet/registry.ts';
import type { SendAsset } from '../../src/wallet/send-asset.ts';
import { refreshWalletBalances } from '../../src/wallet/wallet-balances.ts';
import { assetForWallet, sortWallets } from '../../src/wallet/wallet-coins.ts';

/**
 * Leaves the browser as the result of page.evaluate, so it holds only plain numbers and arrays.
 */
export type Measured = {
  readonly assets: number;
  readonly seconds: number;
  /** The times between consecutive frames while the balances were read, in ms. */
  readonly frames: readonly number[];
};

type RowProps = { readonly asset: SendAsset; readonly balance: ShownBalance | undefined };

/**
 * Forty hex digits, that is 20 bytes. The benchmark sets new balances for exactly this address, so
 * both places must change together.
 */
const address = `0x${'ab'.repeat(20)}`;
const accounts = { ethereum: address };

/** Rendered again only when its own balance changes. */
const Row = memo(({ asset, balance = { balance: null, stale: false } }: RowProps) => (
  <CoinRow asset={{ ...asset, ...balance }} />
));

/** The screen during the measurement: the total, and a wallet of each coin. */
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
        // A wallet without a matching asset draws nothing. The balance is undefined while byId has
        // no entry for the wallet, and Row then falls back to its default. Since memo compares by
        // identity, a row is skipped only while both objects stay the same.
        return asset && <Row key={wallet.id} asset={asset} balance={byId[wallet.id]} />;
      })}
    </ScrollView>
  );
}

/** Reads all balances for the first time. They are stored as in the app. */
async function open(): Promise<void> {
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
  // The caller waits for this promise, so the second reading cannot start before the first has
  // ended.
  await refreshBalances(accounts);
}

/** Reads all balances again, and measures it. */
async function measure(): Promise<Measured> {
  const start = performance.now();
  const frames: number[] = [];
  let isReading = true;
  // Not awaited, because the loop below must run beside it. Clearing the flag is what ends that
  // loop.
  void refreshBalances(accounts).then(() => {
    isReading = false;
  });
  // Each pass waits for one frame and stores its distance from the one before. With a start at 100
  // and frames at 116 and 150, the entries are 16 and 34. The flag is checked after the frame, so
  // the frame in which the reading ends still counts.
  for (let last = start; isReading; ) {
    const now = await new Promise<number>(requestAnimationFrame);
    frames.push(now - last);
    last = now;
  }
  const seconds = (performance.now() - start) / 1000;
  return { assets: getBalanceState().list.length, seconds, frames };
}

/** Reads all balances once for a user with this many wallets. All but the first two are watch-only. */
async function readRound(walletCount: number): Promise<void> {
  const own = { ethereum: address, bitcoin: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu' };
  // Entry 0 is the own bitcoin wallet and entry 1 the own ethereum wallet. From 2 on, the index in
  // hex becomes the address: 255 ends in "ff" after 38 zeros. So no two watched addresses are
  // equal, and 500 wallets contain 498 watched ones.
  const wallets = Array.from({ length: walletCount }, (_, at): WalletEntry => {
    const coinId = at === 0 ? 'bitcoin' : 'ethereum';
    const watched = `0x${at.toString(16).padStart(40, '0')}`;
    const account = at < 2 ? own[coinId] : watched;
    return { id: `w${at}`, coinId, label: null, address: account, createdAt: at };
  });
  // Resolves only when both readings are done, otherwise the caller would count the requests too
  // early.
  await Promise.all([refreshBalances(own), refreshWalletBalances(wallets, own)]);
}

Object.assign(window, { open, measure, readRound });
