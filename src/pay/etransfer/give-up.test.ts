/*
 * Runs direct transfers that end without a normal payment against a simulated chain and pay
 * service. `startDirect` creates a transfer at the service, holds its money and records it as
 * "asked"; each test then lets the payment fail, get lost or never start. `reportGivenUp` has to
 * find the outcome and report it, driven by store changes and by timers that `passTime` moves on.
 * The tests compare two things: the money still held on the phone, and the status that the service
 * has for the transfer.
 */
import { expect, test } from 'vitest';
import type { Reaction } from '../../../sandbox/evm/node.ts';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import type { PayNow } from '../../outbox/engine/payment.ts';
import { owner, paymentsTo } from '../../outbox/engine/test-app.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { parseEtransferCreate } from './answers.ts';
import { ADDRESS, BASE, baseChain, EMAIL, startSender } from './release/test-sender.ts';
import { buildEtransferCreate } from './requests.ts';

const world = startTestWorld();
const DESTINATION = `0x${'d1'.repeat(20)}`;

const order = { email: 'bob@example.com', amount: '0.4', asset: 'eth_base' };

/** Creates a direct transfer, like the form does. */
async function startDirect() {
  const { services } = world;
  baseChain(services).setBalance(ADDRESS, 10n ** 18n);
  const sender = await startSender({ services, disk: { outbox: null, transfers: null } });
  const [{ giveUp, settleDirect, reportGivenUp }, holds, { release, releaseTx }] =
    await Promise.all([
      import('./give-up.ts'),
      import('../../wallet/holds.ts'),
      import('./release/release.ts'),
    ]);
  const body = buildEtransferCreate({
    ...{ ...order, mode: 'direct', destination: DESTINATION, sender_address: ADDRESS },
  });
  const created = parseEtransferCreate(services.etransfers.ask(EMAIL, body));
  if (!created.ok) throw new Error(created.error);
  const { ref, token } = created.value;
  // The hold is set by hand from a row like those in the service's list. It covers 0.4 ETH, so
  // `held()` starts at 4 × 10^17 base units.
  holds.setEtrHolds([{ ...order, app_ref: ref, status: 'awaiting_release' }]);
  const draft = releaseTx(ADDRESS, {
    ...{ ref, asset: order.asset, amount: '0.4', amount_base: '400000000000000000', usd: 1 },
    ...{ destination: DESTINATION, claim_mac: '', claim_variant: '', symbol: 'ETH' },
    recipient_email: '',
  });
  if (!draft) throw new Error('no draft');
  const { saveDirect } = await import('./etransfer-store.ts');
  // "asked" is the stage that `reportGivenUp` looks for when it starts, so this record is what
  // lets it pick up a transfer after the app was closed.
  saveDirect({ ref, token }, 'asked');
  const ask = async (request: string) => {
    const answer = services.etransfers.ask(EMAIL, request);
    return { ok: answer.success, text: JSON.stringify(answer) };
  };
  return {
    ...{ sender, draft, ask, giveUp, settleDirect, reportGivenUp, transfer: { ref, token } },
    // A declined or refused payment rejects, which is an expected outcome here, so it becomes
    // null. `post` answers true without passing anything on to the service.
    pay: (pay: PayNow = sender.payNow) =>
      hurry(release({ ref, token, draft }, { pay, post: async () => true }).catch(() => null)),
    held: () => holds.heldBaseFor(holds.getEtrHolds(), BASE, undefined),
    status: () => services.etransfers.find(token)?.status,
  };
}

test.each<[string, Reaction | 'declined' | 'refused' | 'ended', string]>([
  ['the user declined', 'declined', 'cancelled'],
  ['the node refused', 'refused', 'cancelled'],
  ['the app was closed before the user had decided', 'ended', 'cancelled'],
  ['no node answered', 'silence', 'delivered'],
])(
  'if %s, a direct transfer holds no money, and the pay service learns whether it was paid',
  async (_, way, status) => {
    const chain = baseChain(world.services);
    const { sender, transfer, pay, ask, held, ...direct } = await startDirect();
    expect(held()).toBe(4n * 10n ** 17n);
    if (way === 'refused') chain.refuse('eth_sendRawTransaction', 'transaction underpriced');
    else if (way !== 'declined' && way !== 'ended') chain.onNextSend(way);
    if (way !== 'ended') {
      // For the ways other than "declined", undefined selects the default `sender.payNow`, so the
      // payment really goes to the chain.
      await pay(way === 'declined' ? () => Promise.reject(new Error('no')) : undefined);
      // `giveUp` rejects while the payment may still be mined, as it may when no node answered.
      // The transfer then stays "asked" until `reportGivenUp` settles it.
      await hurry(direct.giveUp(transfer).catch(() => {}));
      // A payment that was sent is already subtracted from the balance.
      expect(held()).toBe(0n);
    }

    // Counts cancel requests only. The first one times out, and so does the list request that
    // follows it, because `tries` is still 1. The second is refused, but the list now gets through
    // and shows that the service still waits, so the report is repeated.
    let tries = 0;
    const end = direct.reportGivenUp(async (request) => {
      if (request.includes('etransfer-cancel')) tries += 1;
      if (tries === 1) return { ok: false, text: 'Timed out reaching Pay.' };
      const isBroken = tries === 2 && request.includes('etransfer-cancel');
      return isBroken ? { ok: false, text: '{"response":"Out of order."}' } : ask(request);
    });
    // The pauses between reports are 20 s and then 40 s, so the third cancel request comes after
    // about 60 s.
    await passTime(70_000);
    expect([direct.status(), held()]).toEqual([status, 0n]);
    end();
    chain.refuse('eth_sendRawTransaction', null);
    sender.end();
  },
);

