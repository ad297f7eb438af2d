/** When the user last touched the app. */
export const idleState = { lastTouch: Date.now() };

export function pokeIdle(): void {
  idleState.lastTouch = Date.now();
}
