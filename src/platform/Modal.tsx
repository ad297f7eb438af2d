import { useEffect, useRef } from 'react';
import { type ModalProps, Modal as ToolkitModal } from 'react-native';
import { addBackHandler } from './back.ts';

/** The toolkit's modal; while it is open it is the newest handler of the back button. */
export function Modal({ visible = true, onRequestClose, ...rest }: ModalProps) {
  const close = useRef(onRequestClose);
  close.current = onRequestClose;

  useEffect(() => {
    if (!visible) return;
    ignoreStrayTaps();
    const removeHandler = addBackHandler(() => {
      close.current?.(undefined as never);
      return true;
    });
    return () => {
      ignoreStrayTaps();
      removeHandler();
    };
  }, [visible]);

  return <ToolkitModal visible={visible} {...rest} />;
}

let watch = new AbortController();

/**
 * Until the next real press or text. A finger that held something until the modal opened lifts over
 * the modal, and the second tap of a double tap that closed it meets what lies beneath: the browser
 * takes both for presses.
 */
function ignoreStrayTaps(): void {
  watch.abort();
  watch = new AbortController();
  const options = { capture: true, signal: watch.signal };
  let isNewPress = false;
  const check = (event: MouseEvent) => {
    // Keys and screen readers click without a pointer, and count no clicks.
    if (event.detail === 0) return;
    if (isNewPress && event.detail === 1) return watch.abort();
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('input', () => watch.abort(), options);
  window.addEventListener('pointerdown', () => (isNewPress = true), options);
  // A stray one would move the focus.
  window.addEventListener('mousedown', check, options);
  window.addEventListener('click', check, options);
}
