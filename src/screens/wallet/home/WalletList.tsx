import { memo, useCallback, useDeferredValue, useMemo, useRef, useState } from 'react';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SkeletonRow } from '../../../ui/components/SkeletonRow.tsx';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { useSendAssets } from '../../../wallet/hooks.ts';
import { useWalletRegistry, type WalletEntry } from '../../../wallet/registry.ts';
import { buildWalletRows, type WalletRow } from '../../../wallet/wallet-rows.ts';
import { AddWalletRow } from './AddWalletRow.tsx';
import { ManageWalletCard } from './ManageWalletCard.tsx';
import { type OpenedCoin, toOpenedCoin } from './opened-coin.ts';
import { useBalanceState } from './RowBalance.tsx';
import { WalletChooser } from './WalletChooser.tsx';
import { WalletListRow } from './WalletListRow.tsx';

type Props = {
  readonly accounts: AccountMap;
  readonly onOpenCoin: (coin: OpenedCoin) => void;
  readonly onAdd: () => void;
};

type GroupRow = WalletRow & { readonly kind: 'group' };
type Sheet =
  | { readonly kind: 'manage'; readonly wallet: WalletEntry }
  | { readonly kind: 'choose'; readonly row: GroupRow };

/** The wallets of the registry; a long press manages one, or chooses among those of one asset. */
export function WalletList({ accounts, onOpenCoin, onAdd }: Props) {
  const { wallets } = useWalletRegistry();
  const assets = useSendAssets();
  // Each row reads its own balance.
  const rows = useMemo(() => buildWalletRows({ wallets, assets, byId: {} }), [wallets, assets]);
  const [sheet, setSheet] = useState<Sheet | null>(null);

  const open = useLatest((wallet: WalletEntry) => onOpenCoin(toOpenedCoin(wallet, accounts)));
  const pressRow = useCallback(
    (row: WalletRow) => {
      if (row.kind === 'group') open(row.primary);
      else if (row.asset) open(row.wallet);
      else setSheet({ kind: 'manage', wallet: row.wallet });
    },
    [open],
  );
  const holdRow = useCallback(
    (row: WalletRow) =>
      setSheet(
        row.kind === 'group' ? { kind: 'choose', row } : { kind: 'manage', wallet: row.wallet },
      ),
    [],
  );
  const close = () => setSheet(null);

  return (
    <>
      <Rows
        rows={rows}
        accounts={accounts}
        onPress={pressRow}
        onLongPress={holdRow}
        onAdd={useLatest(onAdd)}
      />
      {sheet?.kind === 'choose' && (
        <WalletChooser
          row={sheet.row}
          onOpen={open}
          onManage={(wallet) => setSheet({ kind: 'manage', wallet })}
          onClose={close}
        />
      )}
      {sheet?.kind === 'manage' && <ManageWalletCard wallet={sheet.wallet} onClose={close} />}
    </>
  );
}

type RowsProps = {
  readonly rows: readonly WalletRow[];
  readonly accounts: AccountMap;
  readonly onPress: (row: WalletRow) => void;
  readonly onLongPress: (row: WalletRow) => void;
  readonly onAdd: () => void;
};

const Rows = memo(({ rows, accounts, onPress, onLongPress, onAdd }: RowsProps) => {
  // A long list doesn't hold up the first picture: what lies below the screen follows.
  const shown = useDeferredValue(rows, rows.slice(0, FIRST_ROWS));
  const isFirstRead = useBalanceState(
    ({ loading, byId }) => loading && Object.values(byId).every(({ balance }) => balance === null),
  );
  return (
    <GroupedList inset={60}>
      {isFirstRead &&
        rows.length > 0 &&
        SKELETON_WIDTHS.map((width) => <SkeletonRow key={width} width={width} />)}
      {shown.map((row) => (
        <WalletListRow
          key={row.key}
          row={row}
          accounts={accounts}
          onPress={onPress}
          onLongPress={onLongPress}
        />
      ))}
      <AddWalletRow onPress={onAdd} />
    </GroupedList>
  );
});

const FIRST_ROWS = 12;
const SKELETON_WIDTHS = [92, 110, 80];

/** The same function for as long as the component lives, which always runs the newest one. */
function useLatest<Args extends readonly unknown[]>(run: (...args: Args) => void) {
  const latest = useRef(run);
  latest.current = run;
  return useCallback((...args: Args) => latest.current(...args), []);
}
