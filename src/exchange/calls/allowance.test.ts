import { decodeFunctionData, erc20Abi } from 'viem';
import { beforeEach, expect, test, vi } from 'vitest';
import { owner } from '../../outbox/engine/test-app.ts';
import { app, chain, restart, to } from '../../outbox/engine/test-phone.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { Ask } from './approvals.ts';

const PLENTY = 2n ** 256n - 1n;
const { address } = owner;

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

/** What the user was asked to allow, sheet by sheet. */
const askedFor = () =>
  ask.mock.calls.map(([subject]) => {
    if (subject.kind !== 'evm-tx') throw new Error(`a sheet of kind ${subject.kind}`);
    const data = subject.tx.data as `0x${string}`;
    return decodeFunctionData({ abi: erc20Abi, data }).args?.[1];
  });

test('an approval counts once the chain has it, and is asked for once', async () => {
  chain().isMining = false;
  const outcome = allow('500');
  await passTime(30_000);
  expect(tell).toHaveBeenLastCalledWith(expect.stringContaining('approval of USDC'));
  chain().isMining = true;
  expect(await hurry(outcome)).toEqual({ kind: 'approved' });
  expect(tell).toHaveBeenLastCalledWith(null);
  expect(token('USDC').allowance(address, to)).toBe(PLENTY);
  expect(await hurry(allow('500'))).toEqual({ kind: 'enough' });
  expect(askedFor()).toEqual([PLENTY]);
});

test('one that takes more than two minutes is waited for again, not made again', async () => {
  chain().isMining = false;
  expect(await hurry(allow('500'))).toEqual({ kind: 'late' });
  const outcome = allow('500');
  await passTime(5000);
  chain().isMining = true;
  expect(await hurry(outcome)).toEqual({ kind: 'approved' });
  expect(askedFor()).toEqual([PLENTY]);
});

test('what is left of an old allowance of USDT goes first, in a sheet of its own', async () => {
  const usdt = token('USDT');
  usdt.setAllowance(address, to, 5n);
  expect(await hurry(allow('500', 'USDT'))).toEqual({ kind: 'approved' });
  expect(askedFor()).toEqual([0n, PLENTY]);
  expect(usdt.allowance(address, to)).toBe(PLENTY);
});

test('nothing is sent when the user rejects it, or when nobody can tell the allowance', async () => {
  const before = chain().transactions.length;
  ask.mockResolvedValue(false);
  expect(await hurry(allow('500'))).toEqual({ kind: 'rejected' });
  chain().refuse('eth_call', 'busy');
  expect(await hurry(allow('500'))).toEqual({ kind: 'check-failed' });
  chain().refuse('eth_call', null);
  expect(chain().transactions).toHaveLength(before);
});

test('one that the network has lost is made again, in its place', async () => {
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
  expect(askedFor()).toEqual([PLENTY, PLENTY]);
  expect(chain().nonceOf(address)).toBe(next + 1);
});
