import { createStore, type Store } from './store.ts';

/**
 * Keeps a screen's state for as long as its route exists. The shell unmounts a screen while another one
 * covers it; this state lets the user find the screen unchanged on the way back.
 */
export function createRouteStates<State>(start: State): (route: object) => Store<State> {
  const states = new WeakMap<object, Store<State>>();
  return (route) => {
    const state = states.get(route) ?? createStore(start);
    states.set(route, state);
    return state;
  };
}
