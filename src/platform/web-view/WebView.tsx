import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { drawPull, RefreshDisc, type RefreshDiscProps } from '../RefreshDisc.tsx';
import { type Frame, type FrameEvents, openFrame } from './frame.ts';
import { keepFocusOut } from './keep-focus-out.ts';

export type WebViewHandle = {
  /**
   * Runs a script in the current page, never in a later one. False if that isn't possible, because the page
   * is still loading or belongs to a foreign host.
   */
  runScript(script: string): boolean;
  canGoBack(): boolean;
  /** Goes one step back in the view's own history. That can be a step within the current page. */
  goBack(): void;
  /** Loads the address again. This also works after a failed load or a crash. */
  reload(): void;
};

export type WebViewProps = Omit<FrameEvents, 'onPull'> &
  Pick<RefreshDiscProps, 'tintColor' | 'discColor'> & {
    /** A changed start address resets the view. */
    readonly startUrl: string;
    /** The page is loaded and runs, but is invisible and can't be touched or focused. */
    readonly isHidden?: boolean;
    readonly accessibilityLabel?: string;
    readonly style?: StyleProp<ViewStyle>;
    readonly ref?: Ref<WebViewHandle>;
  };

/**
 * A web page inside the app. All web views share the browser's cookies.
 *
 * The app's scripts run only in pages of the maker's hosts, each as the body of a function. They send messages
 * to `onMessage` by `postToApp(text)`, which neither the page's own scripts nor its frames can call. Values for
 * later scripts go on `window`.
 */
export function WebView({
  startUrl,
  isHidden = false,
  accessibilityLabel = '',
  style,
  tintColor,
  discColor,
  ref,
  ...events
}: WebViewProps) {
  const container = useRef<View>(null);
  const disc = useRef<View>(null);
  const frame = useRef<Frame>(null);
  const newest = useRef<FrameEvents>(events);
  newest.current = { ...events, onPull: (px) => drawPull(disc.current, px) };

  useEffect(() => {
    const opened = openFrame(toElement(container.current), startUrl, () => newest.current);
    frame.current = opened;
    return () => {
      frame.current = null;
      opened.close();
    };
  }, [startUrl]);

  useEffect(() => {
    const element = toElement(container.current);
    element.inert = isHidden;
    return isHidden ? keepFocusOut(element) : undefined;
  }, [isHidden]);

  useImperativeHandle(
    ref,
    () => ({
      runScript: (script) => frame.current?.runScript(script) ?? false,
      canGoBack: () => frame.current?.canGoBack() ?? false,
      goBack: () => frame.current?.goBack(),
      reload: () => frame.current?.reload(),
    }),
    [],
  );

  return (
    <View
      ref={container}
      accessibilityLabel={accessibilityLabel}
      style={[styles.view, style, isHidden && styles.hidden]}
    >
      {events.hasGestures && <RefreshDisc ref={disc} tintColor={tintColor} discColor={discColor} />}
    </View>
  );
}

/** In a browser, a React Native view is a DOM element. */
const toElement = (view: View | null) => view as unknown as HTMLElement;

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
