import { HttpError } from '../../core/http.ts';
import { createPace, pause } from '../../core/pace.ts';
import type { Amount, BalanceReader, Holding } from './reader.ts';
import type { Refresh } from './refresh.ts';

type Job = Holding & {
  /** The host refused a batch with this holding, so that it has to be read alone. */
  readonly isAlone?: boolean;
  readonly refresh: Refresh;
  readonly settle: (amount: Amount) => void;
  readonly fail: (error: unknown) => void;
};

/** Payments need the same hosts, so only a few reads may run at once. */
const CALLS_AT_ONCE = 2;
/** After this many failed calls in a row the refresh skips the host. */
const MISSES_TO_GIVE_UP = 2;

/**
 * A queue of balance reads for one host. Reads that are requested together are sent as one batch, if the
 * host allows it.
 */
export function createReadQueue(host: string, { read, atOnce = 1, paceMs = 0 }: BalanceReader) {
  const waiting: Job[] = [];
  const takeTurn = createPace();
  let running = 0;
  /** By holding, the newest answer, because an earlier call can be answered after a later one. */
  const latest = new Map<string, { readonly call: number; readonly amount: Amount }>();
  let calls = 0;
  let hasMissed = false;
  let lastCall = Promise.resolve();

  async function run(): Promise<void> {
    // Callers request several balances in the same tick, so by the next task all of them are in the queue.
    // Each host's request starts in a task of its own, because forty at once would freeze a slow phone.
    await pause(0);
    while (waiting.length > 0) {
      // After a failure the outcome of the parallel call decides whether the host is asked again.
      if (hasMissed) await lastCall;
      await takeTurn(paceMs);
      lastCall = readJobs(takeJobs());
      await lastCall;
    }
    running -= 1;
  }

  function takeJobs(): readonly Job[] {
    const jobs: Job[] = [];
    while (jobs.length < atOnce && !jobs[0]?.isAlone) {
      const [job] = waiting;
      if (!job || (job.isAlone && jobs.length > 0)) break;
      waiting.shift();
      const { isAbandoned, misses } = job.refresh;
      if (isAbandoned || (misses.get(host) ?? 0) >= MISSES_TO_GIVE_UP) job.settle(null);
      else jobs.push(job);
    }
    return jobs;
  }

  async function readJobs(jobs: readonly Job[]): Promise<void> {
    if (jobs.length === 0) return;
    calls += 1;
    const call = calls;
    try {
      const amounts = await read(jobs);
      note(jobs, false);
      if (amounts) for (const [at, job] of jobs.entries()) settle(job, call, amounts[at] ?? null);
      else putBack(jobs.map((job) => ({ ...job, isAlone: true })));
    } catch (error) {
      note(jobs, !isRefusal(error));
      for (const job of jobs) job.fail(error);
    }
  }

  function settle(job: Job, call: number, amount: Amount): void {
    const name = `${job.owner} ${job.asset.key}`;
    const known = latest.get(name);
    const newest = known && known.call > call ? known : { call, amount };
    latest.set(name, newest);
    job.settle(newest.amount);
  }

  /** Returns holdings to the front of the queue, behind others that were returned before. */
  function putBack(jobs: readonly Job[]): void {
    const others = waiting.findIndex((job) => !job.isAlone);
    waiting.splice(others < 0 ? waiting.length : others, 0, ...jobs);
  }

  function note(jobs: readonly Job[], isMiss: boolean): void {
    hasMissed = isMiss;
    for (const misses of new Set(jobs.map(({ refresh }) => refresh.misses))) {
      misses.set(host, isMiss ? (misses.get(host) ?? 0) + 1 : 0);
    }
  }

  return (holding: Holding, refresh: Refresh): Promise<Amount> =>
    new Promise((settle, fail) => {
      const job = { ...holding, refresh, settle, fail };
      const next = waiting.findIndex((other) => rankOf(other.refresh) > rankOf(refresh));
      waiting.splice(next < 0 ? waiting.length : next, 0, job);
      if (running >= CALLS_AT_ONCE) return;
      running += 1;
      void run();
    });
}

/** Reads with a lower rank go first. */
const rankOf = ({ isUrgent, isQuiet }: Refresh): number => (isUrgent ? 0 : isQuiet ? 2 : 1);

/** True if the host works but rejects this address. */
const isRefusal = (error: unknown): boolean =>
  error instanceof HttpError && error.status < 500 && error.status !== 429;
