import { en } from '../text.ts';

export const CLOCK_IS_WRONG = en(
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.',
);

/** True if a relay refused an event because of its date, which it compares with its own clock. */
export const isAboutClock = (reason: string): boolean =>
  /created_at|creation date|timestamp|in the future|too (far|old)/i.test(reason);
