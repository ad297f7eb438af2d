import type { OnPhone } from './steps.ts';

/** A script for `initScript`: all timers and dates of this phone can run faster than real time. */
export const FAST_CLOCK = `{
  const { Date: OurDate, setTimeout, setInterval } = window;
  let times = 1;
  const count = (read) => {
    let [ours, its] = [read(), read()];
    return { now: () => its + (read() - ours) * times, mark: () => ([its, ours] = [its + (read() - ours) * times, read()]) };
  };
  const dates = count(OurDate.now);
  const moments = count(performance.now.bind(performance));
  window.Date = class Date extends OurDate {
    constructor(...parts) {
      super(...(parts.length > 0 ? parts : [dates.now()]));
    }
    static now() {
      return Math.floor(dates.now());
    }
  };
  performance.now = moments.now;
  window.setTimeout = (act, ms, ...rest) => setTimeout(act, ms / times, ...rest);
  window.setInterval = (act, ms, ...rest) => setInterval(act, ms / times, ...rest);
  window.runFaster = (next) => {
    dates.mark();
    moments.mark();
    times = next;
  };
}`;

/** Lets this much time pass on the phone, five times as fast as real time. */
export async function passTime(phone: OnPhone, ms: number): Promise<void> {
  await runFaster(phone, 5);
  await phone.page.waitForTimeout(ms / 5);
  await runFaster(phone, 1);
}

/** Sets the speed of the phone's clock until the app restarts. */
export const runFaster = ({ page }: OnPhone, times: number): Promise<void> =>
  page.evaluate(`runFaster(${times})`);
