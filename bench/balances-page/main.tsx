import { memo } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, Text } from 'react-native';
import { CoinRow } from '../../src/ui/components/CoinRow.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';
import { DERIVABLE } from '../../src/wallet/accounts.ts';
import { EVM_CHAIN_IDS } from '../../src/wallet/assets.ts';
import { getBalanceState } from '../../src/wallet/balances.ts';
import { useAssetBalances, useWalletTotals } from '../../src/wallet/hooks.ts';
import { migrateRegistryFromAccounts } from '../../src/wallet/registry.ts';

export type Measured = {
  readonly assets: number;
  readonly seconds: number;
  /** Time between two pictures, in ms, for every picture while the balances came in. */
  readonly frames: readonly number[];
};

const accounts = { ethereum: `0x${'ab'.repeat(20)}` };
const Row = memo(CoinRow);

/** Every asset in one list with the total above it: more than any screen of the app shows. */
function Balances() {
  const { list } = useAssetBalances(accounts);
  const { totalUsd } = useWalletTotals(accounts);
  return (
    <ScrollView style={{ height: 844 }}>
      <Text>{totalUsd}</Text>
      {list.map((asset) => (
        <Row key={asset.key} asset={asset} />
      ))}
    </ScrollView>
  );
}

async function measure(): Promise<Measured> {
  const everyCoin = Object.fromEntries(DERIVABLE.map(({ id }) => [id, accounts.ethereum]));
  migrateRegistryFromAccounts(everyCoin, DERIVABLE, EVM_CHAIN_IDS);
  createRoot(document.getElementById('root') as HTMLElement).render(
    <ThemeProvider>
      <Balances />
    </ThemeProvider>,
  );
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
