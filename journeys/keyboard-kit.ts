import type { OnPhone } from './steps.ts';

/** A script for `initScript`: simulates an on-screen keyboard that covers the lower part of the page. */
export const KEYBOARD = `{
  let covered = 0;
  const view = new EventTarget();
  const height = { get: () => innerHeight - covered };
  Object.defineProperties(view, { height, scale: { value: 1 }, offsetTop: { value: 0 } });
  Object.defineProperty(window, 'visualViewport', { value: view });
  window.showKeyboard = (height) => {
    covered = height;
    view.dispatchEvent(new Event('resize'));
  };
}`;

export const showKeyboard = ({ page }: OnPhone, heightPx: number): Promise<void> =>
  page.evaluate(`showKeyboard(${heightPx})`);
