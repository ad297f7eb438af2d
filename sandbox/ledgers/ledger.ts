import type { Refusal } from '../host.ts';
import { PaymentHosts } from '../payment-hosts.ts';
import type { Exchange } from '../server.ts';

export type Account = {
  readonly balance: bigint;
  /** The sequence number (nonce) of the account's next transaction, on chains that have one. */
  readonly next: bigint;
  /** False until the address gets its first payment. */
  readonly isOpen: boolean;
};

/** A transaction that was checked and decoded. */
export type Transfer = {
  /** In the chain's own spelling. */
  readonly id: string;
  readonly from: string;
  readonly to: string;
  readonly amount: bigint;
  readonly fee: bigint;
  /** How many of the sender's sequence numbers the transaction uses. Default: 1. */
  readonly steps?: bigint;
  /** The last block that can take the transaction. */
  readonly last?: number;
  /** The transaction costs its fee, but moves nothing. */
  readonly isVain?: boolean;
};

export type Payment = Transfer & {
  readonly state: 'waiting' | 'landed' | 'failed' | 'dropped';
  /** The height at which the ledger took the payment, and later the height of the payment's block. */
  readonly height: number;
  readonly atSec: number;
};

type Options = {
  /** The play money of an address that is asked about for the first time. */
  readonly playAmount: bigint;
  readonly firstHeight: number;
  /**
   * The lowest nonce of an account's first payment, on chains that number payments. Unless it is 0, the
   * nonce grows with the time of that payment, so that phones never reuse one after a restart of the
   * sandbox.
   */
  readonly firstNumber?: bigint;
  /** Loads the chain's own library. Only payments need it, and loading takes a while. */
  readonly library?: () => Promise<unknown>;
};

const BLOCK_MS = 1000;
const START_MS = Date.UTC(2026, 0);

/**
 * An account-based chain: balances, a mempool, and one block per second. Blocks are computed only when
 * something reads them. Each chain checks its payments itself.
 */
export class Ledger extends PaymentHosts {
  /** While true, an address that is asked about for the first time holds play money. */
  givesPlayMoney = true;
  /**
   * Accounts with many users, such as exchanges. Payments to them need a tag or a memo that names the user.
   */
  readonly shared = new Set<string>();
  /** More accounts with many users, which only a public directory marks as such. */
  readonly listed = new Set<string>();
  readonly #options: Options;
  readonly #accounts = new Map<string, Account>();
  #payments: Payment[] = [];
  #isMoving = true;
  /** All blocks up to this one were full. */
  #fullUntil = 0;
  /** When the ledger was frozen; null while it runs. */
  #stoppedAtMs: number | null = null;
  /** The frozen copies for hosts that get no new blocks, by the order in which the hosts were opened. */
  readonly #frozen = new Map<number, this>();
  /** By host: how many seconds after its block a transaction appears in the host's answers. */
  readonly #findsLateSec = new Map<number, number>();
  readonly #hostOf = new WeakMap<Exchange, number>();
  /** What hosts answer after they have taken one of the next payments. */
  readonly #troubles: Refusal[] = [];
  readonly #takers = new WeakSet<Exchange>();
  /** The false answers of each host, by a word of the request. */
  readonly #ownAnswers = new Map<number, ReadonlyMap<string, Refusal>>();

  constructor(options: Options) {
    super();
    this.#options = options;
  }

