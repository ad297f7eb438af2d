import { askLast, inOrder } from '../core/http.ts';
import { msSince } from '../core/ms-since.ts';
import { withLimit } from '../core/with-limit.ts';

/** The equivalent hosts of one chain. */
export type ChainHosts = {
  readonly hosts: readonly string[];
  /** How far a host is: the number of its newest block. */
  readonly readNewest: (host: string) => Promise<number>;
  /** Hosts that are well are hardly ever further apart. */
  readonly usualGap: number;
  /** The time of that block, for chains that may make several a second: it decides then. */
  readonly readTimeSec?: (host: string) => Promise<number>;
  /** For so long a comparison holds, in ms: some hosts shut out whoever asks often. */
  readonly freshMs?: number;
};

/** Nobody waits longer for a host that only has to prove that it is well. */
const ANSWER_LIMIT_MS = 2000;
/** For so long a host is asked last. Who stands still seldom goes on within a minute. */
const LAST_MS = { behind: 5 * 60_000, silent: 60_000 };
const FRESH_MS = 10_000;
const USUAL_GAP_SEC = 60;

/** By host, what the last comparison has found. */
const troubles = new Map<string, 'behind' | 'silent'>();
const comparisons = new Map<string, { readonly at: number; readonly result: Promise<boolean> }>();

/**
 * Compares the newest blocks of a chain's hosts with each other, never with the phone's clock: those that
 * are clearly behind, or silent, are asked last from now on. The word of the only one that answers counts.
 * True when another host is the first now: what the old one said is worth nothing. Never rejects.
 */
export function compareHosts(chain: ChainHosts): Promise<boolean> {
  const key = chain.hosts.join(' ');
  const last = comparisons.get(key);
  if (last && msSince(last.at) < (chain.freshMs ?? FRESH_MS)) return last.result;
  const result = compare(chain);
  comparisons.set(key, { at: Date.now(), result });
  return result;
}

/** In the order in which they are asked, without those that were clearly behind. */
export const hostsInStep = (hosts: readonly string[]): readonly string[] =>
  inOrder(hosts).filter((host) => troubles.get(host) !== 'behind');

/** The same without those that were silent: nobody waits for them again, unless they are all there are. */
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
  // While nobody answers, it is the phone that has no network.
  if (newest.every((one) => one === null)) return false;
  const isOneBehind = late.includes(true);
  for (const [at, host] of hosts.entries()) {
    const trouble = late[at] ? 'behind' : newest[at] === null && 'silent';
    if (trouble) {
      troubles.set(host, trouble);
      askLast(host, LAST_MS[trouble]);
    } else {
      troubles.delete(host);
      // Whatever trouble it gave before, its word is worth more than that of one that is behind.
      if (isOneBehind) askLast(host, 0);
    }
  }
  return inOrder(hosts)[0] !== first;
}

function findLate(newest: readonly (number | null)[], usualGap: number): readonly boolean[] {
  const known = newest.filter((one) => one !== null).sort((one, other) => other - one);
  // Where there are more than two, none can make all others seem late by itself.
  const farthest = known[known.length > 2 ? 1 : 0] ?? 0;
  return newest.map((one) => one !== null && farthest - one > usualGap);
}
