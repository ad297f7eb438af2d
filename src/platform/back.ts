/** Answers true when it used the press. */
export type BackHandler = () => boolean;

/** So many presses can follow each other without a touch in between. */
const STEPS = 12;

const handlers: BackHandler[] = [];
/** How many of the steps laid up in the browser's history lie below the current one. */
let step = 0;

/** The hardware back button: the newest handler is asked first, and one press does one thing. */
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
 * The browser's back button goes one step back in the history, so there must be steps to take. Browsers
 * jump over those that a page adds by itself: they count only when the user has touched it since the
 * last press.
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
    // A link has come in by the address bar and brought a step of its own.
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
  // A reload keeps the steps.
  step = readStep(window.history.state) ?? 0;
  window.history.replaceState({ backStep: step }, '');
  window.addEventListener('popstate', handlePopState);
  window.addEventListener('pointerup', layUpSteps, true);
  window.addEventListener('web-view-activity', layUpSteps);
  // In the capture phase, ahead of the toolkit's own handling of Escape in modals.
  window.addEventListener('keydown', handleKey, true);
}
