/*
 * Lays out the whole list: wallet rows first, then held assets, then a button for hidden ones, and
 * at the end the row for adding a wallet. Wallet rows are all drawn in the end, while a long list
 * of held assets stays shortened until the user asks for the rest.
 */
import { memo } from 'react';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { useGrowingCount } from '../../../ui/growing-count.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { HeldAsset } from '../../../wallet/held-assets.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { AddWalletRow } from './AddWalletRow.tsx';
import { HeldAssetRow } from './HeldAssetRow.tsx';
import { ShowMoreRow, useFirstRows } from './ShowMoreRow.tsx';
import { WalletListRow } from './WalletListRow.tsx';

type Props = {
  readonly rows: readonly WalletRow[];
  readonly beside: readonly HeldAsset[];
  readonly accounts: AccountMap;
  readonly onPress: (row: WalletRow) => void;
  readonly onLongPress: (row: WalletRow) => void;
  readonly onPressHeld: (asset: HeldAsset) => void;
  readonly onLongPressHeld: (asset: HeldAsset) => void;
  readonly onAdd: () => void;
};

/** Memoised: a new balance renders only its own text, not the rows. */
export const WalletRows = memo((props: Props) => {
  const { rows, beside, accounts } = props;
  const { onPress, onLongPress, onPressHeld, onLongPressHeld, onAdd } = props;
  // The growing count limits how many rows are drawn so far. Spinners depend on the full length
  // instead, so they don't change while the list grows.
  const count = useGrowingCount(rows.length, LONG_LIST);
  // Up to 12 held assets are all shown. With 20, the first 8 are shown and the button offers 12
  // more.
  const besideCount = useFirstRows(beside.length);
  // The smaller of this count and `besideCount` is drawn. The button compares with `besideCount`,
  // so it doesn't offer rows that are merely still to be drawn.
  const drawnCount = useGrowingCount(besideCount, LONG_LIST);
  return (
    <GroupedList inset={60}>
      {rows.slice(0, count).map((row) => (
        <WalletListRow
          key={row.key}
          row={row}
          accounts={accounts}
          isInLongList={rows.length > LONG_LIST}
          onPress={onPress}
          onLongPress={onLongPress}
        />
      ))}
      {beside.slice(0, Math.min(besideCount, drawnCount)).map((asset) => (
        <HeldAssetRow
          key={asset.rowKey}
          asset={asset}
          onPress={onPressHeld}
          onLongPress={onLongPressHeld}
        />
      ))}
      {besideCount < beside.length && <ShowMoreRow count={beside.length - besideCount} />}
      <AddWalletRow onPress={onAdd} />
    </GroupedList>
  );
});

/** More rows than two screens can show. */
const LONG_LIST = 30;
