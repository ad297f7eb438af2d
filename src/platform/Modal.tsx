import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { type ModalProps, StyleSheet, Modal as ToolkitModal, View } from 'react-native';
import { isMotionReduced } from './animate.ts';
import { addBackHandler } from './back.ts';

type Props = ModalProps & {
  /** Dims what lies below. It fades in its place, whatever way the content takes. */
  readonly dimColor?: string;
  /** What slides; all of the content unless given. */
  readonly panel?: RefObject<View | null>;
};

/**
 * The toolkit's modal, which goes as it came, also when its owner just drops it. What it shows brings
 * its own background. While it is open it is the newest handler of the back button.
 */
export const Modal = ({ visible = true, ...modal }: Props) =>
  visible ? <OpenModal {...modal} /> : null;

function OpenModal({
  animationType = 'none',
  dimColor,
  panel,
  onRequestClose,
  children,
  ...rest
}: Props) {
  const close = useRef(onRequestClose);
  close.current = onRequestClose;
  const dim = useRef<View>(null);
  const content = useRef<View>(null);

  useEffect(() => {
    ignoreStrayTaps();
    const removeHandler = addBackHandler(() => {
      close.current?.(undefined as never);
      return true;
    });
    return () => {
      ignoreStrayTaps();
      removeHandler();
    };
  }, []);

  useLayoutEffect(() => {
    const parts = [
      { view: dim.current, away: AWAY.fade },
      { view: panel?.current ?? content.current, away: AWAY[animationType] },
    ].flatMap(({ view, away }): Part[] =>
      view && away ? [{ element: view as unknown as HTMLElement, away }] : [],
    );
    if (isMotionReduced() || !parts[0]?.element.animate) return;
    for (const { element, away } of parts) element.animate([away, IN_PLACE], TIMING);
    return () => showLeaving(parts);
  }, [animationType, panel]);

  return (
    <ToolkitModal {...rest} transparent>
      {dimColor && (
        <View ref={dim} style={[StyleSheet.absoluteFill, { backgroundColor: dimColor }]} />
      )}
      <View ref={content} style={styles.content}>
        {children}
      </View>
    </ToolkitModal>
  );
}

type Part = { readonly element: HTMLElement; readonly away: Keyframe };

const AWAY: Readonly<Record<NonNullable<ModalProps['animationType']>, Keyframe | null>> = {
  // Of its own height, whatever that becomes on the way.
  slide: { transform: 'translateY(100%)' },
  fade: { opacity: 0 },
  none: null,
};
const IN_PLACE: Keyframe = {};
const TIMING = { duration: 250, easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)' };

/**
 * React takes a closed modal off the page at once. Its elements come back, as a mere picture, for the
 * time that they need to go. What is hidden with the whole app must not show again.
 */
function showLeaving(parts: readonly Part[]): void {
  const layer = parts[0] && findLayer(parts[0].element);
  if (!layer || document.visibilityState === 'hidden') return;
  // It may close while it still opens.
  const starts = parts.map(({ element }) => {
    const { opacity, transform } = getComputedStyle(element);
    return { opacity, transform };
  });
  const scrolled = [...layer.querySelectorAll('*')]
    .filter(({ scrollTop }) => scrollTop > 0)
    .map((element) => ({ element, scrollTop: element.scrollTop }));

  queueMicrotask(() => {
    layer.inert = true;
    layer.ariaHidden = 'true';
    document.body.append(layer);
    for (const { element, scrollTop } of scrolled) element.scrollTop = scrollTop;
    for (const [at, { element, away }] of parts.entries()) {
      element.animate([starts[at] ?? {}, away], { ...TIMING, fill: 'forwards' });
    }
    const remove = () => {
      layer.remove();
      // It would hold what the modal showed for as long as the app is looked at.
      document.removeEventListener('visibilitychange', remove);
    };
    setTimeout(remove, TIMING.duration);
    document.addEventListener('visibilitychange', remove);
  });
}

/** What the toolkit has put into an element of its own at the end of the page. */
function findLayer(element: HTMLElement): HTMLElement {
  const { parentElement } = element;
  const isTop = !parentElement || parentElement.parentElement === document.body;
  return isTop ? element : findLayer(parentElement);
}

const styles = StyleSheet.create({ content: { flex: 1 } });

let watch = new AbortController();

/**
 * Until the next real press or text. A finger that held something until the modal opened lifts over
 * the modal, and the second tap of a double tap that closed it meets what lies beneath: the browser
 * takes both for presses. What has changed may be a part of the page: the rest goes on.
 */
export function ignoreStrayTaps(changed: Element = document.documentElement): void {
  watch.abort();
  watch = new AbortController();
  const options = { capture: true, signal: watch.signal };
  // The next press may be long in coming, and what has changed be gone by then, with the words it showed.
  const part = new WeakRef(changed);
  let isNewPress = false;
  const check = (event: MouseEvent) => {
    // Keys and screen readers click without a pointer, and count no clicks.
    if (event.detail === 0) return;
    const isOutside = event.target instanceof Node && !part.deref()?.contains(event.target);
    if (isOutside || (isNewPress && event.detail === 1)) return watch.abort();
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('input', () => watch.abort(), options);
  window.addEventListener('pointerdown', () => (isNewPress = true), options);
  // A stray one would move the focus.
  window.addEventListener('mousedown', check, options);
  window.addEventListener('click', check, options);
}