  override open(
    address: string,
    answer: (path: string, exchange: Exchange, seen: this) => unknown,
  ): void {
    const at = this.hosts.length;
    super.open(address, async (path, exchange) => {
      this.#hostOf.set(exchange, at);
      for (const [word, own] of this.#ownAnswers.get(at) ?? []) {
        if (`${path} ${exchange.body}`.includes(word)) throw own;
      }
      const reply = await answer(path, exchange, this.#frozen.get(at) ?? this);
      const trouble = this.#takers.has(exchange) && this.#troubles.shift();
      if (trouble) throw trouble;
      return reply;
    });
  }

  /**
   * The next payment is taken, but its host answers with this error, for example because the connection to
   * the node behind it broke.
   */
  takeAndFail(trouble: Refusal): void {
    this.#troubles.push(trouble);
  }

  /**
   * From now on a host gets no new blocks, and doesn't pass on the payments that it takes. With
   * `isStanding` false it catches up.
   */
  standStill(at: number, isStanding = true): void {
    if (isStanding) this.#frozen.set(at, this.#freeze());
    else this.#frozen.delete(at);
  }

  /**
   * From now on a host finds a transaction only this long after its block, although its balances and nonces
   * count the transaction at once. Real servers do that, because they ask one machine for the count and
   * another one for the list. Without `at`, all hosts do.
   */
  findLate(lagSec: number, at?: number): void {
    for (const host of at === undefined ? this.hosts.keys() : [at]) {
      this.#findsLateSec.set(host, lagSec);
    }
  }

  /**
   * The payments that the host of this request can find. Each answer that looks for a transaction or lists
   * some has to read them here; balances and nonces are counted from `payments`.
   */
  found(exchange: Exchange): readonly Payment[] {
    const lagSec = this.#findsLateSec.get(this.#hostOf.get(exchange) ?? -1) ?? 0;
    const isInBlock = ({ state }: Payment) => state === 'landed' || state === 'failed';
    const newest = this.height - (lagSec * 1000) / BLOCK_MS;
    return this.payments.filter((payment) => !isInBlock(payment) || payment.height <= newest);
  }

  /**
   * A host gives this answer, a refusal or a lie, to requests with this word in their path or body, such as
   * the name of a method. Null restores the right answer.
   */
  answerOwn(at: number, word: string, answer: Refusal | null): void {
    const others = [...(this.#ownAnswers.get(at) ?? [])].filter(([known]) => known !== word);
    this.#ownAnswers.set(at, new Map(answer ? [...others, [word, answer]] : others));
  }

  /** A frozen copy, including the fields of subclasses. */
  #freeze(): this {
    const copy: this = new (this.constructor as new (options: Options) => this)(this.#options);
    for (const [name, value] of Object.entries(this)) {
      const own = value instanceof Map ? new Map(value) : value;
      Object.assign(copy, { [name]: own instanceof Set ? new Set(own) : own });
    }
    copy.#payments = [...this.payments];
    copy.#isMoving = this.#isMoving;
    copy.#fullUntil = this.#fullUntil;
    for (const [address, account] of this.#accounts) copy.#accounts.set(address, account);
    copy.#stoppedAtMs = this.nowMs;
    return copy;
  }

  /** Loads the library early, for tests whose clock runs too fast to wait for it. */
  async load(): Promise<void> {
    await this.#options.library?.();
  }

  /** While false, the blocks are full: payments wait for a later block, or until they expire. */
  get isMoving(): boolean {
    return this.#isMoving;
  }

  set isMoving(isMoving: boolean) {
    this.#settle();
    if (isMoving && !this.#isMoving) this.#fullUntil = this.height;
    this.#isMoving = isMoving;
  }

  get nowMs(): number {
    return this.#stoppedAtMs ?? Date.now();
  }

  get height(): number {
    return this.#options.firstHeight + this.#blocksSinceStart;
  }

  get #blocksSinceStart(): number {
    return Math.floor((this.nowMs - START_MS) / BLOCK_MS);
  }

  /** Every payment that was ever accepted, in order. */
  get payments(): readonly Payment[] {
    this.#settle();
    return this.#payments;
  }

  payment(id: string): Payment | undefined {
    return this.payments.find((payment) => payment.id === id);
  }

  account(address: string): Account {
    this.#settle();
    const { playAmount, firstNumber = 1n } = this.#options;
    const isRich = this.givesPlayMoney;
    const account = this.#accounts.get(address) ?? {
      balance: isRich ? playAmount : 0n,
      next: firstNumber && firstNumber + BigInt(this.#blocksSinceStart),
      isOpen: isRich,
    };
    this.#accounts.set(address, account);
    return account;
  }

  setBalance(address: string, balance: bigint): void {
    this.#accounts.set(address, { ...this.account(address), balance, isOpen: true });
  }

  /** From now on the address has never been paid. */
  close(address: string): void {
    this.#accounts.set(address, { ...this.account(address), balance: 0n, isOpen: false });
  }

  /** The account as it will be once all waiting payments have landed. */
  pending(address: string): Account {
    const waiting = this.payments.filter(({ state }) => state === 'waiting');
    return waiting.reduce((account, payment) => move(account, address, payment), {
      ...this.account(address),
    });
  }

  /** Puts a payment into the mempool. */
  take(transfer: Transfer, exchange: Exchange): void {
    if (!this.keeps(exchange)) return;
    this.#takers.add(exchange);
    const atSec = Math.floor(this.nowMs / 1000);
    this.#payments = [
      ...this.payments.filter(({ id }) => id !== transfer.id),
      { ...transfer, state: 'waiting', height: this.height, atSec },
    ];
  }

  /** Forgets a waiting payment, as nodes do under load. */
  drop(id: string): void {
    const lost = this.payments.find((payment) => payment.id === id);
    if (lost) this.#forget(lost);
  }

  /**
   * Drops a payment. On chains that number payments, the sender's later ones are dropped, too, because no
   * block can take them.
   */
  #forget(lost: Payment): void {
    const at = this.#payments.indexOf(lost);
    const isNumbered = this.#options.firstNumber !== undefined;
    this.#payments = this.#payments.map((payment, place) => {
      const isBehind = isNumbered && place > at && payment.from === lost.from;
      const isLost = payment.state === 'waiting' && (payment === lost || isBehind);
      return isLost ? { ...payment, state: 'dropped' } : payment;
    });
  }

  /**
   * Puts each waiting payment into the first block after its arrival. If blocks are full, it goes into a
   * later one or expires.
   */
  #settle(): void {
    const { height } = this;
    for (const payment of this.#payments.filter(({ state }) => state === 'waiting')) {
      // An earlier payment has expired in this loop, and this one was dropped with it.
      if (!this.#payments.includes(payment)) continue;
      const fullUntil = this.#isMoving ? this.#fullUntil : height;
      const block = Math.max(payment.height, fullUntil) + 1;
      if (payment.last !== undefined && block > payment.last) {
        this.#forget(payment);
        continue;
      }
      if (block > height) continue;
      const state = payment.isVain ? 'failed' : 'landed';
      this.#payments = this.#payments.map((one) =>
        one === payment ? { ...one, state, height: block } : one,
      );
      for (const address of new Set([payment.from, payment.to])) {
        const account = this.#accounts.get(address);
        if (account) this.#accounts.set(address, move(account, address, payment));
      }
    }
  }
}

/** The account after a payment. */
function move(account: Account, address: string, payment: Transfer): Account {
  const { from, to, amount, fee, steps = 1n, isVain = false } = payment;
  const moved = isVain ? 0n : amount;
  let { balance, next, isOpen } = account;
  if (address === from) {
    balance -= moved + fee;
    next += steps;
  }
  if (address === to && !isVain) {
    balance += moved;
    isOpen = true;
  }
  return { balance, next, isOpen };
}
