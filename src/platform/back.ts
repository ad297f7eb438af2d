/** Returns true if it has handled the press. */
export type BackHandler = () => boolean;

/** The number of back presses that work in a row without a touch in between. */
const STEPS = 12;

const handlers: BackHandler[] = [];
/** The position of the current entry among those that this file has added to the browser's history. */
let step = 0;

/**
 * Handles the hardware back button. The newest handler is asked first, and the first one that returns true
 * ends the press.
 */
export function addBackHandler(handler: BackHandler): () => void {
  handlers.push(handler);
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
  };
}

export function pressBack(): boolean {
  return [...handlers].reverse().some((handler) => handler());
}

/**
 * Adds entries to the browser's history, so that its back button has somewhere to go. Browsers skip entries
 * that a page has added by itself, unless the user has touched the page since the last press. So they are
 * added again after each touch.
 */
function layUpSteps(): void {
  while (step < STEPS) {
    step += 1;
    window.history.pushState({ backStep: step }, '');
  }
}

function handlePopState(event: PopStateEvent): void {
  const next = readStep(event.state);
  if (next === null) {
    // The user has opened a link in the address bar, which added an entry.
    step += 1;
    window.history.replaceState({ backStep: step }, '');
    return;
  }
  const isBack = next < step;
  step = next;
  if (isBack && !pressBack()) window.history.go(-step - 1);
}

function handleKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape') {
    layUpSteps();
    return;
  }
  if (event.repeat || event.isComposing || !pressBack()) return;
  event.preventDefault();
  event.stopPropagation();
}

function readStep(state: unknown): number | null {
  const { backStep } = (state ?? {}) as { readonly backStep?: unknown };
  return typeof backStep === 'number' ? backStep : null;
}

if (typeof window !== 'undefined') {
  // The history entries survive a reload.
  step = readStep(window.history.state) ?? 0;
  window.history.replaceState({ backStep: step }, '');
  window.addEventListener('popstate', handlePopState);
  window.addEventListener('pointerup', layUpSteps, true);
  window.addEventListener('web-view-activity', layUpSteps);
  // The capture phase comes before React Native Web's own handling of Escape in modals.
  window.addEventListener('keydown', handleKey, true);
}
