import { createStore } from '../core/store.ts';

/** "inactive" is the moment in which the system shows something of its own over the app. */
export type AppState = 'active' | 'background' | 'inactive';

const hasPage = typeof document !== 'undefined';
const fromPage = (): AppState =>
  hasPage && document.visibilityState === 'hidden' ? 'background' : 'active';

const state = createStore<AppState>(fromPage());

export const getAppState = state.get;
export const subscribeAppState = state.subscribe;

/** A window that merely loses the focus stays active: only the page's visibility counts. */
if (hasPage) document.addEventListener('visibilitychange', () => state.set(fromPage()));

/** For the layer's own system screens, and for tests. */
export function reportAppState(next: AppState): void {
  state.set(next);
}
