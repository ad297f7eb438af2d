import { createStore } from '../core/store.ts';
import type { Route } from './route.ts';

export type TabKey = 'wallet' | 'discover' | 'chat' | 'people' | 'profile';

export type Place = {
  readonly tab: TabKey;
  /** The last route is on top. If the stack is empty, the tab's own screen shows. */
  readonly stack: readonly Route[];
  /** Lies over the screens, and shows again after a lock. */
  readonly overlay: 'add-coin' | 'search' | 'notifications' | null;
};

export type Navigation = ReturnType<typeof createNavigation>;

export function createNavigation() {
  const place = createStore<Place>({ tab: 'wallet', stack: [], overlay: null });
  const change = (next: Partial<Place>) => place.set({ ...place.get(), ...next });
  const setStack = (stack: readonly Route[]) => change({ stack });

  return {
    get: place.get,
    subscribe: place.subscribe,
    push: (route: Route) => setStack([...place.get().stack, route]),
    pop: () => setStack(place.get().stack.slice(0, -1)),
    /** Goes back to the nearest screen of this kind. If there is none, the route replaces the top screen. */
    returnTo(route: Route): void {
      const { stack } = place.get();
      const at = stack.findLastIndex(({ kind }) => kind === route.kind);
      setStack(at < 0 ? [...stack.slice(0, -1), route] : stack.slice(0, at + 1));
    },
    /** Closes all screens above the tab's own screen, even if the tab is already active. */
    selectTab: (tab: TabKey) => change({ tab, stack: [] }),
    clearStack: () => setStack([]),
    /** Closes web apps, as they show data of the user who was signed in. */
    closeFrames(): void {
      const { stack } = place.get();
      const rest = stack.filter(({ kind }) => kind !== 'frame');
      if (rest.length < stack.length) setStack(rest);
    },
    showOverlay: (overlay: Place['overlay']) => change({ overlay }),
    /** For the hardware back button. False means that the app should be left. */
    goBack(): boolean {
      const { tab, stack } = place.get();
      if (stack.length > 0) setStack(stack.slice(0, -1));
      else if (tab !== 'wallet') change({ tab: 'wallet' });
      else return false;
      return true;
    },
  };
}
