import { askLast, inOrder } from '../core/http.ts';
import { msSince } from '../core/ms-since.ts';
import { withLimit } from '../core/with-limit.ts';

/** The equivalent hosts of a chain. */
export type ChainHosts = {
  readonly hosts: readonly string[];
  /** The number of the host's newest block. */
  readonly readNewest: (host: string) => Promise<number>;
  /** The largest difference in blocks between healthy hosts. */
  readonly usualGap: number;
  /**
   * The time of the newest block. It is compared in place of the number if a chain may make several blocks
   * a second.
   */
  readonly readTimeSec?: (host: string) => Promise<number>;
  /** How long a comparison is valid, in ms. Some hosts block clients that ask often. */
  readonly freshMs?: number;
};

/** The time limit for an answer, because users wait for this comparison. */
const ANSWER_LIMIT_MS = 2000;
/**
 * How long a host stays at the end of the order, in ms. A host that has fallen behind rarely recovers
 * within a minute.
 */
const LAST_MS = { behind: 5 * 60_000, silent: 60_000 };
const FRESH_MS = 10_000;
const USUAL_GAP_SEC = 60;

/** The result of the last comparison, by host. */
const troubles = new Map<string, 'behind' | 'silent'>();
const comparisons = new Map<string, { readonly at: number; readonly result: Promise<boolean> }>();

/**
 * Compares the newest blocks of a chain's hosts with each other, not with the phone's clock, which may be
 * wrong. Hosts that are behind or silent are asked last for a while. Returns true if another host is the
 * first one now, so that answers of the former one should be requested again. Never rejects.
 */
export function compareHosts(chain: ChainHosts): Promise<boolean> {
  const key = chain.hosts.join(' ');
  const last = comparisons.get(key);
  if (last && msSince(last.at) < (chain.freshMs ?? FRESH_MS)) return last.result;
  const result = compare(chain);
  comparisons.set(key, { at: Date.now(), result });
  return result;
}

/** The hosts in the order in which they are asked, without those that have fallen behind. */
export const hostsInStep = (hosts: readonly string[]): readonly string[] =>
  inOrder(hosts).filter((host) => troubles.get(host) !== 'behind');

/** The hosts that are up to date, without the silent ones, unless all are silent. */
export function hostsThatAnswer(hosts: readonly string[]): readonly string[] {
  const inStep = hostsInStep(hosts);
  const answering = inStep.filter((host) => !troubles.has(host));
  return answering.length > 0 ? answering : inStep;
}

async function compare({ hosts, usualGap, ...read }: ChainHosts): Promise<boolean> {
  if (hosts.length < 2) return false;
  const [first] = inOrder(hosts);
  const askAll = (ask: ChainHosts['readNewest']) =>
    Promise.all(
      hosts.map((host) =>
        withLimit(ask(host), ANSWER_LIMIT_MS, 'no answer in time').catch(() => null),
      ),
    );
  let newest = await askAll(read.readNewest);
  let late = findLate(newest, usualGap);
  if (read.readTimeSec && late.includes(true)) {
    newest = await askAll(read.readTimeSec);
    late = findLate(newest, USUAL_GAP_SEC);
  }
  // If no host answers, the phone is probably offline.
  if (newest.every((one) => one === null)) return false;
  const isOneBehind = late.includes(true);
  for (const [at, host] of hosts.entries()) {
    const trouble = late[at] ? 'behind' : newest[at] === null && 'silent';
    if (trouble) {
      troubles.set(host, trouble);
      askLast(host, LAST_MS[trouble]);
    } else {
      troubles.delete(host);
      // A host with current blocks is better than one that is behind, even if it failed recently.
      if (isOneBehind) askLast(host, 0);
    }
  }
  return inOrder(hosts)[0] !== first;
}

function findLate(newest: readonly (number | null)[], usualGap: number): readonly boolean[] {
  const known = newest.filter((one) => one !== null).sort((one, other) => other - one);
  // With more than two hosts the second newest block counts, so that a single wrong host can't make all
  // others look late.
  const farthest = known[known.length > 2 ? 1 : 0] ?? 0;
  return newest.map((one) => one !== null && farthest - one > usualGap);
}
