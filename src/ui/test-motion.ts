import type { Window } from 'happy-dom';

/** Turns animations on in a component test. By default, tests run with reduced motion. */
export function showMotion(): void {
  const { happyDOM } = window as unknown as Window;
  happyDOM.settings.device.prefersReducedMotion = 'no-preference';
}
