/** A finger that has moved further doesn't press. */
const SLOP_PX = 10;

type Press = { readonly element: Element | null; readonly x: number; readonly y: number };

/** Where the pointer went down; null once that press is over. */
let press: Press | null = null;

/** The toolkit gives this attribute to all that can be pressed. */
const findPressable = ({ target }: Event): Element | null =>
  target instanceof Element ? target.closest('[tabindex]') : null;

function begin(event: PointerEvent): void {
  if (!event.isPrimary) return;
  press = { element: findPressable(event), x: event.clientX, y: event.clientY };
}

/**
 * On a phone a press counts for the row on which it began. The browser takes what lies under the finger at its end:
 * another row, if the list has moved in between.
 */
function redirect(event: MouseEvent): void {
  const began = press;
  press = null;
  // Keys and screen readers click without a pointer, and count no clicks.
  if (!began || event.detail === 0 || began.element === findPressable(event)) return;
  if (Math.hypot(event.clientX - began.x, event.clientY - began.y) > SLOP_PX) return;
  event.preventDefault();
  event.stopPropagation();
  if (began.element?.isConnected) (began.element as HTMLElement).click();
}

// Not on the window: there `ignoreStrayTaps` comes first.
globalThis.document?.addEventListener('pointerdown', begin, { capture: true, passive: true });
globalThis.document?.addEventListener('click', redirect, { capture: true });
