import type { CDPSession, Page } from 'playwright-core';
import { report } from './kit.ts';
import { withPage } from './page.ts';

/** Two pictures in a row were late: the eye sees a list stop. */
const LATE_MS = 34;
const SCROLL_PX = 3000;

await withPage('home-page', async (page) => {
  const phone = await page.context().newCDPSession(page);
  await page.waitForFunction(() => 'open' in window);
  await page.evaluate('open()');
  await page.getByRole('button', { name: 'Add a wallet' }).waitFor();
  await scroll('while balances arrive', page, phone);
  const hasAllBalances = () =>
    (window as unknown as { hasAllBalances(): boolean }).hasAllBalances();
  await page.waitForFunction(hasAllBalances, null, { timeout: 120_000 });
  await scroll('with all balances', page, phone);
});

/**
 * Down and up again, three times. The screen's pictures say whether the list moves smoothly, the
 * script's frames whether the app could answer a finger meanwhile.
 */
async function scroll(when: string, page: Page, phone: CDPSession): Promise<void> {
  await page.evaluate('window.endWatch = watchFrames()');
  const drawnAtMs = await traceDrawing(phone, async () => {
    for (const yDistance of [1, 2, 3].flatMap(() => [-SCROLL_PX, SCROLL_PX])) {
      await phone.send('Input.synthesizeScrollGesture', { x: 195, y: 500, yDistance, speed: 2000 });
    }
  });
  const frames = await page.evaluate<readonly number[]>('window.endWatch()');
  reportLate(
    `pictures on the screen, ${when}`,
    drawnAtMs.map((ms, at) => ms - (drawnAtMs[at - 1] ?? ms)),
  );
  reportLate(`frames of the script, ${when}`, frames);
}

function reportLate(what: string, gapsMs: readonly number[]): void {
  const late = gapsMs.filter((ms) => ms > LATE_MS).length;
  report(`late of ${gapsMs.length} ${what}`, late, Math.ceil(gapsMs.length / 100), '');
}

type TraceEvent = { readonly name: string; readonly ph: string; readonly ts: number };

/** When the screen got a new picture. A list that scrolls draws without the page's scripts. */
async function traceDrawing(phone: CDPSession, work: () => Promise<void>) {
  const events: TraceEvent[] = [];
  const collect = ({ value }: { readonly value: readonly object[] }) =>
    void events.push(...(value as readonly TraceEvent[]));
  phone.on('Tracing.dataCollected', collect);
  await phone.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['viz'] },
  });
  await work();
  const isComplete = new Promise((resolve) => phone.once('Tracing.tracingComplete', resolve));
  await phone.send('Tracing.end');
  await isComplete;
  phone.off('Tracing.dataCollected', collect);
  return events
    .filter(({ name, ph }) => name === 'Display::DrawAndSwap' && ph === 'X')
    .map(({ ts }) => ts / 1000)
    .sort((a, b) => a - b);
}
