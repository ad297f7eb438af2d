/*
 * Decides whether an asset can be shown for a wallet and, if so, joins that wallet's balance,
 * history and actions on one page. The address comes from the route, or else from the account of
 * the asset's family; an empty one leads to the notice for unsupported coins. The page's state is
 * read from a store found by the route, and changes are merged into that store, which renders the
 * page again. The wallet picked in that state goes into useCoinWallet, and the address that comes
 * back selects the holding whose history is listed.
 */
import { useSyncExternalStore } from 'react';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { isInOutbox } from '../../../outbox/engine/outbox.ts';
import { FieldNote } from '../../../outbox/form/FieldNote.tsx';
import { type AccountMap, accountForFamily } from '../../../wallet/accounts.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { isChainShutDown } from '../../../wallet/evm-chains.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { CoinActions } from './CoinActions.tsx';
import { CoinHistorySection } from './CoinHistorySection.tsx';
import { CoinUnsupported } from './CoinUnsupported.tsx';
import { COIN_FAMILIES } from './coin-families.tsx';
import { type CoinPage, pageOf } from './coin-page.ts';
import { DetailHero } from './DetailHero.tsx';
import { type OpenedWallet, useCoinWallet } from './use-coin-wallet.ts';
import { useHolding } from './use-holding.ts';
import { WalletSwitcherRow } from './WalletSwitcherRow.tsx';

type Props = {
  /** The page keeps its state with this route. */
  readonly route: OpenedWallet & { readonly asset: SendAsset };
  readonly accounts: AccountMap;
  readonly onBack: () => void;
  /** The user has selected an entry of an EVM history. */
  readonly onOpenEntry: (item: ActivityItem) => void;
  /** Opens the entry of a payment that was made here in another asset, or of one that waits in the outbox. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
};

/** The page of an asset in one wallet. */
export function CoinDetailScreen({ onBack, ...props }: Props) {
  const { route, accounts } = props;
  // The default applies only if the route's address is undefined. An empty string in the route
  // stays empty and leads to the notice.
  const { asset, address = accountForFamily(accounts, asset.family) } = route;
  // The check stands in a component of its own, so that the hooks of CoinDetail run only when
  // there is an address and none of them is called conditionally.
  return address === '' ? <CoinUnsupported onBack={onBack} /> : <CoinDetail {...props} />;
}

function CoinDetail({ route, accounts, onOpenEntry, onShowPayment }: Omit<Props, 'onBack'>) {
  const { asset } = route;
  const { history } = COIN_FAMILIES[asset.family];
  const store = pageOf(route);
  const page = useSyncExternalStore(store.subscribe, store.get);
  // Starts from the store's state at the time of the call, not from the rendered page. With
  // `page`, the second of two changes in one event would write back the old value of the first.
  const change = (part: Partial<CoinPage>) => store.set({ ...store.get(), ...part });
  const wallet = useCoinWallet(asset, accounts, route, page.picked);
  const { address, label, members, neighbors } = wallet;
  const { balance, refreshing, refresh } = useHolding(store, asset, wallet, accounts);
  const isShutDown = asset.family === 'evm' && isChainShutDown(asset.chainId);
  return (
    <CoinActions
      route={route}
      isShutDown={isShutDown}
      asset={asset}
      wallet={wallet}
      accounts={accounts}
      page={page}
      change={change}
      hero={
        <>
          <DetailHero asset={asset} balance={balance} label={label} />
          {isShutDown && (
            <FieldNote>
              {t('{chain} was shut down. What you had there can no longer be sent.', {
                chain: asset.chainLabel,
              })}
            </FieldNote>
          )}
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
        <CoinHistorySection
          asset={asset}
          address={address}
          history={history}
          holding={page.holdings[address]}
          onOpen={onOpenEntry}
        />
      }
      onShowPayment={(draft) => {
        // A payment in this same asset that isn't in the outbox belongs to this page's own
        // activity, so the page only switches tabs. Other drafts go to the caller, and without a
        // handler nothing happens.
        if (draft.asset.key !== asset.key || isInOutbox(draft)) onShowPayment?.(draft);
        else change({ tab: 'receive', isAtActivity: true });
      }}
      refreshing={refreshing}
      refresh={refresh}
      onPrev={neighbors ? () => change({ picked: neighbors.prev }) : undefined}
      onNext={neighbors ? () => change({ picked: neighbors.next }) : undefined}
    />
  );
}
