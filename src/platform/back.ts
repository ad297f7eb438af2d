/** Answers true when it used the press. */
export type BackHandler = () => boolean;

const handlers: BackHandler[] = [];
let isArmed = false;

/** The hardware back button: the newest handler is asked first, and one press does one thing. */
export function addBackHandler(handler: BackHandler): () => void {
  handlers.push(handler);
  armBrowserBack();
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
  };
}

export function pressBack(): boolean {
  return [...handlers].reverse().some((handler) => handler());
}

/** An own entry in the history catches the browser's back button before it leaves the page. */
function armBrowserBack(): void {
  if (isArmed || typeof window === 'undefined') return;
  isArmed = true;
  window.history.pushState({ isBackTrap: true }, '');
}

function handlePopState(event: PopStateEvent): void {
  if (!isArmed || (event.state as { isBackTrap?: boolean } | null)?.isBackTrap) return;
  isArmed = false;
  if (pressBack()) armBrowserBack();
  else window.history.back();
}

function handleKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.repeat || event.isComposing) return;
  if (pressBack()) {
    event.preventDefault();
    event.stopPropagation();
  }
}

if (typeof window !== 'undefined') {
  window.addEventListener('popstate', handlePopState);
  // In the capture phase, ahead of the toolkit's own handling of Escape in modals.
  window.addEventListener('keydown', handleKey, true);
}
