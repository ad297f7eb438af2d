import { createStore } from '../core/store.ts';

/** "inactive" means that the system shows something over the app, such as a dialog. */
type AppState = 'active' | 'background' | 'inactive';

/**
 * If the user doesn't return from a system screen, such as the photo picker, within this time, he has left
 * the app.
 */
export const ERRAND_MS = 120_000;
/** A system screen may return its result, such as a photo, shortly before the app is shown again. */
const RETURN_MS = 2000;

const hasPage = typeof document !== 'undefined';
let errandTimer: ReturnType<typeof setTimeout> | undefined;

const fromPage = (): AppState =>
  hasPage && document.visibilityState === 'hidden' ? 'background' : 'active';

const state = createStore<AppState>(fromPage());

export const getAppState = state.get;
export const subscribeAppState = state.subscribe;

/** A window that has only lost the focus stays active. Only the page's visibility counts. */
if (hasPage) document.addEventListener('visibilitychange', () => state.set(fromPage()));

/**
 * True while the user is in a system screen that the app has opened. After a phone has slept, this may be
 * true for too long.
 */
export const isOnErrand = (): boolean => errandTimer !== undefined;

/**
 * Marks a task for which the app sends the user to a system screen, such as the photo picker. It may hide
 * the app, but the user hasn't left: without this, a wallet that locks at once would be locked when he
 * returns.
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
    // The user has left after all, so the listeners are told again.
    state.set('inactive');
    state.set('background');
  }, limitMs);
}

/** Sets the state for system screens that this layer simulates, and for tests. */
export function reportAppState(next: AppState): void {
  state.set(next);
}
