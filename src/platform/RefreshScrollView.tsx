import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import {
  ActivityIndicator,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';

const TRIGGER_PX = 64;
const MAX_PULL_PX = 96;

type Props = ScrollViewProps & {
  readonly refreshing: boolean;
  readonly onRefresh: () => void;
  readonly tintColor?: string;
  readonly children?: ReactNode;
  readonly ref?: Ref<ScrollView>;
};

/** A scroll view that refreshes when it is pulled down at its top, by finger or by mouse. */
export function RefreshScrollView({
  refreshing,
  onRefresh,
  tintColor,
  ref,
  children,
  ...rest
}: Props) {
  const scroll = useRef<ScrollView>(null);
  const spinner = useRef<View>(null);
  const state = useRef({ refreshing, onRefresh });
  state.current = { refreshing, onRefresh };
  useImperativeHandle(ref, () => scroll.current as ScrollView);

  useEffect(() => {
    const node = scroll.current?.getScrollableNode() as unknown as HTMLElement | undefined;
    const indicator = spinner.current as unknown as HTMLElement | null;
    if (!node || !indicator) return;
    return followPull(node, indicator, () => {
      if (!state.current.refreshing) state.current.onRefresh();
    });
  }, []);

  return (
    <View style={styles.frame}>
      <ScrollView ref={scroll} {...rest}>
        {children}
      </ScrollView>
      <View
        ref={spinner}
        pointerEvents="none"
        style={[styles.spinner, refreshing ? styles.shown : styles.hidden]}
      >
        <ActivityIndicator color={tintColor} />
      </View>
    </View>
  );
}

/** Draws the pull straight into the indicator's style: a finger moves faster than React renders. */
function followPull(node: HTMLElement, indicator: HTMLElement, onRelease: () => void): () => void {
  let startY: number | null = null;
  let pull = 0;

  const begin = (y: number) => {
    startY = node.scrollTop <= 0 ? y : null;
  };
  const move = (y: number): boolean => {
    if (startY === null) return false;
    pull = Math.min(MAX_PULL_PX, Math.max(0, (y - startY) / 2));
    if (node.scrollTop > 0) pull = 0;
    indicator.style.opacity = pull > 0 ? String(Math.min(1, pull / TRIGGER_PX)) : '';
    indicator.style.transform = pull > 0 ? `translateY(${pull}px)` : '';
    return pull > 4;
  };
  const end = () => {
    const isFar = pull >= TRIGGER_PX;
    startY = null;
    pull = 0;
    indicator.style.opacity = '';
    indicator.style.transform = '';
    if (isFar) onRelease();
  };

  const listeners: [string, (event: never) => void][] = [
    ['touchstart', (event: TouchEvent) => begin(event.touches[0]?.clientY ?? 0)],
    [
      'touchmove',
      (event: TouchEvent) => {
        if (move(event.touches[0]?.clientY ?? 0) && event.cancelable) event.preventDefault();
      },
    ],
    ['touchend', end],
    ['touchcancel', end],
    ['mousedown', (event: MouseEvent) => begin(event.clientY)],
    ['mousemove', (event: MouseEvent) => void (event.buttons === 1 && move(event.clientY))],
    ['mouseup', end],
    ['mouseleave', end],
  ];
  for (const [name, listener] of listeners) {
    node.addEventListener(name, listener as EventListener, { passive: false });
  }
  return () => {
    for (const [name, listener] of listeners) {
      node.removeEventListener(name, listener as EventListener);
    }
  };
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    paddingTop: 12,
  },
  shown: { opacity: 1 },
  hidden: { opacity: 0 },
});
