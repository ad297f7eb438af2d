/*
 * Sends payments through the whole app to a simulated chain and checks three things: where the gas
 * limit comes from, how a lack of funds is reported, and whether a slow connection still suffices.
 * The tests share one phone and chain, so a fault that a test sets has to be lifted again at its
 * end.
 */
import { beforeEach, expect, test } from 'vitest';
import { pause } from '../../../core/pace.ts';
import { httpRequest } from '../../../platform/http.ts';
import { hurry } from '../../../wallet/test-time.ts';
import { draftTo, ETH, owner, paymentsTo, startApp } from '../../engine/test-app.ts';
import { app, chain, disk, to } from '../../engine/test-phone.ts';
import { buildEvmPayment, priceEvmPayment } from './evm-payment.ts';

beforeEach(async () => void (await app.unlock()));

test('a payment never goes out with a guessed gas limit, but may keep the one of its review', async () => {
  const draft = draftTo(to);
  const reviewed = await hurry(priceEvmPayment(1, buildEvmPayment(draft)));
  chain().refuse('eth_estimateGas', 'busy');
  // `readGas` passes "busy" on, as it is neither a revert nor a lack of funds, so nothing gets
  // signed.
  expect(await hurry(app.payNow(draft))).toEqual({ kind: 'unreached' });
  // Estimates still fail here, so only the reviewed price can supply the gas limit.
  expect(await hurry(app.payNow(draft, { reviewed }))).toMatchObject({ kind: 'sent' });
  expect(paymentsTo(chain(), to)).toMatchObject([{ gas: BigInt(reviewed.gas) }]);
  chain().refuse('eth_estimateGas', null);
});

test('a payment that is more than the balance is refused with a text about the fee', async () => {
  const amountBase = String(2n * chain().balanceOf(owner.address));
  await expect(hurry(app.payNow(draftTo(to, { amountBase })))).rejects.toThrow('amount + fee');
});

test.each(['a coin', 'a token'])(
  'a payment of %s goes out on a connection that takes six seconds for each answer',
  async (what) => {
    app.end();
    const slow = await startApp({
      disk,
      request: async (url, init) => {
        // Six seconds exceed the 4000 ms that `findObstacle` grants a fee reading. It then goes on
        // with a base fee of 0, which no payment's price is below, so the payment doesn't count as
        // stuck.
        await pause(6000);
        return httpRequest(url, init);
      },
    });
    await slow.unlock();
    const { address: contract, decimals } = chain().token('USDC');
    // The decimals come from the chain's own token, because `checkToken` refuses a payment whose
    // decimals differ from the verified ones.
    const usdc = {
      ...ETH,
      key: `1-${contract}`,
      symbol: 'USDC',
      native: false,
      contract,
      decimals,
    };
    const draft = draftTo(to, what === 'a token' ? { asset: usdc } : {});
    expect(await hurry(slow.payNow(draft))).toMatchObject({ kind: 'sent' });
    slow.end();
  },
);
