import type { Measured } from './balances-page/main.tsx';
import { report } from './kit.ts';
import { withPage } from './page.ts';

/** Two pictures in a row were late: the eye sees a list stop. */
const LATE_MS = 34;

await withPage('balances-page', async (page) => {
  await page.waitForFunction(() => 'measure' in window);
  const { assets, seconds, frames }: Measured = await page.evaluate('measure()');
  const late = frames.filter((ms) => ms > LATE_MS).length;
  report(`reading ${assets} balances`, Math.round(seconds), 60, 's');
  report(`late pictures of ${frames.length} meanwhile`, late, Math.ceil(frames.length / 100), '');
});
