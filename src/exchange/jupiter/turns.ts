import { pause } from '../../core/pace.ts';
import { ExchangeError } from '../exchange-error.ts';

/** Without a key the service takes 30 requests a minute. */
const GAP_MS = 2000;
const GLANCE_MS = 100;

let lastAtMs = 0;
let urgent = 0;

/** For what the user has pressed: it goes ahead of estimates. */
export async function takeTurn(): Promise<void> {
  urgent += 1;
  try {
    await waitForGap(() => true);
  } finally {
    urgent -= 1;
  }
}

/** For an estimate; rejects once nobody wants it any more. */
export const takeTurnAfterOthers = (isWanted: () => boolean): Promise<void> =>
  waitForGap(() => {
    if (!isWanted()) throw new ExchangeError('no longer wanted');
    return urgent === 0;
  });

async function waitForGap(mayGo: () => boolean): Promise<void> {
  for (;;) {
    const now = Date.now();
    // A clock that was set back holds nobody up.
    const isFree = now < lastAtMs || now - lastAtMs >= GAP_MS;
    if (mayGo() && isFree) {
      lastAtMs = now;
      return;
    }
    await pause(GLANCE_MS);
  }
}
