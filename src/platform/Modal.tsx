import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { type ModalProps, StyleSheet, Modal as ToolkitModal, View } from 'react-native';
import { isMotionReduced } from './animate.ts';
import { addBackHandler } from './back.ts';
import { nameByTitle } from './screen-reader.ts';

type Props = ModalProps & {
  /**
   * The colour of the layer between the modal and the content below. This layer fades, even if the modal
   * slides.
   */
  readonly dimColor?: string;
  /** The part that slides. By default it is the whole content. */
  readonly panel?: RefObject<View | null>;
};

/**
 * React Native's modal with a closing animation, which also runs when the owner unmounts it. The content
 * brings its own background. While the modal is open, it handles the back button first. Screen readers call it
 * by its title, the first heading in it. A modal without a title needs an `accessibilityLabel`.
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
    const dialog = (content.current as unknown as Element | null)?.closest('[aria-modal]');
    return dialog ? nameByTitle(dialog) : undefined;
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
  // Relative to the element's own height, which may change during the animation.
  slide: { transform: 'translateY(100%)' },
  fade: { opacity: 0 },
  none: null,
};
const IN_PLACE: Keyframe = {};
const TIMING = { duration: 250, easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)' };

/**
 * React removes a closed modal from the page at once. For the closing animation, its elements are put back,
 * but can't be used (inert). If the app is hidden, they stay removed, so that the user doesn't see them
 * when he returns.
 */
function showLeaving(parts: readonly Part[]): void {
  const layer = parts[0] && findLayer(parts[0].element);
  if (!layer || document.visibilityState === 'hidden') return;
  // The modal may close while its opening animation is still running.
  const starts = parts.map(({ element }) => {
    const { opacity, transform } = getComputedStyle(element);
    return { opacity, transform };
  });
  const scrolled = [...layer.querySelectorAll('*')]
    .filter(({ scrollTop }) => scrollTop > 0)
    .map((element) => ({ element, scrollTop: element.scrollTop }));

  queueMicrotask(() => {
    layer.inert = true;
    layer.setAttribute('aria-hidden', 'true');
    document.body.append(layer);
    for (const { element, scrollTop } of scrolled) element.scrollTop = scrollTop;
    for (const [at, { element, away }] of parts.entries()) {
      element.animate([starts[at] ?? {}, away], { ...TIMING, fill: 'forwards' });
    }
    const remove = () => {
      layer.remove();
      // A remaining listener would keep the modal's content in memory.
      document.removeEventListener('visibilitychange', remove);
    };
    setTimeout(remove, TIMING.duration);
    document.addEventListener('visibilitychange', remove);
  });
}

/** The element that React Native Web has added at the end of the page for this modal. */
function findLayer(element: HTMLElement): HTMLElement {
  const { parentElement } = element;
  const isTop = !parentElement || parentElement.parentElement === document.body;
  return isTop ? element : findLayer(parentElement);
}

const styles = StyleSheet.create({ content: { flex: 1 } });

let watch = new AbortController();

/**
 * Ignores stray taps until the next real press or key. When a modal opens under a finger, lifting the
 * finger counts as a press on the modal; when a first tap closes a modal, a second one hits the content
 * below. If only a part of the page has changed, taps outside it still work.
 */
export function ignoreStrayTaps(changed: Element = document.documentElement): void {
  watch.abort();
  watch = new AbortController();
  const options = { capture: true, signal: watch.signal };
  // A weak reference: the next press may be far away, and the element with its texts would stay in memory
  // until then.
  const part = new WeakRef(changed);
  let isNewPress = false;
  const check = (event: MouseEvent) => {
    // Clicks by keyboard or screen reader come without a pointer and have the detail 0.
    if (event.detail === 0) return;
    const isOutside = event.target instanceof Node && !part.deref()?.contains(event.target);
    if (isOutside || (isNewPress && event.detail === 1)) return watch.abort();
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('input', () => watch.abort(), options);
  window.addEventListener('pointerdown', () => (isNewPress = true), options);
  // A stray mousedown would also move the focus.
  window.addEventListener('mousedown', check, options);
  window.addEventListener('click', check, options);
}
