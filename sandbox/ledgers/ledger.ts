import type { Refusal } from '../host.ts';
import { PaymentHosts } from '../payment-hosts.ts';
import type { Exchange } from '../server.ts';

export type Account = {
  readonly balance: bigint;
  /** The number of its next transaction, where the chain counts them. */
  readonly next: bigint;
  /** False until somebody has paid it. */
  readonly isOpen: boolean;
};

/** A transaction that was checked and decoded. */
export type Transfer = {
  /** As the chain writes it. */
  readonly id: string;
  readonly from: string;
  readonly to: string;
  readonly amount: bigint;
  readonly fee: bigint;
  /** How many of the sender's numbers it uses; 1 unless given. */
  readonly steps?: bigint;
  /** No later block takes it. */
  readonly last?: number;
  /** It costs its fee and moves nothing. */
  readonly isVain?: boolean;
};

export type Payment = Transfer & {
  readonly state: 'waiting' | 'landed' | 'failed' | 'dropped';
  /** When the ledger took it, and then the block that it is in. */
  readonly height: number;
  readonly atSec: number;
};

type Options = {
  /** What an address holds that is asked about for the first time. */
  readonly playAmount: bigint;
  readonly firstHeight: number;
  /**
   * Given where the chain numbers payments: the lowest number of an account's first one. Unless it is 0, it grows
   * with time: after a restart of the sandbox no phone has used it before.
   */
  readonly firstNumber?: bigint;
  /** The chain's own library: only payments need it, and it takes a while. */
  readonly library?: () => Promise<unknown>;
};

const BLOCK_MS = 1000;
const START_MS = Date.UTC(2026, 0);

/**
 * A chain that counts by accounts: balances, a pool, and a block a second. Blocks are worked out when
 * somebody looks. What a payment must be like is for each chain to say.
 */
export class Ledger extends PaymentHosts {
  /** While true, an address that is asked about for the first time holds play money. */
  givesPlayMoney = true;
  /** Accounts with many users: only a tag or a memo says whose a payment is. */
  readonly shared = new Set<string>();
  /** The same, where only a public directory knows it. */
  readonly listed = new Set<string>();
  readonly #options: Options;
  readonly #accounts = new Map<string, Account>();
  #payments: Payment[] = [];
  #isMoving = true;
  /** Up to this block there was no room. */
  #fullUntil = 0;
  /** Since when nothing changes any more. */
  #stoppedAtMs: number | null = null;
  /** By host, in the order in which they were opened: what one sees that stands still. */
  readonly #frozen = new Map<number, this>();
  /** By host: answers of its own, by a word of the question. */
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
    super.open(address, (path, exchange) => {
      for (const [word, own] of this.#ownAnswers.get(at) ?? []) {
        if (`${path} ${exchange.body}`.includes(word)) throw own;
      }
      return answer(path, exchange, this.#frozen.get(at) ?? this);
    });
  }

  /**
   * From now on a host knows nothing new, and keeps to itself what it takes. It goes on where it is told so.
   */
  standStill(at: number, isStanding = true): void {
    if (isStanding) this.#frozen.set(at, this.#freeze());
    else this.#frozen.delete(at);
  }

  /**
   * A host gives an answer of its own, a refusal or a lie, to questions with this word in their path or body:
   * a method, say. Null ends it.
   */
  answerOwn(at: number, word: string, answer: Refusal | null): void {
    const others = [...(this.#ownAnswers.get(at) ?? [])].filter(([known]) => known !== word);
    this.#ownAnswers.set(at, new Map(answer ? [...others, [word, answer]] : others));
  }

  /** A copy, of the fields of heirs, too, for which time has stopped. */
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

  /** For tests in which time flies: nobody waits for the library afterwards. */
  async load(): Promise<void> {
    await this.#options.library?.();
  }

  /** While false, the blocks are full: what was taken waits for a later one, or until it is too old. */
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

  /** Everything that was ever taken, in order. */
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

  /** From now on nobody has ever paid this address. */
  close(address: string): void {
    this.#accounts.set(address, { ...this.account(address), balance: 0n, isOpen: false });
  }

  /** The same with what still waits in the pool. */
  pending(address: string): Account {
    const waiting = this.payments.filter(({ state }) => state === 'waiting');
    return waiting.reduce((account, payment) => move(account, address, payment), {
      ...this.account(address),
    });
  }

  /** Puts a payment into the pool. */
  take(transfer: Transfer, exchange: Exchange): void {
    if (!this.keeps(exchange)) return;
    const atSec = Math.floor(this.nowMs / 1000);
    this.#payments = [
      ...this.payments.filter(({ id }) => id !== transfer.id),
      { ...transfer, state: 'waiting', height: this.height, atSec },
    ];
  }

  /** Forgets what waits, as nodes do under load. */
  drop(id: string): void {
    const lost = this.payments.find((payment) => payment.id === id);
    if (lost) this.#forget(lost);
  }

  /** Where payments are numbered, no block takes those that come after a lost one. */
  #forget(lost: Payment): void {
    const at = this.#payments.indexOf(lost);
    const isNumbered = this.#options.firstNumber !== undefined;
    this.#payments = this.#payments.map((payment, place) => {
      const isBehind = isNumbered && place > at && payment.from === lost.from;
      const isLost = payment.state === 'waiting' && (payment === lost || isBehind);
      return isLost ? { ...payment, state: 'dropped' } : payment;
    });
  }

  /** What was taken before this block is in it, unless there was no room, or it came too late. */
  #settle(): void {
    const { height } = this;
    for (const payment of this.#payments.filter(({ state }) => state === 'waiting')) {
      // One before it was lost just now.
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

/** What a payment does to an account. */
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
