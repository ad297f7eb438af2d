/*
 * Runs `ensureAllowance` against a simulated chain and compares its outcome with the sheets that
 * the user saw. `ask` and `tell` are mocks, so a test sets the user's answer in advance and reads
 * the requested amounts back from the recorded calls. Switches on the chain decide whether an
 * approval is mined, gets lost or can't be read.
 */
import { decodeFunctionData, erc20Abi } from 'viem';
import { beforeEach, expect, test, vi } from 'vitest';
import { owner } from '../../outbox/engine/test-app.ts';
import { app, chain, restart, to } from '../../outbox/engine/test-phone.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { Ask } from './approvals.ts';

const PLENTY = 2n ** 256n - 1n;
const { address } = owner;

/**
 * Assigned by import after the unlock, and again after a restart, so a test must call it through
 * this variable.
 */
let ensureAllowance: typeof import('./allowance.ts').ensureAllowance;
const tell = vi.fn();
const ask = vi.fn<Ask>();

beforeEach(async () => {
  vi.clearAllMocks();
  ask.mockResolvedValue(true);
  await app.unlock();
  ({ ensureAllowance } = await import('./allowance.ts'));
});

const token = (symbol: string) => chain().token(symbol);
const assetOf = (symbol: string): SendAsset => ({
  ...{ key: symbol, symbol, name: symbol, chainId: 1, chainLabel: 'Ethereum', decimals: 6 },
  ...{ native: false, family: 'evm', contract: token(symbol).address },
});
const allow = (amountBase: string, symbol = 'USDC') =>
  ensureAllowance(
    { asset: assetOf(symbol), owner: address.toLowerCase(), spender: to, amountBase },
    { ask, tell },
  );

/** The allowances that the user was asked to approve, one for each sheet. */
const askedFor = () =>
  ask.mock.calls.map(([subject]) => {
    if (subject.kind !== 'evm-tx') throw new Error(`a sheet of kind ${subject.kind}`);
    const data = subject.tx.data as `0x${string}`;
    // The second argument of `approve(spender, amount)`.
    return decodeFunctionData({ abi: erc20Abi, data }).args?.[1];
  });

test("an approval counts only when it is mined, and isn't requested again", async () => {
  chain().isMining = false;
  const outcome = allow('500');
  // 30 s is well within the 2 minutes of patience, so the call is still polling here.
  await passTime(30_000);
  expect(tell).toHaveBeenLastCalledWith(expect.stringContaining('approval of USDC'));
  chain().isMining = true;
  expect(await hurry(outcome)).toEqual({ kind: 'approved' });
  expect(tell).toHaveBeenLastCalledWith(null);
  expect(token('USDC').allowance(address, to)).toBe(PLENTY);
  expect(await hurry(allow('500'))).toEqual({ kind: 'enough' });
  expect(askedFor()).toEqual([PLENTY]);
});

test("an approval that takes more than two minutes isn't sent again", async () => {
  chain().isMining = false;
  expect(await hurry(allow('500'))).toEqual({ kind: 'late' });
  // The first approval is still open under its purpose and waits with the network, so this call
  // only resumes the polling. That is why one sheet is expected below.
  const outcome = allow('500');
  await passTime(5000);
  chain().isMining = true;
  expect(await hurry(outcome)).toEqual({ kind: 'approved' });
  expect(askedFor()).toEqual([PLENTY]);
});

test('an old USDT allowance is first reset to 0, on its own approval sheet', async () => {
  const usdt = token('USDT');
  // 5 is above 0 but below the needed 500. An old allowance of 0 would skip the reset, and one of
  // 500 or more would end as "enough".
  usdt.setAllowance(address, to, 5n);
  expect(await hurry(allow('500', 'USDT'))).toEqual({ kind: 'approved' });
  expect(askedFor()).toEqual([0n, PLENTY]);
  expect(usdt.allowance(address, to)).toBe(PLENTY);
});

test("nothing is sent if the user rejects, or if the allowance can't be read", async () => {
  const before = chain().transactions.length;
  ask.mockResolvedValue(false);
  expect(await hurry(allow('500'))).toEqual({ kind: 'rejected' });
  // `ask` still answers false, so "check-failed" instead of "rejected" shows that the reading
  // failed before any sheet was opened.
  chain().refuse('eth_call', 'busy');
  expect(await hurry(allow('500'))).toEqual({ kind: 'check-failed' });
  chain().refuse('eth_call', null);
  expect(chain().transactions).toHaveLength(before);
});

test('an approval that the network lost is sent again with the same nonce', async () => {
  const next = chain().nonceOf(address, true);
  chain().isMining = false;
  chain().onNextSend('vanish');
  expect(await hurry(allow('500'))).toEqual({ kind: 'late' });
  chain().drop(chain().transactions.at(-1)?.hash ?? '');
  chain().behave('normal');
  chain().isMining = true;
  await restart();
  await app.unlock();
  ({ ensureAllowance } = await import('./allowance.ts'));
  expect(await hurry(allow('500'))).toEqual({ kind: 'approved' });
  // The second sheet appears because the open approval is no longer with the network.
  expect(askedFor()).toEqual([PLENTY, PLENTY]);
  // Two approvals were sent, but they share one nonce, so the count rises by just 1.
  expect(chain().nonceOf(address)).toBe(next + 1);
});
