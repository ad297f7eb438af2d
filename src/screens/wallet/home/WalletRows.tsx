import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SkeletonRow } from '../../../ui/components/SkeletonRow.tsx';
import { MOTION, play } from '../../../ui/motion.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { AddWalletRow } from './AddWalletRow.tsx';
import { useBalanceState } from './resting-balances.ts';
import { WalletListRow } from './WalletListRow.tsx';

type Props = {
  readonly rows: readonly WalletRow[];
  readonly accounts: AccountMap;
  readonly onPress: (row: WalletRow) => void;
  readonly onLongPress: (row: WalletRow) => void;
  readonly onAdd: () => void;
};

/** A balance that arrives redraws its own text only, and none of this. */
export const WalletRows = memo(({ rows, accounts, onPress, onLongPress, onAdd }: Props) => {
  const isFirstRead = useBalanceState(
    ({ loading, byId }) => loading && Object.values(byId).every(({ balance }) => balance === null),
  );
  const hasSkeletons = isFirstRead && rows.length > 0;
  const shown = rows.slice(0, useGrowingCount(rows.length));
  return (
    <View ref={useSettling(hasSkeletons)}>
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
    </View>
  );
});

/** What fills the first screens is there at once; the rest of a long list follows bit by bit. */
function useGrowingCount(all: number): number {
  const [count, setCount] = useState(LONG_LIST);
  useEffect(() => {
    if (count >= all) return;
    const timer = setTimeout(() => setCount(count + STEP));
    return () => clearTimeout(timer);
  }, [count, all]);
  return count;
}

/** The rows glide into the place that the skeletons leave. */
function useSettling(hasSkeletons: boolean) {
  const list = useRef<View>(null);
  const hadSkeletons = useRef(hasSkeletons);
  useLayoutEffect(() => {
    if (hadSkeletons.current && !hasSkeletons) {
      const from = { translateY: SKELETON_WIDTHS.length * ROW_HEIGHT };
      const timing = { durationMs: MOTION.DUR.slow, easing: MOTION.EASE_OUT };
      play(list.current, [from, { translateY: 0 }], timing);
    }
    hadSkeletons.current = hasSkeletons;
  }, [hasSkeletons]);
  return list;
}

/** More rows than a screen or two can show. */
const LONG_LIST = 30;
const STEP = 15;

const SKELETON_WIDTHS = [92, 110, 80];
const ROW_HEIGHT = 61;
