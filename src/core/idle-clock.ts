/** When the user last touched the app, for the automatic lock. */
export const idleState = { lastTouch: Date.now() };

export function pokeIdle(): void {
  idleState.lastTouch = Date.now();
}
