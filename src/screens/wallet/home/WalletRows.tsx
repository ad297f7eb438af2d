import { memo } from 'react';
import { CoinRow } from '../../../ui/components/CoinRow.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { useGrowingCount } from '../../../ui/growing-count.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { AssetBalance } from '../../../wallet/balances.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { AddWalletRow } from './AddWalletRow.tsx';
import { WalletListRow } from './WalletListRow.tsx';

type Props = {
  readonly rows: readonly WalletRow[];
  readonly beside: readonly AssetBalance[];
  readonly accounts: AccountMap;
  readonly onPress: (row: WalletRow) => void;
  readonly onLongPress: (row: WalletRow) => void;
  readonly onPressAsset: (asset: AssetBalance) => void;
  readonly onAdd: () => void;
};

/** Memoised: a new balance renders only its own text, not the rows. */
export const WalletRows = memo((props: Props) => {
  const { rows, beside, accounts } = props;
  const { onPress, onLongPress, onPressAsset, onAdd } = props;
  const shown = rows.slice(0, useGrowingCount(rows.length, LONG_LIST));
  return (
    <GroupedList inset={60}>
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
      {beside.map((asset) => (
        <Contained key={asset.key} name="coin" of={asset}>
          <CoinRow asset={asset} onPress={() => onPressAsset(asset)} />
        </Contained>
      ))}
      <AddWalletRow onPress={onAdd} />
    </GroupedList>
  );
});

/** More rows than two screens can show. */
const LONG_LIST = 30;
