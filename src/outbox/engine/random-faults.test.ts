/*
 * Plays seeded random sequences of payments, faults and restarts against a simulated EVM chain,
 * then heals the network and counts what reached each recipient. An order is identified by its
 * recipient's address, so that count shows whether it was paid twice or forgotten. The `disk`
 * object outlives every restart, while `start` replaces `app` and `life`. Nothing is asserted
 * during the random steps. The checks follow the recovery rounds, because before them an unpaid
 * order may just be waiting for its next attempt.
 */
import { expect, test } from 'vitest';
import type { Reaction } from '../../../sandbox/evm/node.ts';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import type { Behaviour } from '../../../sandbox/host.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { draftTo, owner, payElsewhere, paymentsTo, startApp, type TestApp } from './test-app.ts';
import { createGateway } from './test-gateway.ts';

const world = startTestWorld();
/** More runs, such as `RUNS=500`, find rarer faults. */
const RUNS = Number(process.env.RUNS ?? 6);

const REACTIONS: readonly Reaction[] = [
  ...(['answer', 'break-off', 'vanish', 'silence'] as const),
  ...(['already-known', 'wrong-id', 'swallow'] as const),
];
/**
 * "normal" stands twice, so 2 of 7 picks let a node work normally.
 */
const BEHAVIOURS: readonly Behaviour[] = [
  ...(['normal', 'normal', 'gone', 'silent'] as const),
  ...[{ status: 503 }, { delayMs: 700 }, { delayMs: 6000 }],
];

/**
 * What the test expects of one payment. `isGivenUp` and `told` change during the run and decide at
 * the end whether exactly one payment must be found or none is fine too.
 */
type Order = {
  readonly to: string;
  /**
   * Set to the recipient's address. Orders that have one are paid again and again by a later
   * event, and still only one payment may land.
   */
  readonly purpose?: string;
  /**
   * A queued order is owed from the start, whatever `told` says.
   */
  readonly isQueued: boolean;
  /** Signed for another phone. If another payment takes its nonce, it can't land, and the user reads so. */
  readonly isHandOff?: boolean;
  /** A trade, whose price is valid for ten minutes. */
  readonly isCall?: boolean;
  /**
   * Lifts the demand that the payment lands, but not the limit of one payment.
   */
  isGivenUp: boolean;
  /** The last text that the user has read. */
  told?: string;
};

