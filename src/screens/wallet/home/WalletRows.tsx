import { memo } from 'react';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SkeletonRow } from '../../../ui/components/SkeletonRow.tsx';
import { useGrowingCount } from '../../../ui/growing-count.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { AddWalletRow } from './AddWalletRow.tsx';
import { SKELETON_WIDTHS } from './Settling.tsx';
import { WalletListRow } from './WalletListRow.tsx';

type Props = {
  readonly rows: readonly WalletRow[];
  readonly accounts: AccountMap;
  readonly hasSkeletons: boolean;
  readonly onPress: (row: WalletRow) => void;
  readonly onLongPress: (row: WalletRow) => void;
  readonly onAdd: () => void;
};

/** A balance that arrives redraws its own text only, and none of this. */
export const WalletRows = memo(
  ({ rows, accounts, hasSkeletons, onPress, onLongPress, onAdd }: Props) => {
    const shown = rows.slice(0, useGrowingCount(rows.length, LONG_LIST));
    return (
      <GroupedList inset={60}>
        {hasSkeletons && SKELETON_WIDTHS.map((width) => <SkeletonRow key={width} width={width} />)}
        {shown.map((row) => (
          <WalletListRow
            key={row.key}
            row={row}
            accounts={accounts}
            isInLongList={rows.length > LONG_LIST}
            onPress={onPress}
            onLongPress={onLongPress}
          />
        ))}
        <AddWalletRow onPress={onAdd} />
      </GroupedList>
    );
  },
);

/** More rows than a screen or two can show. */
const LONG_LIST = 30;
