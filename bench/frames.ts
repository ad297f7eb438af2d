import type { CDPSession } from 'playwright-core';
import { report } from './kit.ts';

const SCROLL_PX = 3000;

/** Scrolls there and back three times, and reports the dropped frames that the browser has counted. */
export async function reportScrolling(
  when: string,
  phone: CDPSession,
  firstWay: 'up' | 'down' = 'down',
): Promise<void> {
  const first = firstWay === 'down' ? -SCROLL_PX : SCROLL_PX;
  const states = await traceFrames(phone, async () => {
    for (const yDistance of [1, 2, 3].flatMap(() => [first, -first])) {
      await phone.send('Input.synthesizeScrollGesture', { x: 195, y: 500, yDistance, speed: 2000 });
    }
  });
  const count = (state: string) => states.filter((each) => each === state).length;
  const all = states.length;
  report(`dropped of ${all} frames, ${when}`, count('STATE_DROPPED'), 1, '');
  // In these frames the list scrolled in time, but changes by the app's scripts came a frame later.
  report(`scrolled without the app, ${when}`, count('STATE_PRESENTED_PARTIAL'), all / 20, '');
}

type FrameEvent = {
  readonly name: string;
  readonly ph: string;
  readonly args?: {
    readonly frame_reporter?: { readonly state: string; readonly scroll_state: string };
  };
};

/** The outcome of each frame during which the page scrolled. */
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
