/*
 * Runs block comparisons on made-up hosts and checks three results together: whether another host
 * has become the first, the order in which the hosts are asked, and which hosts are in step.
 * `compare` shortens the host lists to letters, so "ba" means that the second host is asked first.
 */
import { expect, test } from 'vitest';
import { inOrder } from '../core/http.ts';
import { compareHosts, hostsInStep } from './compare-hosts.ts';

/**
 * Troubles and results are remembered by host between comparisons, so this number gives each row
 * hosts that no earlier row has used.
 */
let round = 0;

/** Compares hosts with these newest block numbers. Null means that a host doesn't answer. */
async function compare(newest: readonly (number | null)[], timesSec?: readonly number[]) {
  round += 1;
  const hosts = newest.map((_, at) => `https://${'abc'[at]}.round-${round}.example`);
  const at = (host: string) => hosts.indexOf(host);
  const isOtherFirst = await compareHosts({
    hosts,
    readNewest: async (host) => newest[at(host)] ?? Promise.reject(new Error('silent')),
    usualGap: 5,
    ...(timesSec && { readTimeSec: async (host) => timesSec[at(host)] ?? 0 }),
  });
  const lettersOf = (some: readonly string[]) => some.map((host) => host[8]).join('');
  return [isOtherFirst, lettersOf(inOrder(hosts)), lettersOf(hostsInStep(hosts))];
}

// On the fast chains the gaps of 10 and 810 blocks exceed 5, so the times decide: 3 s is within
// the limit of 60 s, 200 s isn't. A silent host stays in step; only one that is behind is left
// out.
test.each<[string, (number | null)[], number[] | undefined, boolean, string, string]>([
  ['all hosts are up to date', [100, 103], undefined, false, 'ab', 'ab'],
  ['the first host has fallen behind', [90, 100], undefined, true, 'ba', 'b'],
  ['the second host has fallen behind', [100, 90], undefined, false, 'ab', 'a'],
  ['only one host answers, so it counts', [null, 90], undefined, true, 'ba', 'ba'],
  ['no host answers', [null, null], undefined, false, 'ab', 'ab'],
  ['one host claims a block that no other has', [100, 1e12, 101], undefined, false, 'abc', 'abc'],
  ['a fast chain, the first host is seconds behind', [90, 100], [1000, 1003], false, 'ab', 'ab'],
  ['a fast chain, the first host is minutes behind', [90, 900], [1000, 1200], true, 'ba', 'b'],
])('%s', async (_, newest, timesSec, isOtherFirst, order, inStep) => {
  expect(await compare(newest, timesSec)).toEqual([isOtherFirst, order, inStep]);
});
