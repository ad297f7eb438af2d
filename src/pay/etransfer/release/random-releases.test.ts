/*
 * Plays 50 random events per run against a simulated pay service and chain: transfers, claims,
 * cancellations, restarts, lost messages and chain faults. Afterwards it removes the faults, gives
 * the phones time to catch up and counts the payments to each claimer. The run's number seeds the
 * generator that picks events and losses, so a failed run can be repeated by its number. `disk`
 * outlives the restarts of the first phone, while `sender` and `life` are replaced by each of
 * them.
 */
import { expect, test } from 'vitest';
import type { Reaction } from '../../../../sandbox/evm/node.ts';
import { mulberry32 } from '../../../core/mulberry32.ts';
import { paymentsTo } from '../../../outbox/engine/test-app.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { ADDRESS, baseChain, claim, type Disk, type Sender, startSender } from './test-sender.ts';

/**
 * The runs share this world, so names of transfers and addresses of claimers contain the run's
 * number.
 */
const world = startTestWorld();
/** Set `RUNS=200` to search for rare faults. */
const RUNS = Number(process.env.RUNS ?? 4);
const REACTIONS: readonly Reaction[] = [
  'answer',
  'break-off',
  'vanish',
  'silence',
  'swallow',
  'lose-sequencer',
];

/** A transfer, and the addresses that have claimed it, in order. */
type Sent = { token: string; isCancelled: boolean; readonly claimers: string[] };

test.each(Array.from({ length: RUNS }, (_, run) => run + 1))(
  'run %i: despite failures every claim is paid once, to the last claimer, unless the transfer was cancelled',
  { timeout: 60_000 },
  async (run) => {
    const { services } = world;
    const chain = baseChain(services);
    const random = mulberry32(run);
    // The list must not be empty, or the result is undefined despite its type. Callers check
    // `transfers` first.
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const disk: Disk = { outbox: null, transfers: null };
    const transfers: Sent[] = [];
    let isLossy = true;
    let life = { left: 0 };
    let people = 0;

    async function start(): Promise<Sender> {
      // The phone counts down its own object, not `life`. Work that a closed phone has left behind
      // therefore still finds its used-up counter after `life` belongs to the next phone.
      const own = { left: Number.POSITIVE_INFINITY };
      life = own;
      const stepsLeft = () => own.left--;
      return startSender({ services, disk, stepsLeft, isHeard: () => !isLossy || random() < 0.7 });
    }
    let sender = await start();
    /** In every other run the sender has a second phone with the same recovery phrase. */
    const second =
      run % 2 === 0
        ? await startSender({
            ...{ services, disk: { outbox: null, transfers: null } },
            isHeard: () => !isLossy || random() < 0.7,
          })
        : null;
    // A function, because a restart replaces `sender`.
    const phones = () => (second ? [sender, second] : [sender]);
    const statusOf = ({ token }: Sent) => services.etransfers.find(token)?.status ?? '';
    /** Once a phone has tried to pay a transfer, no other phone can reissue it. */
    const maySendOn = (phone: Sender, transfer: Sent) =>
      ['open', 'code_mismatch'].includes(statusOf(transfer)) ||
      (statusOf(transfer) === 'insufficient' && phone.hasMade(transfer.token));

    function claimOne(code?: string): void {
      const transfer = transfers.length > 0 ? pick(transfers) : null;
      if (!transfer) return;
      people += 1;
      // Two halves of 20 hex digits, the run and the claimer: run 3 and person 7 give an address
      // with a 3 in the middle and a 7 at the end. As no address occurs twice, its payments belong
      // to one claim.
      const to = `0x${[run, people].map((part) => part.toString(16).padStart(20, '0')).join('')}`;
      // Claims with a wrong code aren't recorded, since nobody may be paid for them.
      if (claim(services, transfer.token, to, code) && !code) transfer.claimers.push(to);
    }

    // An entry that occurs twice is picked twice as often. Wakes aren't awaited, so later events
    // can interrupt them.
    const events: readonly (() => unknown)[] = [
      () => {
        const name = `${run}-${transfers.length}`;
        const token = sender.send(name, '0.001');
        transfers.push({ token, isCancelled: false, claimers: [] });
      },
      () => claimOne(),
      () => claimOne(),
      () => claimOne('WRNGCDE2'),
      () => void sender.wake(),
      () => void sender.wake(),
      () => void sender.wake(true),
      async () => {
        const phone = pick(phones());
        const transfer = transfers.find(
          (sent) => statusOf(sent) !== 'open' && maySendOn(phone, sent),
        );
        // A reissue gives the transfer a new token, and later lookups need that one. Without a
        // result the old token stays valid.
        if (transfer)
          transfer.token = (await hurry(phone.sendOn(transfer.token))) ?? transfer.token;
      },
      () => void second?.wake(true),
      async () => {
        const transfer = transfers.length > 0 ? pick(transfers) : null;
        if (transfer && (await hurry(sender.cancel(transfer.token)))) transfer.isCancelled = true;
      },
      // Payments in the queue are sent again or discarded by the user.
      () => sender.retryAll(),
      () => sender.discardIntent(sender.getOutbox()[0]?.id ?? ''),
      async () => {
        // The phone gets 0 to 11 more steps and is then cut off, possibly in the middle of a
        // payment. The next one starts from what is on the disk by then.
        life.left = Math.floor(random() * 12);
        await passTime(2000);
        life.left = 0;
        sender.end();
        sender = await start();
      },
      () => chain.onNextSend(pick(REACTIONS)),
      () => chain.behave(pick(['normal', 'gone'])),
      () => chain.findLate(pick([0, 5, 60])),
      () => chain.setBalance(ADDRESS, pick([0n, 10n ** 18n])),
      () => {
        chain.isMining = !chain.isMining;
      },
    ];
    for (let step = 0; step < 50; step += 1) {
      await pick(events)();
      await passTime(pick([200, 1000, 5000]));
    }

    // From here on nothing fails, so whatever is still unpaid has to be settled by the phones
    // themselves. `wake(true)` also gives the user's approval, without which claims with a
    // discarded payment would stay open.
    isLossy = false;
    chain.onNextSend(null);
    chain.behave('normal');
    chain.findLate(0);
    chain.isMining = true;
    chain.setBalance(ADDRESS, 10n ** 18n);
    for (let rounds = 0; rounds < 8; rounds += 1) {
      await passTime(30_000);
      for (const phone of phones()) void phone.wake(true);
    }
    await passTime(30_000);
    for (const { token, isCancelled, claimers } of transfers) {
      const payments = claimers.map((to) => paymentsTo(chain, to).length);
      const status = services.etransfers.find(token)?.status;
      // Without an initial value, `reduce` below would throw on an empty list.
      if (claimers.length === 0) continue;
      // Fewer than 1 means no payment for a cancelled transfer, fewer than 2 at most one for the
      // others.
      expect(
        payments.reduce((sum, count) => sum + count),
        `${token}: ${status}`,
      ).toBeLessThan(isCancelled ? 1 : 2);
      if (isCancelled) continue;
      // Together with the sum above, this means that earlier claimers got nothing. A transfer that
      // isn't delivered must be waiting for a new claim, for example after a reissue.
      if (status === 'delivered') expect(payments.at(-1)).toBe(1);
      else expect(status, `${token}: ${payments}`).toMatch(/open|code_mismatch/);
    }
    for (const phone of phones()) phone.end();
  },
);