// The run number is also the seed, so the number in a failed test's name is enough to repeat its
// random choices.
test.each(Array.from({ length: RUNS }, (_, run) => run + 1))(
  'run %i: random faults, restarts and presses never pay twice, and the user reads about every unpaid payment',
  { timeout: 60_000 },
  async (run) => {
    const random = mulberry32(run);
    // A draw of 0.5 from 7 items gives index 3. An empty list gives undefined despite the type, so
    // callers with lists that may be empty check the length first.
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const chain = world.services.evm.chain(1);
    const disk: { outbox: string | null } = { outbox: null };
    const orders: Order[] = [];
    /** The packets that other phones carry. */
    const packets: string[] = [];
    // Draws from the same generator as the events, so the gateway's choices follow from the seed
    // too.
    const gateway = createGateway(random);
    let life = { left: 0 };

    async function start(): Promise<TestApp> {
      // Each app counts down an object of its own. With a shared one, a restart would give the
      // ended app new steps.
      const own = { left: Number.POSITIVE_INFINITY };
      life = own;
      const next = await startApp({
        disk,
        request: gateway.request,
        // Returns the count before lowering it, so 2 gives 2, 1, 0, -1. Infinity stays Infinity
        // until the restart event sets a number.
        stepsLeft: () => own.left--,
      });
      await next.unlock();
      return next;
    }
    let app = await start();

    function pay(order: Order): void {
      // An answer that arrives after a restart was never shown to the user, so it must not change
      // `told`.
      const asked = app;
      const tell = (told: string) => {
        if (app === asked) order.told = told;
      };
      app.payNow(draftTo(order.to), { purpose: order.purpose ?? '' }).then(
        ({ kind }) => tell(kind),
        () => tell('rejected'),
      );
    }
    // The draft's amount of 7 matches the value 0x7 of the signed call. Unlike in `pay`, a
    // rejection leaves `told` as it was, so an earlier "sent" still makes the order owed.
    function trade(order: Order): void {
      const asked = app;
      const sign = app.signEvmCall({ to: order.to as `0x${string}`, value: '0x7', data: '0x12' });
      app.payNow(draftTo(order.to, { amountBase: '7' }), { sign }).then(
        ({ kind }) => {
          if (app === asked) order.told = kind;
        },
        () => {},
      );
    }
    /** The trades that are too old to be sent, as the user reads. He makes them again. */
    const findLate = () => {
      const late = app.getOutbox().filter(({ lastError = '' }) => lastError.includes('Make a new'));
      return orders.filter(({ to }) => late.some((entry) => entry.to === to));
    };
    async function solve(): Promise<void> {
      const { raiseCall, cancelCall } = await import('../form/stuck-call.ts');
      const { isOutdatedCall } = await import('./entry.ts');
      const entry = app
        .getOutbox()
        .find(({ status, ...one }) => 'isCall' in one && ['stuck', 'behind'].includes(status));
      if (entry?.kind !== 'intent') return;
      const isLate = isOutdatedCall(entry);
      const given = orders.find(({ to }) => to === entry.to);
      // A cancelled trade may still land first, so both outcomes have to be accepted before the
      // cancellation starts.
      if (isLate && given) given.isGivenUp = true;
      const solution = (isLate ? cancelCall : raiseCall)(entry);
      solution.then(({ draft, options }) => app.payNow(draft, options)).catch(() => {});
    }

    function order(kind: 'online' | 'queued' | 'purpose'): void {
      // The third order of run 10 goes to 0xaa2bbb…, padded to the 42 characters of an address.
      const to = `0x${run.toString(16)}a${orders.length.toString(16)}`.padEnd(42, 'b');
      const purpose = kind === 'purpose' && { purpose: to };
      const next: Order = { to, ...purpose, isQueued: kind === 'queued', isGivenUp: false };
      orders.push(next);
      if (next.isQueued) app.enqueue(draftTo(to));
      else pay(next);
    }

    async function handOver(): Promise<void> {
      const [{ signHardSend }, { warmEvm }, { getPayments }] = await Promise.all([
        import('../hand-off/sign-hard-send.ts'),
        import('../../chains/state/evm-state.ts'),
        import('./payment-list.ts'),
      ]);
      const to = `0x${run.toString(16)}c${orders.length.toString(16)}`.padEnd(42, 'b');
      // The time limits keep a node that never answers from holding up the whole run.
      await Promise.race([warmEvm(1, owner.address), passTime(3000)]);
      await Promise.race([signHardSend(draftTo(to)).catch(() => {}), passTime(3000)]);
      // Signing may have failed or still be going on, so the payment list decides whether there is
      // a packet. Without one, no order is recorded and nothing is owed.
      const signed = getPayments().find((payment) => payment.to === to && payment.kind === 'hard');
      if (signed?.kind !== 'hard') return;
      packets.push(signed.raw);
      orders.push({ to, isQueued: true, isHandOff: true, isGivenUp: false });
    }

    const events: readonly (() => unknown)[] = [
      () => {
        const to = `0x${run.toString(16)}d${orders.length.toString(16)}`.padEnd(42, 'b');
        const next = { to, isQueued: false, isCall: true, isGivenUp: false };
        orders.push(next);
        trade(next);
      },
      () => {
        const [late] = findLate();
        if (!late) return;
        for (const entry of app.getOutbox().filter(({ to }) => to === late.to)) {
          // Discards about half of the old entries, so the new trade meets both a cleared outbox
          // and one that still holds the old trade.
          if (random() < 0.5) app.discardIntent(entry.id);
        }
        trade(late);
      },
      solve,
      () => {
        gateway.trouble = pick([0, 0, 0.1, 0.6]);
      },
      () => passTime(6 * 60_000),
      handOver,
      async () => {
        if (packets.length === 0) return;
        const packet = await decodeTransaction(`0x${pick(packets)}`, 1);
        // Another phone delivers the payment, or comes too late.
        await Promise.resolve(packet)
          .then((tx) => chain.accept(tx))
          .catch(() => {});
      },
      () => {
        const isPlain = (entry: object) => !('isCall' in entry);
        const stuck = app.getOutbox().find((one) => one.status === 'stuck' && isPlain(one));
        if (stuck) void app.payNow(stuck, { raisesFeeOf: stuck.id }).catch(() => {});
      },
      () => order('online'),
      () => order('queued'),
      () => order('purpose'),
      () => orders.filter(({ purpose }) => purpose).forEach(pay),
      () => app.retryAll(),
      () => {
        const parked = app.getOutbox().find(({ status }) => status === 'parked');
        const given = orders.find(({ to }) => to === parked?.to);
        if (given) given.isGivenUp = true;
        app.discardIntent(parked?.id ?? '');
      },
      async () => {
        // Leaves the app 0 to 7 more steps, so that it stops in the middle of its work. The next
        // app knows only what had reached `disk` by then.
        life.left = Math.floor(random() * 8);
        await passTime(2000);
        life.left = 0;
        app.end();
        app = await start();
      },
      () => chain.onNextSend(pick(REACTIONS)),
      () => chain.onNextSend(pick(REACTIONS)),
      () => pick(chain.nodes).behave(pick(BEHAVIOURS)),
      () => pick(chain.nodes).fallBehind(random() < 0.5),
      () => chain.behave(pick(['normal', 'gone'])),
      () => {
        chain.isMining = !chain.isMining;
      },
      () => {
        chain.countsWaiting = !chain.countsWaiting;
      },
      () => {
        const waiting = chain.transactions.filter(({ state }) => state === 'pending');
        if (waiting.length > 0) chain.drop(pick(waiting).hash);
      },
      () => chain.findLate(pick([0, 3, 20, 90]), pick([undefined, 0, 1])),
      () => chain.raiseFees(pick([0.5, 1.5, 8])),
      () => payElsewhere(chain).catch(() => {}),
    ];

    for (let step = 0; step < 40; step += 1) {
      await pick(events)();
      await passTime(pick([200, 1000, 3000, 10_000]));
    }

    gateway.trouble = 0;
    chain.onNextSend(null);
    chain.behave('normal');
    chain.findLate(0);
    for (const node of chain.nodes) node.fallBehind(false);
    // A transaction can't enter a block while the base fee exceeds its maximum fee, so the lowest
    // base fee frees those signed before a rise.
    chain.fees = { ...chain.network.fees, baseFee: 1n };
    chain.countsWaiting = true;
    chain.isMining = true;
    for (let rounds = 0; rounds < 12; rounds += 1) {
      await passTime(30_000);
      app.retryAll();
      // Closes the nonce gaps that discarded payments have left.
      if (rounds > 5) void app.payNow(draftTo(`0x${'99'.repeat(20)}`)).catch(() => {});
    }
    await passTime(30_000);
    const left = app.getOutbox();
    // Only signed hand-offs and trades may remain, and only if they are parked or dead. Anything
    // else left in the outbox fails the test.
    const isOver = ({ status, end, ...entry }: (typeof left)[number]) =>
      (entry.kind === 'hard' || entry.isCall) && (status === 'parked' || end === 'dead');
    expect(left.filter((entry) => !isOver(entry))).toEqual([]);
    for (const { to, isQueued, isHandOff, isCall, isGivenUp, told = '' } of orders) {
      const count = paymentsTo(chain, to).length;
      const isTold = (isHandOff || isCall) && left.some((entry) => entry.to === to);
      // An order told "sent" must be found exactly once. One told "rejected" may be found once or
      // not at all. A hand-off or trade that is still listed isn't owed, since its entry informs
      // the user.
      const isOwed = !isTold && (isQueued || ['sent', 'unanswered'].includes(told));
      expect(count, `${to}, told: ${told}`).toBeLessThan(2);
      if (isOwed && !isGivenUp) expect(count, `${to}, told: ${told}`).toBe(1);
    }
    // The next run uses the same chain, so the lowered base fee must not remain.
    chain.fees = chain.network.fees;
    app.end();
  },
);
