import { createStore, type Store } from './store.ts';

/**
 * A state for each route. The shell removes a screen while another one lies over it: what the user finds
 * again on the way back stands here, and goes with the route.
 */
export function createRouteStates<State>(start: State): (route: object) => Store<State> {
  const states = new WeakMap<object, Store<State>>();
  return (route) => {
    const state = states.get(route) ?? createStore(start);
    states.set(route, state);
    return state;
  };
}
