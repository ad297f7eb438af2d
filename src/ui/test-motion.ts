import type { Window } from 'happy-dom';

/** Component tests stand still unless they watch something move. */
export function showMotion(): void {
  const { happyDOM } = window as unknown as Window;
  happyDOM.settings.device.prefersReducedMotion = 'no-preference';
}
