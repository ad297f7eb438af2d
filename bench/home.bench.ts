import type { CDPSession, Page } from 'playwright-core';
import { report } from './kit.ts';
import { withPage } from './page.ts';

const SCROLL_PX = 3000;

await withPage('home-page', async (page) => {
  const phone = await page.context().newCDPSession(page);
  await until(page, () => 'open' in window);
  await page.evaluate('open()');
  await until(page, () => document.querySelectorAll('[aria-label*=" wallet, "]').length === 200);
  await scroll('while balances arrive', phone);
  await until(page, () => (window as unknown as { hasAllBalances(): boolean }).hasAllBalances());
  await scroll('with all balances', phone);
});

/** The driver's own ways to wait listen for touches, and the browser then scrolls in another way. */
async function until(page: Page, isTrue: () => boolean): Promise<void> {
  while (!(await page.evaluate(isTrue))) await page.waitForTimeout(100);
}

/** Down and up again, three times; the browser itself keeps the account of its frames. */
async function scroll(when: string, phone: CDPSession): Promise<void> {
  const states = await traceFrames(phone, async () => {
    for (const yDistance of [1, 2, 3].flatMap(() => [-SCROLL_PX, SCROLL_PX])) {
      await phone.send('Input.synthesizeScrollGesture', { x: 195, y: 500, yDistance, speed: 2000 });
    }
  });
  const count = (state: string) => states.filter((each) => each === state).length;
  const all = states.length;
  report(`dropped of ${all} frames, ${when}`, count('STATE_DROPPED'), 1, '');
  // The list moved on in time, but what the app's scripts would have changed came a frame later.
  report(`scrolled without the app, ${when}`, count('STATE_PRESENTED_PARTIAL'), all / 20, '');
}

type FrameEvent = {
  readonly name: string;
  readonly ph: string;
  readonly args?: {
    readonly frame_reporter?: { readonly state: string; readonly scroll_state: string };
  };
};

/** What became of each frame in which something scrolled. */
async function traceFrames(
  phone: CDPSession,
  work: () => Promise<void>,
): Promise<readonly string[]> {
  const events: FrameEvent[] = [];
  const collect = ({ value }: { readonly value: readonly object[] }) =>
    void events.push(...(value as readonly FrameEvent[]));
  phone.on('Tracing.dataCollected', collect);
  await phone.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: ['cc', 'benchmark'] },
  });
  await work();
  const isComplete = new Promise((resolve) => phone.once('Tracing.tracingComplete', resolve));
  await phone.send('Tracing.end');
  await isComplete;
  phone.off('Tracing.dataCollected', collect);
  return events.flatMap(({ name, ph, args }) => {
    const frame = name === 'PipelineReporter' && ph === 'b' && args?.frame_reporter;
    if (!frame || frame.scroll_state === 'SCROLL_NONE') return [];
    return frame.state === 'STATE_NO_UPDATE_DESIRED' ? [] : [frame.state];
  });
}
