import { type ReactNode, useMemo, useRef } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { useScrollPlace } from '../../../ui/use-scroll-place.ts';
import { CoinTabs } from './CoinTabs.tsx';
import type { CoinPage } from './coin-page.ts';
import { COIN_PANELS, type PanelProps } from './coin-panels.tsx';
import { ReceivePanel } from './ReceivePanel.tsx';

type Props = Omit<PanelProps, 'onBack'> & {
  readonly route: object;
  readonly page: CoinPage;
  readonly change: (part: Partial<CoinPage>) => void;
  /** Stands above the tabs. */
  readonly hero: ReactNode;
  /** Stands below the receive panel. */
  readonly activity: ReactNode;
  readonly refreshing: boolean;
  readonly refresh: () => void;
  /** Absent where there is nothing to switch to. */
  readonly onPrev: (() => void) | undefined;
  readonly onNext: (() => void) | undefined;
};

/** The body of a coin's page: what the wallet has, and what can be done with it. */
export function CoinActions({ route, hero, activity, refreshing, refresh, ...panel }: Props) {
  const { asset, wallet, accounts, page, change, onPrev, onNext } = panel;
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { pad, ref, onLayout } = useKbPad();
  const { scrolling } = useScrollPlace(route);
  const isReceiving = page.tab === 'receive';
  const { panHandlers } = useSwipe(isReceiving ? { onPrev, onNext } : {});
  return (
    <View ref={ref} onLayout={onLayout} style={styles.fill} {...panHandlers}>
      <RefreshScrollView
        {...scrolling}
        refreshing={refreshing}
        onRefresh={isReceiving ? refresh : undefined}
        tintColor={gold}
        discColor={bg}
        keyboardShouldPersistTaps="handled"
        style={[OWN_SWIPES, !isReceiving && styles.form]}
        contentContainerStyle={styles.page}
      >
        <View style={styles.head}>
          {hero}
          <CoinTabs asset={asset} selected={page.tab} onSelect={(tab) => change({ tab })} />
        </View>
        {page.tab === 'receive' ? (
          <View style={[styles.receive, { paddingBottom: pad + BOTTOM }]}>
            <ReceivePanel {...panel} />
            {activity}
          </View>
        ) : (
          // The forms make room for the keyboard themselves.
          COIN_PANELS[page.tab].draw({
            asset,
            wallet,
            accounts,
            onBack: () => change({ tab: 'receive' }),
          })
        )}
      </RefreshScrollView>
    </View>
  );
}

/** The phone itself would take a swipe to the side for a way back. */
const OWN_SWIPES: object = { touchAction: 'pan-y' };

/** A way to the side of at least this much switches the wallet. */
const SWIPE_PX = 40;
/** How much more to the side than up or down. */
const SIDEWAYS = 2.5;

function useSwipe(actions: Partial<Pick<Props, 'onPrev' | 'onNext'>>) {
  const latest = useRef(actions);
  latest.current = actions;
  return useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, { dx, dy }) =>
          latest.current.onNext !== undefined &&
          Math.abs(dx) > SWIPE_PX &&
          Math.abs(dx) > SIDEWAYS * Math.abs(dy),
        onPanResponderRelease: (_, { dx }) => {
          if (dx <= -SWIPE_PX) latest.current.onNext?.();
          if (dx >= SWIPE_PX) latest.current.onPrev?.();
        },
      }),
    [],
  );
}

const BOTTOM = 24;

const makeStyles = ({ bg, space }: ThemeTokens) =>
  StyleSheet.create({
    fill: { flex: 1 },
    // The forms bring this background: the head stands on the same.
    form: { backgroundColor: bg },
    page: { flexGrow: 1 },
    head: { gap: space.md, padding: space.gutter, paddingTop: space.md },
    receive: { paddingHorizontal: space.gutter },
  });
