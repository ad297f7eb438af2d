import { type ReactNode, useCallback, useEffect, useMemo, useRef } from 'react';
import { PanResponder, type ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { useScrollPlace } from '../../../ui/use-scroll-place.ts';
import { CoinTabs } from './CoinTabs.tsx';
import type { CoinPage } from './coin-page.ts';
import { COIN_PANELS, type PanelProps } from './coin-panels.tsx';
import { ReceivePanel } from './ReceivePanel.tsx';

type Props = Omit<PanelProps, 'onBack' | 'onShowPayment'> & {
  readonly route: object;
  /** The asset's chain was shut down, so that nothing can be done with it. */
  readonly isShutDown: boolean;
  readonly page: CoinPage;
  readonly change: (part: Partial<CoinPage>) => void;
  /** Shown above the tabs. */
  readonly hero: ReactNode;
  /** Shown below the receive panel. */
  readonly activity: ReactNode;
  readonly refreshing: boolean;
  readonly refresh: () => void;
  /** Opens the entry of a payment that was made on this page. */
  readonly onShowPayment: (draft: OutboxDraft) => void;
  /** Absent if there is no other wallet. */
  readonly onPrev: (() => void) | undefined;
  readonly onNext: (() => void) | undefined;
};

/** The body of a coin's page, with its balance and one tab for each action. */
export function CoinActions({
  route,
  isShutDown,
  hero,
  activity,
  refreshing,
  refresh,
  ...panel
}: Props) {
  const { asset, wallet, accounts, page, change, onShowPayment, onPrev, onNext } = panel;
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { pad, ref, onLayout } = useKbPad();
  const { scrolling } = useScrollPlace(route);
  const way = useWayToActivity(page.isAtActivity, scrolling.ref, () =>
    change({ isAtActivity: false }),
  );
  const isReceiving = page.tab === 'receive';
  const { panHandlers } = useSwipe(isReceiving ? { onPrev, onNext } : {});
  return (
    <View ref={ref} onLayout={onLayout} style={styles.fill} {...panHandlers}>
      <RefreshScrollView
        {...scrolling}
        ref={way.scroller}
        refreshing={refreshing}
        refreshingLabel={t('Loading')}
        onRefresh={isReceiving ? refresh : undefined}
        tintColor={gold}
        discColor={bg}
        keyboardShouldPersistTaps="handled"
        style={OWN_SWIPES}
        contentContainerStyle={styles.page}
      >
        <View ref={way.top} style={styles.head}>
          {hero}
          {!isShutDown && (
            <CoinTabs asset={asset} selected={page.tab} onSelect={(tab) => change({ tab })} />
          )}
        </View>
        {page.tab === 'receive' ? (
          <View style={[styles.receive, { paddingBottom: pad + BOTTOM }]}>
            {!isShutDown && <ReceivePanel {...panel} />}
            <View ref={way.activity}>{activity}</View>
          </View>
        ) : (
          // The forms adjust to the keyboard themselves.
          COIN_PANELS[page.tab].draw({
            asset,
            wallet,
            accounts,
            onBack: () => change({ tab: 'receive', isAtActivity: true }),
            onShowPayment,
          })
        )}
      </RefreshScrollView>
    </View>
  );
}

/** Scrolls to the activity if the page was opened for it. */
function useWayToActivity(
  isWanted: boolean,
  attach: (scroller: ScrollView | null) => void,
  done: () => void,
) {
  const scrollView = useRef<ScrollView>(null);
  const top = useRef<View>(null);
  const activity = useRef<View>(null);
  const arrive = useRef(done);
  arrive.current = done;
  const scroller = useCallback(
    (view: ScrollView | null) => {
      scrollView.current = view;
      attach(view);
    },
    [attach],
  );
  useEffect(() => {
    if (!isWanted) return;
    top.current?.measure((_x, _y, _width, _height, _pageX, topY) =>
      activity.current?.measure((_x, _y, _width, _height, _pageX, y) => {
        scrollView.current?.scrollTo({ y: y - topY });
        arrive.current();
      }),
    );
  }, [isWanted]);
  return { scroller, top, activity };
}

/** Disables the browser's own handling of sideways swipes. */
const OWN_SWIPES: object = { touchAction: 'pan-y' };

/** A sideways swipe of at least this length switches to the next wallet. */
const SWIPE_PX = 40;
/** How many times longer than high a movement has to be to count as a sideways swipe. */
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

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    fill: { flex: 1 },
    page: { flexGrow: 1 },
    head: { gap: space.md, padding: space.gutter, paddingTop: space.md },
    receive: { paddingHorizontal: space.gutter },
  });
