/*
 * Lists the payments of an address that have yet to appear in its history. Which ones these are is
 * decided by useUnderWay from the listed items and the awaited chains. Without such payments, the
 * caller's fallback takes the place of the list, so the two don't appear together.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import type { ActivityState } from '../../../wallet/activity/activity.ts';
import { UnderWayRow } from '../coin/UnderWayRow.tsx';
import { useUnderWay } from '../coin/use-under-way.ts';

type Props = {
  readonly address: string;
  readonly activity: Pick<ActivityState, 'items' | 'awaitedChains'>;
  /** Shown if the explorers already list all payments. */
  readonly otherwise?: ReactNode;
};

/** Payments from an EVM address that the explorers don't list yet. */
export function UnderWay({ address, activity, otherwise = null }: Props) {
  const styles = useStyles(makeStyles);
  const underWay = useUnderWay(address, activity.items, activity.awaitedChains);
  // Stands after the hooks, which must run on every render. ActivityList passes no fallback, so
  // there nothing is drawn.
  if (underWay.length === 0) return otherwise;
  return (
    <GroupedList inset={60} style={styles.list}>
      {underWay.map((one) => (
        <Contained key={one.id} name="payment under way" of={one}>
          <UnderWayRow underWay={one} />
        </Contained>
      ))}
    </GroupedList>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ list: { marginBottom: space.md } });
