import { StyleSheet } from 'react-native';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { useLongList } from '../coin/use-scroll-place.ts';
import { ActivityRow } from './ActivityRow.tsx';

type Props = {
  readonly route: object;
  readonly items: readonly ActivityItem[];
  readonly onOpen: (item: ActivityItem) => void;
  readonly refreshing: boolean;
  readonly onRefresh: () => void;
};

export function ActivityList({ route, items, onOpen, refreshing, onRefresh }: Props) {
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { count, scrolling } = useLongList(route, LOWEST_ROW_PX);
  return (
    <RefreshScrollView
      {...scrolling}
      refreshing={refreshing}
      onRefresh={onRefresh}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      <GroupedList inset={60}>
        {items.slice(0, count).map((item) => (
          <ActivityRow key={item.hash} r={item} onOpen={onOpen} />
        ))}
      </GroupedList>
    </RefreshScrollView>
  );
}

const LOWEST_ROW_PX = 74;

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ content: { paddingBottom: space.xl } });
