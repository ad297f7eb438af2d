import { createStore } from '../core/store.ts';
import type { Route } from './route.ts';

export type TabKey = 'wallet' | 'discover' | 'chat' | 'people' | 'profile';

export type Place = {
  readonly tab: TabKey;
  /** The last one is on top; without any the tab's own screen shows. */
  readonly stack: readonly Route[];
  /** Stands over the screens, and is there again after a lock. */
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
    /** Leads back to a screen of this kind that the user came by; without one, the route takes the top one's place. */
    returnTo(route: Route): void {
      const { stack } = place.get();
      const at = stack.findLastIndex(({ kind }) => kind === route.kind);
      setStack(at < 0 ? [...stack.slice(0, -1), route] : stack.slice(0, at + 1));
    },
    /** Selecting the active tab leads back to its own screen. */
    selectTab: (tab: TabKey) => change({ tab, stack: [] }),
    clearStack: () => setStack([]),
    /** Web apps show what belongs to the user who is signed in. */
    closeFrames(): void {
      const { stack } = place.get();
      const rest = stack.filter(({ kind }) => kind !== 'frame');
      if (rest.length < stack.length) setStack(rest);
    },
    showOverlay: (overlay: Place['overlay']) => change({ overlay }),
    /** The hardware back button; false leaves the app. */
    goBack(): boolean {
      const { tab, stack } = place.get();
      if (stack.length > 0) setStack(stack.slice(0, -1));
      else if (tab !== 'wallet') change({ tab: 'wallet' });
      else return false;
      return true;
    },
  };
}
