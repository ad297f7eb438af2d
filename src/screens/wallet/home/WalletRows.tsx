import { memo, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SkeletonRow } from '../../../ui/components/SkeletonRow.tsx';
import { MOTION, play } from '../../../ui/motion.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { AddWalletRow } from './AddWalletRow.tsx';
import { useBalanceState } from './RowBalance.tsx';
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
  return (
    <View ref={useSettling(hasSkeletons)}>
      <GroupedList inset={60}>
        {hasSkeletons && SKELETON_WIDTHS.map((width) => <SkeletonRow key={width} width={width} />)}
        {chunk(rows).map((part) => (
          <View key={part[0]?.key} style={[SKIPPED_UNSEEN, { containIntrinsicSize: `auto ${part.length * ROW_HEIGHT}px` } as object]}>
            {part.map((row) => (
              <WalletListRow
                key={row.key}
                row={row}
                accounts={accounts}
                onPress={onPress}
                onLongPress={onLongPress}
              />
            ))}
          </View>
        ))}
        <AddWalletRow onPress={onAdd} />
      </GroupedList>
    </View>
  );
});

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

const SKELETON_WIDTHS = [92, 110, 80];
/** With the line above it. */
const ROW_HEIGHT = 61;

const SKIPPED_UNSEEN: object = { contentVisibility: 'auto' };
const CHUNK = Number(new URLSearchParams(location.search).get('chunk') ?? 10);
const chunk = (rows: readonly WalletRow[]) => Array.from({ length: Math.ceil(rows.length / CHUNK) }, (_, at) => rows.slice(at * CHUNK, (at + 1) * CHUNK));
