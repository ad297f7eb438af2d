/*
 * Wraps a scroll view so that dragging its content down from the top draws a disc over it, and
 * letting go far enough down starts a refresh. The touch and mouse listeners are attached to the
 * scroll view's DOM node once, after mounting, and share one start point and one pull distance.
 * During a drag, that distance goes straight to the disc's style without a render, while the
 * spinning follows the owner's `refreshing` prop. Because the listeners outlive the render that
 * added them, they read the current props through a ref.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { drawPull, PULL_TRIGGER_PX, RefreshDisc, type RefreshDiscProps } from './RefreshDisc.tsx';

/**
 * The disc moves half as far as the finger, so it stops here after 192 px of dragging.
 */
const MAX_PULL_PX = 96;
/** A resting finger moves by up to this much. */
const SLOP_PX = 8;

type Position = { readonly clientX: number; readonly clientY: number };

type Props = ScrollViewProps &
  Omit<RefreshDiscProps, 'ref'> & {
    readonly refreshing: boolean;
    readonly refreshingLabel: string;
    /** If absent, pulling does nothing. */
    readonly onRefresh: (() => void) | undefined;
    readonly children?: ReactNode;
    readonly ref?: Ref<ScrollView>;
  };

/** A scroll view with pull-to-refresh, by finger or mouse. */
export function RefreshScrollView({
  refreshing,
  refreshingLabel,
  onRefresh,
  tintColor,
  discColor,
  ref,
  children,
  ...rest
}: Props) {
  const scroll = useRef<ScrollView>(null);
  const disc = useRef<View>(null);
  const state = useRef({ refreshing, onRefresh });
  state.current = { refreshing, onRefresh };
  useImperativeHandle(ref, () => scroll.current as ScrollView, []);

  useEffect(() => {
    const node = scroll.current?.getScrollableNode() as unknown as HTMLElement | undefined;
    if (!node) return;
    return followPull(
      node,
      (px) => drawPull(disc.current, px),
      () => state.current.onRefresh !== undefined,
      () => {
        // A pull during a running refresh still moves the disc, but doesn't start a second
        // refresh.
        if (!state.current.refreshing) state.current.onRefresh?.();
      },
    );
  }, []);

  return (
    <View style={styles.frame}>
      <ScrollView ref={scroll} {...rest}>
        {children}
      </ScrollView>
      <RefreshDisc
        ref={disc}
        refreshing={refreshing}
        refreshingLabel={refreshingLabel}
        tintColor={tintColor}
        discColor={discColor}
      />
    </View>
  );
}

/**
 * Turns drags on the node into calls of `showPull` and, after a long enough pull, `onRelease`. The
 * returned function removes the listeners. `start` is null whenever no pull is possible, which
 * makes `move` do nothing until the next press.
 */
function followPull(
  node: HTMLElement,
  showPull: (px: number) => void,
  canPull: () => boolean,
  onRelease: () => void,
): () => void {
  let start: { readonly x: number; readonly y: number } | null = null;
  let pull = 0;

  const draw = (next: number) => {
    pull = next;
    showPull(pull);
  };
  const begin = (target: EventTarget | null, { clientX: x, clientY: y }: Position) => {
    start = canPull() && isAtTop(target as Element | null, node) ? { x, y } : null;
  };
  const move = ({ clientX, clientY }: Position) => {
    if (!start) return;
    const down = clientY - start.y;
    // Back within the slop the pull is 0 again, so the next larger movement decides anew. Moving
    // 30 px sideways and 20 down ends the attempt; 20 sideways and 30 down draws 15.
    const isSlight = Math.hypot(clientX - start.x, down) < SLOP_PX;
    // The first movement decides: a sideways or upward swipe is no pull.
    if (pull === 0 && !isSlight && down < Math.abs(clientX - start.x)) start = null;
    else draw(isSlight ? 0 : Math.min(MAX_PULL_PX, Math.max(0, down / 2)));
  };
  const cancel = () => {
    start = null;
    draw(0);
  };
  const release = () => {
    // Read before `cancel` resets the pull. A refresh needs 64 px, which is 128 px of finger
    // movement.
    const isFar = pull >= PULL_TRIGGER_PX;
    cancel();
    if (isFar) onRelease();
  };

  /** Selecting text with a mouse is no pull, and a mouse that has pulled doesn't click. */
  const moveMouse = (event: MouseEvent) => {
    if (event.buttons !== 1 || getSelection()?.type === 'Range') cancel();
    else move(event);
  };
  const releaseMouse = () => {
    // Has to come before `release`, which sets the pull to 0.
    if (pull > 0) {
      const swallow = (event: Event) => event.stopPropagation();
      node.addEventListener('click', swallow, { capture: true, once: true });
      // The click follows mouseup directly. If none comes, the timer removes the listener, so that
      // it can't swallow a later click.
      setTimeout(() => node.removeEventListener('click', swallow, true));
    }
    release();
  };

  const listeners = {
    touchstart: ({ target, touches }: TouchEvent) => {
      const [first, second] = touches;
      // A second finger, as in a pinch, ends the pull.
      if (first && !second) begin(target, first);
      else cancel();
    },
    touchmove: ({ touches: [first] }: TouchEvent) => first && move(first),
    touchend: release,
    touchcancel: cancel,
    mousedown: (event: MouseEvent) => begin(event.target, event),
    mousemove: moveMouse,
    mouseup: releaseMouse,
    mouseleave: cancel,
  };
  const all = Object.entries(listeners) as [string, EventListener][];
  // Passive listeners, so that the browser can scroll without waiting for them.
  for (const [name, listener] of all) node.addEventListener(name, listener, { passive: true });
  return () => {
    for (const [name, listener] of all) node.removeEventListener(name, listener);
  };
}

/** False while a list inside the scroll view can still scroll up itself. */
function isAtTop(target: Element | null, scroll: Element): boolean {
  // Climbs from the touched element to the scroll view; one scrolled element on the way is enough
  // to prevent a pull.
  for (let element = target; element; element = element.parentElement) {
    if (element.scrollTop > 0) return false;
    if (element === scroll) return true;
  }
  return false;
}

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' } });
