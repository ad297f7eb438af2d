/*
 * Renders the gallery's samples of balances, chain pills, coin rows, placeholders and QR codes.
 * The figures are fixed or come from the shared samples, so nothing here loads a wallet. The
 * selected chain is the only state, and it affects just the pill row. Pressing a coin raises a
 * toast, which appears through the host that the gallery mounts beside its scroll view.
 */
import { useState } from 'react';
import { fmtFiat } from '../i18n/currency.ts';
import { BalanceHero } from '../ui/components/BalanceHero.tsx';
import { ChainPillRow } from '../ui/components/ChainPillRow.tsx';
import { CoinRow } from '../ui/components/CoinRow.tsx';
import { ComingSoonRow } from '../ui/components/ComingSoonRow.tsx';
import { FullAddress } from '../ui/components/FullAddress.tsx';
import { GoldText } from '../ui/components/GoldText.tsx';
import { GroupedList } from '../ui/components/GroupedList.tsx';
import { SkeletonRow } from '../ui/components/SkeletonRow.tsx';
import { QrCode } from '../ui/qr/QrCode.tsx';
import { toast } from '../ui/toast.tsx';
import { TYPE } from '../ui/typography.ts';
import { Specimen } from './Specimen.tsx';
import { ADDRESS, ASSETS } from './samples.ts';

const CHAINS = [
  { id: 1, label: 'Ethereum' },
  { id: 8453, label: 'Base' },
  { id: 42161, label: 'Arbitrum' },
  { id: 10, label: 'Optimism' },
  { id: 137, label: 'Polygon' },
  { id: 43114, label: 'Avalanche' },
];

/**
 * Each specimen's name lists its states in the order of the children, so change both together.
 */
export function AssetSection() {
  // Starts on Base, the second pill, so that a selection other than the first is visible.
  const [chain, setChain] = useState(8453);
  // One element serves two heroes. React allows this because an element is only an immutable
  // description.
  const total = <GoldText text={fmtFiat(12480.55)} style={TYPE.display} />;
  // The fourth hero sets `loading` as well as `unavailable`, to show the two flags combined. Coin
  // rows use the symbol as their key, so the samples need distinct symbols. The last code gets the
  // address 60 times over, to reach the state for a value that is too long.
  return (
    <>
      <Specimen name="BalanceHero: available, last known, loading, unavailable, without prices">
        <BalanceHero accessibilityLabelText="Total balance 12,480.55 USD">{total}</BalanceHero>
        <BalanceHero stale>{total}</BalanceHero>
        <BalanceHero loading />
        <BalanceHero unavailable loading />
        <BalanceHero unpriced />
      </Specimen>
      <Specimen name="ChainPillRow">
        <ChainPillRow options={CHAINS} value={chain} onChange={setChain} />
      </Specimen>
      <Specimen name="CoinRow: available, on another chain, last known, zero, unavailable, long">
        <GroupedList inset={60}>
          {ASSETS.map((asset) => (
            <CoinRow key={asset.symbol} asset={asset} onPress={() => toast(asset.name)} />
          ))}
        </GroupedList>
      </Specimen>
      <Specimen name="ComingSoonRow">
        <GroupedList>
          <ComingSoonRow asset={{ symbol: 'SUI', name: 'Sui', color: '#4da2ff' }} />
        </GroupedList>
      </Specimen>
      <Specimen name="SkeletonRow: 80, 110, 140">
        <GroupedList inset={60}>
          <SkeletonRow width={80} />
          <SkeletonRow width={110} />
          <SkeletonRow width={140} />
        </GroupedList>
      </Specimen>
      <Specimen name="QrCode: framed, lean, too long; FullAddress">
        <QrCode value={ADDRESS} />
        <FullAddress address={ADDRESS} />
        <QrCode lean size={120} value={ADDRESS} />
        <QrCode size={120} value={ADDRESS.repeat(60)} accessibilityLabel="No code" />
      </Specimen>
    </>
  );
}
