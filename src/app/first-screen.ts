import { pause } from '../core/pace.ts';

/** A first screen that never appears must not keep the user's messages from being read. */
const LATEST_MS = 5000;

let resolve: () => void = () => {};
const isThere = new Promise<void>((done) => {
  resolve = done;
});

/** The first screen has everything that it shows. */
export const noteFirstScreen = (): void => resolve();

/** Resolves when large data can be read without delaying the first screen. */
export const whenFirstScreenIsThere = (): Promise<void> =>
  Promise.race([isThere, pause(LATEST_MS)]);
