import { createStore } from '../core/store.ts';

/** "inactive" is the moment in which the system shows something of its own over the app. */
export type AppState = 'active' | 'background' | 'inactive';

/** Who stays away for longer has left. */
export const ERRAND_MS = 120_000;
/** The system may give its answer a moment before it shows the app again. */
const RETURN_MS = 2000;

const hasPage = typeof document !== 'undefined';
let errandTimer: ReturnType<typeof setTimeout> | undefined;

const fromPage = (): AppState =>
  hasPage && document.visibilityState === 'hidden' ? 'background' : 'active';

const state = createStore<AppState>(fromPage());

export const getAppState = state.get;
export const subscribeAppState = state.subscribe;

/** A window that merely loses the focus stays active: only the page's visibility counts. */
if (hasPage) document.addEventListener('visibilitychange', () => state.set(fromPage()));

/** True while the user is expected back. A sleeping phone may hold on to that for too long. */
export const isOnErrand = (): boolean => errandTimer !== undefined;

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
    if (fromPage() === 'active') return;
    // He has left after all: whoever waited for him hears of it anew.
    state.set('inactive');
    state.set('background');
  }, limitMs);
}

/** For the layer's own system screens, and for tests. */
export function reportAppState(next: AppState): void {
  state.set(next);
}
