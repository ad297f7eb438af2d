import { createStore } from '../core/store.ts';

/** "inactive" is the moment in which the system shows something of its own over the app. */
export type AppState = 'active' | 'background' | 'inactive';

/** Who stays away for longer has left. */
const ERRAND_MS = 120_000;
/** The system may give its answer a moment before it shows the app again. */
const RETURN_MS = 2000;

const hasPage = typeof document !== 'undefined';
/** Runs while the user is expected back. */
let errandTimer: ReturnType<typeof setTimeout> | undefined;

function fromPage(): AppState {
  if (!hasPage || document.visibilityState !== 'hidden') return 'active';
  return errandTimer ? 'inactive' : 'background';
}

const state = createStore<AppState>(fromPage());

export const getAppState = state.get;
export const subscribeAppState = state.subscribe;

/** A window that merely loses the focus stays active: only the page's visibility counts. */
const followPage = () => state.set(fromPage());
if (hasPage) document.addEventListener('visibilitychange', followPage);

/**
 * The app sends the user to the system, as for a photo. That may hide the app, but he hasn't left it: a
 * wallet that locks at once would be locked when he comes back with the photo.
 */
export async function onErrand<T>(errand: Promise<T>): Promise<T> {
  expectBack(ERRAND_MS);
  try {
    return await errand;
  } finally {
    expectBack(RETURN_MS);
  }
}

function expectBack(limitMs: number): void {
  clearTimeout(errandTimer);
  errandTimer = setTimeout(() => {
    errandTimer = undefined;
    followPage();
  }, limitMs);
}

/** For the layer's own system screens, and for tests. */
export function reportAppState(next: AppState): void {
  state.set(next);
}