test.each<[string, Reaction, string]>([
  ['a lost payment that the user discards', 'lose', 'discarded'],
  ['a lost payment whose nonce another phone uses', 'lose', 'overtaken'],
  ['a pending payment whose nonce another phone uses', 'answer', 'overtaken'],
])(
  'a transfer with %s is cancelled once the payment can’t be mined any more',
  async (_, reaction, first) => {
    const chain = baseChain(world.services);
    const { sender, transfer, pay, held, status, ...direct } = await startDirect();
    const countPaid = () => paymentsTo(chain, DESTINATION).length;
    // The case above in which no node answered pays the same address, so the count is compared
    // with its former value and not with 0.
    const before = countPaid();
    // Without new blocks the payment stays unmined, and its nonce is free for another transaction.
    chain.isMining = false;
    chain.onNextSend(reaction);
    await pay();
    chain.behave('normal');
    const end = direct.reportGivenUp(direct.ask);
    // The payment may still be mined, so this only marks the transfer as undecided. From then on
    // each change of the payments makes `reportGivenUp` check it again.
    await hurry(direct.settleDirect(transfer));

    const discard = () => sender.discardIntent(sender.getOutbox()[0]?.id ?? '');
    /** Another phone with the same recovery phrase uses the nonce. */
    async function overtake(): Promise<void> {
      const nonce = chain.nonceOf(ADDRESS);
      // The owner pays himself, so the transaction uses up the nonce without adding a payment to
      // `DESTINATION`.
      const raw = await owner.signTransaction({
        ...{ chainId: BASE, type: 'eip1559', to: owner.address, gas: 21_000n, nonce },
        ...{ maxFeePerGas: 10n ** 11n, maxPriorityFeePerGas: 10n ** 11n },
      });
      chain.accept(await decodeTransaction(raw, BASE));
      chain.isMining = true;
    }
    // Neither step is enough alone: a discarded payment could still be mined, and one that was
    // overtaken could be sent again by the user. Both orders must end in a cancelled transfer.
    const steps = first === 'discarded' ? [discard, overtake] : [overtake, discard];
    const seen = [];
    for (const step of steps) {
      await step();
      // Longer than the longest pause between two reports, which is 10 minutes.
      await passTime(15 * 60_000);
      // For a lost payment that is overtaken first, this gives [false, 'awaiting_release'] and
      // then [true, 'cancelled'].
      seen.push([held() === 0n, status()]);
    }
    // A discarded payment holds no money. A payment whose nonce was taken waits for the user, who may send
    // it again.
    expect(seen).toEqual([
      [first === 'discarded' || reaction === 'answer', 'awaiting_release'],
      [true, 'cancelled'],
    ]);
    expect(countPaid()).toBe(before);
    end();
    sender.end();
  },
);

test.each(['when the app ended', 'without an answer'])(
  'a direct transfer that was ordered %s is cancelled and holds no money',
  async (way) => {
    const { sender, transfer, held, status, ...direct } = await startDirect();
    const { forgetDirect, forgetOrder, getEtransferStore, storeOrder } = await import(
      './etransfer-store.ts'
    );
    const { email, amount, asset } = order;
    // The answer with the transfer's reference was lost.
    forgetDirect(transfer.ref);
    const note = { email, amount, asset, destination: DESTINATION, orderedAt: Date.now() };
    let end = () => {};
    // Here the reports already run when the order is stored, so the store's change starts the
    // timer for orders. In the other case `reportGivenUp` looks for orders as soon as it starts.
    if (way === 'without an answer') end = direct.reportGivenUp(direct.ask);
    await storeOrder(note);
    // The user has ordered the same again and got an answer. That second transfer must be kept.
    await storeOrder({ ...note });
    // `forgetOrder` compares objects, not fields. It removes only the second note, and the equal
    // first one stays to be recalled.
    forgetOrder(getEtransferStore().orders[1] ?? note);
    expect(held()).toBe(4n * 10n ** 17n);
    if (way === 'when the app ended') end = direct.reportGivenUp(direct.ask);
    // Unanswered orders are looked up again after 60 s.
    await passTime(70_000);
    expect([status(), held(), getEtransferStore().orders]).toEqual(['cancelled', 0n, []]);
    end();
    sender.end();
  },
);

test('a given-up transfer is reported only by the account that made it', async () => {
  const { sender, transfer, status, ...direct } = await startDirect();
  const { changeKnownBackup } = await import('../account/registry-backup-known.ts');
  const { forgetDirect, saveDirect } = await import('./etransfer-store.ts');
  const signIn = (email: string) => changeKnownBackup({ email });
  signIn(EMAIL);
  // `saveDirect` keeps the account of an existing record. Only a new record takes the account that
  // is signed in now, so the old one has to go first.
  forgetDirect(transfer.ref);
  saveDirect(transfer, 'asked');

  signIn('bob@example.com');
  let present = 'bob@example.com';
  // The service answers for whoever is `present`, which the test changes together with the
  // sign-in.
  const end = direct.reportGivenUp(async (request) => {
    const answer = world.services.etransfers.ask(present, request);
    return { ok: answer.success, text: JSON.stringify(answer) };
  });
  await passTime(70_000);
  expect(status()).toBe('awaiting_release');
  present = EMAIL;
  // The upper case shows that accounts are matched without regard to case.
  signIn(EMAIL.toUpperCase());
  // One second is enough, because a change of the known account starts a report at once instead of
  // waiting for the next pause.
  await passTime(1000);
  expect(status()).toBe('cancelled');
  end();
  sender.end();
});
