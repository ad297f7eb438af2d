import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { drawPull, RefreshDisc, type RefreshDiscProps } from '../RefreshDisc.tsx';
import { type Frame, type FrameEvents, openFrame } from './frame.ts';
import { keepFocusOut } from './keep-focus-out.ts';

export type WebViewHandle = {
  /**
   * Runs a script in the page that is open now and in no later one. False when there is none: while a
   * page is still on its way, and in a page of a foreign host, nothing runs.
   */
  runScript(script: string): boolean;
  canGoBack(): boolean;
  /** One step back in the view's own history, in the page where it is one of the page's. */
  goBack(): void;
  /** Loads the address again, also after a load failure and in place of a dead page. */
  reload(): void;
};

export type WebViewProps = Omit<FrameEvents, 'onPull'> &
  Pick<RefreshDiscProps, 'tintColor' | 'discColor'> & {
    /** Another start address starts the view anew. */
    readonly startUrl: string;
    /** The page loads and runs, but can't be seen, touched or reached by the keyboard. */
    readonly isHidden?: boolean;
    readonly accessibilityLabel?: string;
    readonly style?: StyleProp<ViewStyle>;
    readonly ref?: Ref<WebViewHandle>;
  };

/**
 * A web page inside the app. All web views share the browser's one cookie jar.
 *
 * Scripts of the app run only in pages of the maker's hosts. They run as the body of a function and
 * reach `onMessage` by `postToApp(text)`, which exists for them alone: neither the page's own scripts
 * nor its frames have it. What they want to keep for later scripts they put on `window`.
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

/** In a browser the toolkit's view is its element. */
const toElement = (view: View | null) => view as unknown as HTMLElement;

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
