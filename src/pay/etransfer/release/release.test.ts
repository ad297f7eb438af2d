/*
 * Follows claims from the pay service through the phone to the chain and back, in a simulated
 * world. The first two tests only check the transaction that `releaseTx` builds. The others start
 * a phone with an empty disk, let somebody claim a transfer, disturb the payment, and compare the
 * payments on the chain with the transfer's status at the service. The world is shared by the
 * tests, so payments are counted by the payee's address, and a test that stops mining or slows the
 * chain has to undo that itself.
 */
import { decodeFunctionData, erc20Abi, type Hex } from 'viem';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Revert } from '../../../../sandbox/evm/contract.ts';
import { decodeTransaction } from '../../../../sandbox/evm/transaction.ts';
import { owner, paymentsTo, waitUntil } from '../../../outbox/engine/test-app.ts';
import { buildEvmPayment } from '../../../outbox/families/evm/evm-payment.ts';
import { findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import type { EtransferCompletion } from '../answers.ts';
import { buildEtransferAction } from '../requests.ts';
import { releaseTx } from './release.ts';
import {
  ADDRESS,
  BASE,
  baseChain,
  claim,
  type Disk,
  EMAIL,
  type Sender,
  startSender,
} from './test-sender.ts';

const TO = `0x${'aB'.repeat(20)}`;
/**
 * The proof is empty, yet `releaseTx` builds a payment from this claim. Proofs are checked before,
 * in `planDrain`.
 */
const claimed: EtransferCompletion = {
  ...{ ref: 'a', asset: 'usdc_base', amount: '1.5', amount_base: '1500000', usd: 1.5 },
  ...{ destination: TO, claim_mac: '', claim_variant: '', symbol: 'USDC', recipient_email: '' },
};

test('a token is paid by a call of its contract, a coin by its value', () => {
  const build = (changes: Partial<EtransferCompletion>) => {
    const draft = releaseTx(ADDRESS, { ...claimed, ...changes });
    return draft && buildEvmPayment(draft);
  };
  const token = build({});
  expect(token).toMatchObject({ to: findEtransferAsset('usdc_base')?.contract, value: '0x0' });
  // The selector of `transfer`, the address filled up with 24 zeros to 32 bytes and in lower case,
  // then the amount: 1500000 is 16e360 in hexadecimal.
  expect(token?.data).toMatch(/^0xa9059cbb0{24}(ab){20}0+16e360$/);
  const call = decodeFunctionData({ abi: erc20Abi, data: token?.data as Hex });
  expect(call).toMatchObject({ functionName: 'transfer', args: [expect.anything(), 1_500_000n] });
  // This asset is paid as a coin: the recipient himself is the target, the amount 16 is the value
  // 0x10, and there is no call data.
  expect(build({ asset: 'usdc_arc', amount_base: '16' })).toMatchObject({
    ...{ to: TO.toLowerCase(), value: '0x10', data: '0x' },
  });
});

// Each row spoils one field of a claim that is otherwise payable. The address in mixed case is
// refused only for a swap; the test above accepts it for a plain transfer. 2^256 is one more than
// the largest amount that fits into a token's 256 bits.
test.each<[string, Partial<EtransferCompletion>]>([
  ['an unknown asset', { asset: 'constructor' }],
  ['a name', { destination: 'ann.eth' }],
  ['half an address', { destination: '0xab' }],
  ['an address in capitals for a swap', { claim_variant: 'swap' }],
  ['a fraction', { amount_base: '1.5' }],
  ['more than a token can count', { amount_base: String(2n ** 256n) }],
])('%s is not paid', (_, changes) => {
  expect(releaseTx(ADDRESS, { ...claimed, ...changes })).toBeNull();
});

const world = startTestWorld();
const chain = () => baseChain(world.services);
const status = (token: string) => world.services.etransfers.find(token)?.status;
/**
 * Payments that aren't mined yet count too, so tests can wait for 1 while mining is stopped. A
 * payment that the chain has undone no longer counts.
 */
const paid = (to: string) => paymentsTo(chain(), to).length;

/** Another phone with the same recovery phrase uses the nonce of a payment. */
async function overtake(nonce: number): Promise<void> {
  // The wallet pays itself with the same nonce. As a chain accepts only one transaction per nonce,
  // the original payment can't be mined after this one.
  const raw = await owner.signTransaction({
    ...{ chainId: BASE, type: 'eip1559', to: owner.address, gas: 21_000n, nonce },
    ...{ maxFeePerGas: 10n ** 11n, maxPriorityFeePerGas: 10n ** 11n },
  });
  // Goes to the chain directly, so the phone's outbox doesn't hear of it and has to find out by
  // itself.
  chain().accept(await decodeTransaction(raw, BASE));
  chain().isMining = true;
}

let disk: Disk;
let sender: Sender;
let isHeard: boolean;
beforeEach(async () => {
  disk = { outbox: null, transfers: null };
  isHeard = true;
  // The callback reads the variable at each call, so a test can cut the connection while the phone
  // is running.
  sender = await startSender({ services: world.services, disk, isHeard: () => isHeard });
});
afterEach(() => {
  sender.end();
  // The top-up test changes this balance, and later payments need coins for their fees.
  chain().setBalance(ADDRESS, 10n ** 18n);
});

test('a claim is paid automatically and reported to the pay service', async () => {
  const token = sender.send('paid', '0.01');
  claim(world.services, token, TO);
  expect(await hurry(sender.wake())).toMatchObject({ signed: 1, notes: [] });
  await passTime(3000);
  expect([paid(TO), status(token)]).toEqual([1, 'delivered']);
});

test.each(['its report', 'the payment'])(
  'if %s is lost while the app is open, the recipient is still paid once, and the pay service knows it',
  async (what) => {
    const to = `0x${what === 'its report' ? 'a1'.repeat(20) : 'a2'.repeat(20)}`;
    let isLossy = what === 'its report';
    // The callback sees each request's body and returns true to lose it. Only the first report is
    // lost, so a repeated one gets through.
    const end = await sender.lieOpen((body) => {
      if (!isLossy || !body.includes('release-report')) return false;
      isLossy = false;
      return true;
    });
    const token = sender.send(what, '0.01');
    claim(world.services, token, to);
    // For the second case the payment must stay unmined, or its nonce would be used up before
    // `overtake` can take it.
    chain().isMining = what === 'its report';
    await passTime(30_000);
    const [sent] = paymentsTo(chain(), to);
    if (!sent) throw new Error('not paid');
    if (what === 'the payment') {
      await overtake(sent.nonce);
    }
    // The lost payment counts as dead only after some minutes.
    await passTime(300_000);
    expect([paid(to), status(token)]).toEqual([1, 'delivered']);
    end();
  },
);

test('a claim with a wrong code is not paid, one with the right code is', async () => {
  const to = `0x${'c0'.repeat(20)}`;
  const token = sender.send('code', '0.01');
  claim(world.services, token, to, 'ABCDEFGJ');
  expect(await hurry(sender.wake())).toMatchObject({ signed: 0, rejected: 1 });
  expect([paid(to), status(token)]).toEqual([0, 'code_mismatch']);
  // The rejection isn't final: a new claim with the right code is paid although the status was
  // `code_mismatch`.
  claim(world.services, token, to);
  expect(await hurry(sender.wake())).toMatchObject({ signed: 1 });
});

test.each(['cancel', 'sendOn'] as const)(
  'a transfer is either paid or taken back, whichever comes first: %s',
  async (takeBack) => {
    const claimers = ['1', '2'].map((digit) =>
      `0x${digit}${takeBack === 'cancel' ? 'c' : 'd'}`.padEnd(42, '0'),
    );
    const tokens = claimers.map((to, at) => {
      const token = sender.send(`${takeBack} ${at}`, '0.0001');
      claim(world.services, token, to);
      Object.assign(world.services.etransfers.find(token) ?? {}, { status: 'insufficient' });
      return token;
    });
    // The slow chain keeps the run at its first payment long enough for both transfers to be taken
    // back at that moment.
    chain().behave({ delayMs: 2000 });
    const run = sender.wake();
    // The first payment is running but not signed yet, and the second is only planned.
    await waitUntil(() => sender.isBusy(tokens[0] ?? ''));
    const takenBack = await hurry(Promise.all(tokens.map((token) => sender[takeBack](token))));
    // The first transfer is refused because its payment is already under way. The second one is
    // taken back, and the run must then skip it, though it was in the plan.
    expect(takenBack.map(Boolean)).toEqual([false, true]);
    chain().behave('normal');
    expect(await hurry(run)).toMatchObject({ signed: 1, notes: [] });
    expect(claimers.map(paid)).toEqual([1, 0]);
  },
);

test.each(['cancel', 'reissue'])(
  'a transfer that another phone takes back is not paid by this one: %s',
  async (way) => {
    const to = `0x${way === 'cancel' ? 'b1' : 'b2'}`.padEnd(42, '0');
    const token = sender.send(way, '0.0001');
    claim(world.services, token, to);
    chain().behave({ delayMs: 1000 });
    const run = sender.wake();
    await waitUntil(() => sender.isBusy(token));
    // Neither change passes through this phone, so it can learn of them only from the service. The
    // reissue is imitated by renaming the token in the service's record and clearing the
    // destination.
    const transfer = world.services.etransfers.find(token);
    if (way === 'cancel') {
      world.services.etransfers.ask(EMAIL, buildEtransferAction('etransfer-cancel', token));
    } else Object.assign(transfer ?? {}, { token: `${token}2`, status: 'open', destination: '' });
    chain().behave('normal');
    const { signed, notes } = await hurry(run);
    // Nothing is signed, the user gets one note, and no payment stays in the outbox that could be
    // sent later.
    expect([signed, notes.length, sender.getOutbox().length, paid(to)]).toEqual([0, 1, 0, 0]);
  },
);

test.each(['cancel', 'sendOn'] as const)(
  'a paid transfer is not taken back, even if the pay service doesn’t know of the payment: %s',
  async (takeBack) => {
    const to = `0x${takeBack === 'cancel' ? 'b5' : 'b6'}`.padEnd(42, '0');
    const token = sender.send(`paid, then ${takeBack}`, '0.0001');
    claim(world.services, token, to);
    // The service no longer hears the phone, so it never gets the payment's hash. Only the phone's
    // own records can now prevent the transfer from being taken back.
    isHeard = false;
    await hurry(sender.wake());
    await passTime(30_000);
    expect(paid(to)).toBe(1);
    // Without the payment's hash the service still waits for a top-up.
    Object.assign(world.services.etransfers.find(token) ?? {}, { status: 'insufficient' });
    expect(await hurry<unknown>(sender[takeBack](token))).toBeFalsy();
    expect(status(token)).toBe('insufficient');
  },
);

test.each(['lost at once', 'lost after a report'])(
  'a lost payment is not sent again if another phone has cancelled its transfer, and it blocks no other payment: %s',
  async (way) => {
    const isReported = way === 'lost after a report';
    const payee = `0x${isReported ? 'b3' : 'b4'}`.padEnd(42, '0');
    const token = sender.send(way, '0.0001');
    claim(world.services, token, payee);
    chain().isMining = false;
    // In this case the payment disappears as it is sent, so no report follows and the status stays
    // `awaiting_release`. In the other case it is lost only after the service has its hash.
    if (!isReported) chain().onNextSend('vanish');
    await hurry(sender.wake());
    expect(status(token)).toBe(isReported ? 'releasing' : 'awaiting_release');
    const [lost] = paymentsTo(chain(), payee);
    chain().drop(lost?.hash ?? '');
    chain().behave('normal');
    // The cancellation goes straight to the service. The phone notices it only when the lost
    // payment is sent again.
    world.services.etransfers.ask(EMAIL, buildEtransferAction('etransfer-cancel', token));
    chain().isMining = true;
    sender.retryAll();
    await passTime(60_000);
    expect([paid(payee), status(token), sender.getOutbox()]).toEqual([0, 'cancelled', []]);

    const next = releaseTx(ADDRESS, claimed);
    if (next) await hurry(sender.payNow(next));
    // The next payment must take the nonce of the lost one. With a higher nonce it would leave a
    // gap, and the chain would hold it back until the gap is filled.
    expect(chain().transactions.at(-1)).toMatchObject({ nonce: lost?.nonce });
  },
);

test('a transfer is not taken back while its lost payment may still arrive', async () => {
  const to = `0x${'e1'.repeat(20)}`;
  const token = sender.send('lost', '0.0001');
  claim(world.services, token, to);
  chain().isMining = false;
  chain().onNextSend('vanish');
  await hurry(sender.wake());
  chain().drop(paymentsTo(chain(), to)[0]?.hash ?? '');
  chain().behave('normal');
  // The payment is signed, and a signed transaction stays valid until its nonce is used. If the
  // transfer were cancelled now, the payment could still arrive afterwards.
  expect(await hurry(sender.cancel(token))).toBe(false);
  chain().isMining = true;
  sender.retryAll();
  await waitUntil(() => paid(to) === 1);
});

test('a discarded payment is repeated only with the user’s approval, even if it is lost', async () => {
  const to = `0x${'e2'.repeat(20)}`;
  const token = sender.send('discarded', '0.0001');
  claim(world.services, token, to);
  chain().isMining = false;
  chain().onNextSend('vanish');
  await hurry(sender.wake());
  // Kept before the payment is dropped, because `overtake` needs it later.
  const nonce = paymentsTo(chain(), to)[0]?.nonce ?? 0;
  chain().drop(paymentsTo(chain(), to)[0]?.hash ?? '');
  chain().behave('normal');
  sender.discardIntent(sender.getOutbox()[0]?.id ?? '');
  // Called twice, as the question must be the same in both stages: first while the discarded
  // payment may still be mined, then after its nonce was used by another transaction and it counts
  // as lost.
  async function expectQuestion(): Promise<void> {
    const { signed, plan } = await hurry(sender.wake());
    const asked = plan.filter(({ action }) => action === 'tap');
    expect([signed, asked]).toMatchObject([0, [{ reason: 'discarded' }]]);
  }
  await expectQuestion();
  await overtake(nonce);
  await passTime(15 * 60_000);
  await expectQuestion();
  await hurry(sender.wake(true));
  await passTime(3000);
  expect([paid(to), status(token)]).toEqual([1, 'delivered']);
});

test('a payment that the recipient’s contract refuses on the chain is repeated only with the user’s approval', async () => {
  const to = `0x${'e3'.repeat(20)}`;
  let isRefusing = false;
  // The contract looks at the flag whenever it is called. It can thus accept the trial before the
  // payment and refuse the payment itself once it is mined.
  const run = () => {
    if (isRefusing) throw new Revert('no coins please');
    return {};
  };
  chain().deploy(to, { run });
  const token = sender.send('refused', '0.0001');
  claim(world.services, token, to);
  // Nothing is lost here. The app just stays open and pays by itself.
  const end = await sender.lieOpen(() => false);
  chain().isMining = false;
  await waitUntil(() => paid(to) === 1);
  isRefusing = true;
  chain().isMining = true;
  await waitUntil(() => paid(to) === 0);
  // The contract accepts the trial again.
  isRefusing = false;
  await passTime(10 * 60_000);
  // The app was open for ten minutes and the trial would succeed again, yet there is no second
  // payment: an undone payment turns the claim into a question to the user.
  expect([paid(to), status(token)]).toEqual([0, 'awaiting_release']);
  end();
  await hurry(sender.wake(true));
  await passTime(3000);
  expect([paid(to), status(token)]).toEqual([1, 'delivered']);
});

test('a payment that takes more than three times the usual gas is made only with the user’s approval', async () => {
  // With the 21,000 gas of a plain transfer the payees need 63,000 and 63,001. The first is
  // exactly three times the usual amount and is still paid, the second is one unit above.
  const payees = [42_000n, 42_001n].map((gas, at) => {
    const to = `0x${'f'.repeat(39)}${at}`;
    chain().deploy(to, { run: () => ({ gas }) });
    const token = sender.send(`${gas} gas`, '0.0001');
    claim(world.services, token, to);
    return to;
  });
  expect(await hurry(sender.wake())).toMatchObject({ signed: 1, notes: [expect.any(String)] });
  // The first run found the high cost only when it tried to pay, and left a note. Now the plan
  // already knows it and asks.
  const { plan } = await hurry(sender.wake());
  expect(plan.filter(({ action }) => action === 'tap')).toMatchObject([{ reason: 'costly' }]);
  expect(payees.map(paid)).toEqual([1, 0]);
  await hurry(sender.wake(true));
  expect(payees.map(paid)).toEqual([1, 1]);
});

test.each(['eth_base', 'usdc_base'])(
  'the recipient is told that money is missing, and is paid after a top-up: %s',
  async (asset) => {
    const to = `0x${asset === 'eth_base' ? 'd1'.repeat(20) : 'd2'.repeat(20)}`;
    const usdc = chain().token('USDC');
    const token = sender.send(asset, '20', asset);
    const held = usdc.balanceOf(ADDRESS);
    claim(world.services, token, to);
    // For the token the coins stay, so that only the token is missing and not the fee.
    chain().setBalance(ADDRESS, asset === 'eth_base' ? 0n : 10n ** 18n);
    usdc.setBalance(ADDRESS, 0n);
    // With the user's approval no limit can hold the claim back, so the missing money is the only
    // reason why nothing is signed.
    expect(await hurry(sender.wake(true))).toMatchObject({ signed: 0, notes: [] });
    expect(status(token)).toBe('insufficient');

    chain().setBalance(ADDRESS, 10n ** 20n);
    usdc.setBalance(ADDRESS, held);
    await hurry(sender.wake(true));
    await passTime(3000);
    expect(status(token)).toBe('delivered');
  },
);

test('if the app is closed at any step of a release, the claim is paid once after the next start', {
  timeout: 120_000,
}, async () => {
  let isCutOff = true;
  // Allows one step more each time until the release completes within its steps, so the app has
  // been closed once at each earlier step.
  for (let steps = 1; isCutOff; steps += 1) {
    const to = `0x${steps.toString(16).padStart(40, 'e')}`;
    const own: Disk = { outbox: null, transfers: null };
    let left = Number.POSITIVE_INFINITY;
    const stepsLeft = () => left--;
    const first = await startSender({ services: world.services, disk: own, stepsLeft });
    const token = first.send(`step ${steps}`, '0.0001');
    claim(world.services, token, to);
    // Set only now, so that the start, the transfer and the claim don't use up steps.
    left = steps;
    let isDone = false;
    first.wake(true).then(() => {
      isDone = true;
    });
    await passTime(5000);
    isCutOff = !isDone;
    // Stops what is left of the first phone, or it could go on working beside the next one, which
    // uses the same disk.
    left = 0;
    first.end();

    const next = await startSender({ services: world.services, disk: own });
    await hurry(next.wake(true));
    await passTime(5000);
    next.end();
    expect([paid(to), status(token)], `after ${steps} steps`).toEqual([1, 'delivered']);
  }
});
