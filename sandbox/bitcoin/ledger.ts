import { createHash } from 'node:crypto';
import { PaymentHosts } from '../payment-hosts.ts';

/** `script` is the output script in hex: whoever can unlock it owns the value. */
export type Output = { readonly script: string; readonly value: number };
export type Outpoint = { readonly txid: string; readonly vout: number };

/** What a transaction moves. */
export type Movement = {
  readonly txid: string;
  readonly inputs: readonly Outpoint[];
  readonly outputs: readonly Output[];
  readonly fee: number;
  /** In virtual bytes. */
  readonly size: number;
};

export type Transaction = Movement & {
  /** "replaced": another one spends what it spent. "dropped": all nodes have forgotten it. */
  readonly state: 'waiting' | 'mined' | 'replaced' | 'dropped';
  /** Of its block; while it waits, of the last block before it came. */
  readonly height: number;
  readonly atSec: number;
};

/** An output on the chain or in the pool, and what became of it. */
export type Holding = Outpoint &
  Output & { readonly funding: Transaction; readonly spender: Transaction | undefined };

const BLOCK_MS = 1000;
const FIRST_HEIGHT = 800_000;

/** What an explorer knows that stands still. */
export type Still = { readonly height: number; known: readonly Transaction[] };

/** Transactions, a pool, and a block a second. Blocks are worked out when somebody looks. */
export class UtxoLedger extends PaymentHosts {
  /** While false, what was taken waits. */
  isMining = true;
  /** Set while an explorer answers that stands still. */
  protected still: Still | undefined;
  readonly #startMs = Date.now();
  #transactions: readonly Transaction[] = [];
  /** What explorers that are behind know; null while none is. */
  #known: readonly Transaction[] | null = null;
  #made = 0;

  get height(): number {
    return FIRST_HEIGHT + Math.floor((Date.now() - this.#startMs) / BLOCK_MS);
  }

  /** Everything that was ever taken, in order. */
  get transactions(): readonly Transaction[] {
    const { height } = this;
    const isDue = (each: Transaction) => each.state === 'waiting' && each.height < height;
    if (this.isMining && this.#transactions.some(isDue)) {
      this.#transactions = this.#transactions.map((each) =>
        isDue(each) ? { ...each, state: 'mined', height: each.height + 1 } : each,
      );
    }
    return this.#transactions;
  }

  /** While true, explorers tell nothing that happened after this was called. */
  fallBehind(isBehind: boolean): void {
    this.#known = isBehind ? this.transactions : null;
  }

  /** As explorers tell it: what waits or was mined. */
  get told(): readonly Transaction[] {
    return (this.still?.known ?? this.#known ?? this.transactions).filter(isAlive);
  }

  /** The newest block, as explorers tell it. */
  get toldHeight(): number {
    return this.still?.height ?? this.height;
  }

  /** Forgets what waits, as nodes do under load. */
  drop(txid: string): void {
    this.#end(txid, 'dropped');
  }

  /** Everything that ever went to a script, by what explorers tell. */
  holdingsOf(script: string): readonly Holding[] {
    const { told } = this;
    return told.flatMap((funding) =>
      funding.outputs.flatMap((output, vout) => {
        const { txid } = funding;
        if (output.script !== script) return [];
        return { ...output, txid, vout, funding, spender: told.find(spends({ txid, vout })) };
      }),
    );
  }

  /** Who has spent an output, by what explorers tell. */
  spenderOf(outpoint: Outpoint): Transaction | undefined {
    return this.told.find(spends(outpoint));
  }

  /** What nodes find behind an input, and who has spent it already. */
  find(outpoint: Outpoint): { output: Output | undefined; spender: Transaction | undefined } {
    const alive = this.transactions.filter(isAlive);
    const output = alive.find(({ txid }) => txid === outpoint.txid)?.outputs[outpoint.vout];
    return { output, spender: alive.find(spends(outpoint)) };
  }

  /** Puts a transaction into the pool, in place of those that spend the same. */
  protected add(movement: Movement, replaced: readonly Transaction[] = []): void {
    for (const { txid } of replaced) this.#end(txid, 'replaced');
    const atSec = Math.floor(Date.now() / 1000);
    const added: Transaction = { ...movement, state: 'waiting', height: this.height, atSec };
    // One that comes again goes to the end.
    const withAdded = (known: readonly Transaction[]) => [
      ...known.filter(({ txid }) => txid !== movement.txid),
      added,
    ];
    // An explorer that stands still passes nothing on.
    if (this.still) this.still.known = withAdded(this.still.known);
    else this.#transactions = withAdded(this.transactions);
  }

  /** Moves money without a signature: once mined, so many blocks ago; else it waits for ever. */
  protected make(
    inputs: readonly Outpoint[],
    outputs: readonly Output[],
    blocksAgo: number | null,
  ): Transaction {
    this.#made += 1;
    // After a restart of the sandbox phones still know what they spent before.
    const seed = `${this.#startMs} ${this.#made} ${JSON.stringify(outputs)}`;
    const made: Transaction = {
      txid: createHash('sha256').update(seed).digest('hex'),
      inputs,
      outputs,
      fee: 0,
      size: 200,
      state: blocksAgo === null ? 'waiting' : 'mined',
      height: blocksAgo === null ? Number.POSITIVE_INFINITY : this.height - blocksAgo,
      atSec: Math.floor((Date.now() - (blocksAgo ?? 0) * BLOCK_MS) / 1000),
    };
    this.#transactions = [...this.transactions, made];
    // It belongs to what was there before.
    if (this.#known) this.#known = [...this.#known, made];
    return made;
  }

  #end(txid: string, state: 'replaced' | 'dropped'): void {
    this.#transactions = this.transactions.map((each) =>
      each.txid === txid && each.state === 'waiting' ? { ...each, state } : each,
    );
  }
}

const isAlive = ({ state }: Transaction) => state === 'waiting' || state === 'mined';

const spends =
  ({ txid, vout }: Outpoint) =>
  ({ inputs }: Transaction) =>
    inputs.some((input) => input.txid === txid && input.vout === vout);
