/** A finger that has moved further than this doesn't press. */
const SLOP_PX = 10;

type Press = { readonly element: Element | null; readonly x: number; readonly y: number };

/** Where the current press has begun; null after its end. */
let press: Press | null = null;

/** React Native Web gives every pressable element this attribute. */
const findPressable = ({ target }: Event): Element | null =>
  target instanceof Element ? target.closest('[tabindex]') : null;

function begin(event: PointerEvent): void {
  if (!event.isPrimary) return;
  press = { element: findPressable(event), x: event.clientX, y: event.clientY };
}

/**
 * Sends a press to the row on which it has begun, as phones do. A browser sends the click to whatever lies
 * under the finger at the end, which is another row if the list has moved meanwhile.
 */
function redirect(event: MouseEvent): void {
  const began = press;
  press = null;
  // Clicks by keyboard or screen reader come without a pointer and have the detail 0.
  if (!began?.element || event.detail === 0) return;
  // A browser also gives a button the touches that land just beside it.
  if (began.element.contains(findPressable(event))) return;
  if (Math.hypot(event.clientX - began.x, event.clientY - began.y) > SLOP_PX) return;
  event.preventDefault();
  event.stopPropagation();
  if (began.element.isConnected) (began.element as HTMLElement).click();
}

// On the document, so that `ignoreStrayTaps`, which listens on the window, comes first.
globalThis.document?.addEventListener('pointerdown', begin, { capture: true, passive: true });
globalThis.document?.addEventListener('click', redirect, { capture: true });
