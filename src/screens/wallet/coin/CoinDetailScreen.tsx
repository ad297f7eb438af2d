import { useSyncExternalStore } from 'react';
import { COINS } from '../../../chains/coins.ts';
import { type AccountMap, accountForFamily } from '../../../wallet/accounts.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { ReceiveScreen } from '../receive/ReceiveScreen.tsx';
import { CoinActions } from './CoinActions.tsx';
import { CoinHistorySection } from './CoinHistorySection.tsx';
import { CoinUnsupported } from './CoinUnsupported.tsx';
import { COIN_FAMILIES } from './coin-families.tsx';
import type { CoinFamily } from './coin-family.ts';
import { type CoinPage, pageOf } from './coin-page.ts';
import { DetailHero } from './DetailHero.tsx';
import { type OpenedWallet, useCoinWallet } from './use-coin-wallet.ts';
import { useHolding } from './use-holding.ts';
import { WalletSwitcherRow } from './WalletSwitcherRow.tsx';

type Props = {
  /** The page keeps its state with this record. */
  readonly route: OpenedWallet & { readonly asset: SendAsset };
  readonly accounts: AccountMap;
  readonly onBack: () => void;
  /** An entry of an EVM history was chosen. */
  readonly onOpenEntry: (item: ActivityItem) => void;
};

/** The page of an asset in one wallet. */
export function CoinDetailScreen({ onBack, ...props }: Props) {
  const { route, accounts } = props;
  const { asset, address = accountForFamily(accounts, asset.family) } = route;
  const family = COIN_FAMILIES[asset.family];
  if (address === '') return <CoinUnsupported onBack={onBack} />;
  if (family) return <CoinDetail {...props} family={family} />;
  const { symbol, name } = asset;
  const coinId = asset.native ? COINS[asset.family].id : asset.key;
  return <ReceiveScreen address={address} coinId={coinId} symbol={symbol} name={name} />;
}

type DetailProps = Omit<Props, 'onBack'> & { readonly family: CoinFamily };

function CoinDetail({ route, accounts, onOpenEntry, family }: DetailProps) {
  const { asset } = route;
  const store = pageOf(route);
  const page = useSyncExternalStore(store.subscribe, store.get);
  const change = (part: Partial<CoinPage>) => store.set({ ...store.get(), ...part });
  const wallet = useCoinWallet(asset, accounts, route, page.picked);
  const { address, label, members, neighbors } = wallet;
  const { balance, refreshing, refresh } = useHolding(store, asset, wallet, accounts);
  return (
    <CoinActions
      route={route}
      asset={asset}
      wallet={wallet}
      page={page}
      change={change}
      hero={
        <>
          <DetailHero asset={asset} balance={balance} label={label} />
          {members.length > 1 && (
            <WalletSwitcherRow
              members={members}
              asset={asset}
              accounts={accounts}
              currentAddress={address}
              onPick={(picked) => change({ picked })}
            />
          )}
        </>
      }
      activity={
        family.history && (
          <CoinHistorySection
            asset={asset}
            history={family.history}
            holding={page.holdings[address]}
            onOpen={onOpenEntry}
          />
        )
      }
      refreshing={refreshing}
      refresh={refresh}
      onPrev={neighbors ? () => change({ picked: neighbors.prev }) : undefined}
      onNext={neighbors ? () => change({ picked: neighbors.next }) : undefined}
    />
  );
}
