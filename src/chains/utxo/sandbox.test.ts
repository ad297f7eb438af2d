/*
 * Runs the balance and fee functions of four coins against a local sandbox in place of the real
 * explorers. The sandbox starts once, and the HTTP client is redirected to its port before the
 * first test. The tests share it, so a change to a host has to be undone.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { requestLocal } from '../../../sandbox/test-client.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { getBtcBalance, getBtcFeeRate } from './bitcoin.ts';
import { getBchBalance, getBchFeeRate } from './bitcoin-cash.ts';
import { getDogeBalance, getDogeFeeRate } from './dogecoin.ts';
import { getLtcBalance, getLtcFeeRate } from './litecoin.ts';

/**
 * A second address, so that the funds set for the mirror test don't mix with those of the table
 * test.
 */
const OTHER_CASH = 'qr95sy3j9xwd2ap32xkykttr4cvcu7as4y0qverfuy';
const CASH = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

test.each([
  ['bitcoin', 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', getBtcBalance, getBtcFeeRate],
  ['litecoin', 'LaMT348PWRnrqeeWArpwQPbuanpXDZGEUz', getLtcBalance, getLtcFeeRate],
  ['dogecoin', 'DBXu2kgc3xtvCUWFcxFE3r9hEYgmuaaCyD', getDogeBalance, getDogeFeeRate],
  ['bitcoinCash', CASH, getBchBalance, getBchFeeRate],
] as const)('%s: balance and fee', async (name, address, getBalance, getFeeRate) => {
  const coin = sandbox.services.bitcoinFamily[name];
  coin.setFunds(address, 700, -50);
  // 700 and -50 add up to 650.
  expect(await getBalance(address)).toBe(650n);
  expect(await getFeeRate()).toBe(coin.feeRate);
  await expect(getBalance('nobody')).rejects.toThrow('HTTP 400');
});

test('a mirror that is weeks behind is not used', async () => {
  // Only the date is faked. Timers stay real, so that requests to the sandbox can still finish.
  vi.useFakeTimers({ toFake: ['Date'] });
  const coin = sandbox.services.bitcoinFamily.bitcoinCash;
  const [proxy] = coin.hosts;
  coin.setFunds(OTHER_CASH, 700);
  coin.standStill(1, true);
  proxy?.behave('gone');
  // After 20 minutes the explorers are compared again. The mirror has fallen behind by then.
  vi.setSystemTime(Date.now() + 20 * 60_000);
  // The funds change after the mirror stopped, so a stale answer would be 700.
  coin.setFunds(OTHER_CASH, 900);
  expect(await getBchBalance(OTHER_CASH)).toBe(900n);
  coin.standStill(1, false);
  proxy?.behave('normal');
  vi.useRealTimers();
});
