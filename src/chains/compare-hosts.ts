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
};

/** Nobody waits longer for a host that only has to prove that it is well. */
const ANSWER_LIMIT_MS = 3000;
/** Who stands still seldom goes on within a minute. */
const ASKED_LAST_MS = 5 * 60_000;
const FRESH_MS = 10_000;
const USUAL_GAP_SEC = 60;

const behind = new Set<string>();
const comparisons = new Map<string, { readonly at: number; readonly result: Promise<boolean> }>();

/**
 * Compares the newest blocks of a chain's hosts with each other, never with the phone's clock: those that
 * are clearly behind are asked last from now on. The word of the only one that answers counts. True when
 * another host is the first now: what the old one said is worth nothing. Never rejects.
 */
export function compareHosts(chain: ChainHosts): Promise<boolean> {
  const key = chain.hosts.join(' ');
  const last = comparisons.get(key);
  if (last && msSince(last.at) < FRESH_MS) return last.result;
  const result = compare(chain);
  comparisons.set(key, { at: Date.now(), result });
  return result;
}

/** In the order in which they are asked, without those that were clearly behind. */
export const hostsInStep = (hosts: readonly string[]): readonly string[] =>
  inOrder(hosts).filter((host) => !behind.has(host));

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
  for (const [at, host] of hosts.entries()) {
    if (late[at]) behind.add(host);
    else behind.delete(host);
    // Whatever trouble the others gave before, their word is worth more.
    const hasAnswered = newest[at] !== null;
    if (late.includes(true) && hasAnswered) askLast(host, late[at] ? ASKED_LAST_MS : 0);
  }
  return inOrder(hosts)[0] !== first;
}

function findLate(newest: readonly (number | null)[], usualGap: number): readonly boolean[] {
  const farthest = Math.max(...newest.map((one) => one ?? 0));
  return newest.map((one) => one !== null && farthest - one > usualGap);
}
