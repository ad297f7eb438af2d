import { createHash } from 'node:crypto';
import { Transaction as Bytes } from 'bitcoinjs-lib';
import { PaymentHosts } from '../payment-hosts.ts';

/** `script` is the output script in hex. The holder of its key owns the value. */
export type Output = { readonly script: string; readonly value: number };
export type Outpoint = { readonly txid: string; readonly vout: number };

/** The inputs and outputs of a transaction. */
export type Movement = {
  readonly txid: string;
  /** The whole transaction in hex. */
  readonly raw: string;
  readonly inputs: readonly Outpoint[];
  readonly outputs: readonly Output[];
  readonly fee: number;
  /** In virtual bytes. */
  readonly size: number;
};

export type Transaction = Movement & {
  /** "replaced": another transaction spends the same outputs. "dropped": all nodes have forgotten it. */
  readonly state: 'waiting' | 'mined' | 'replaced' | 'dropped';
  /** The height of its block. For a waiting transaction, the height at which it entered the mempool. */
  readonly height: number;
  readonly atSec: number;
};

/** An output on the chain or in the mempool, and the transaction that has spent it. */
export type Holding = Outpoint &
  Output & { readonly funding: Transaction; readonly spender: Transaction | undefined };

const BLOCK_MS = 1000;
const FIRST_HEIGHT = 800_000;

/** The outdated data of an explorer that gets no new blocks. */
export type Still = { readonly height: number; known: readonly Transaction[] };

/** Transactions, a mempool, and one block per second. Blocks are computed only when something reads them. */
export class UtxoLedger extends PaymentHosts {
  /** While false, accepted transactions stay unconfirmed. */
  isMining = true;
  /** The outdated data of the explorer that is answering now; undefined if it gets new blocks. */
  protected still: Still | undefined;
  readonly #startMs = Date.now();
  #transactions: readonly Transaction[] = [];
  /** The transactions that explorers show after `fallBehind(true)`; null if they are up to date. */
  #known: readonly Transaction[] | null = null;
  #made = 0;

  get height(): number {
    return FIRST_HEIGHT + Math.floor((Date.now() - this.#startMs) / BLOCK_MS);
  }

  /** Every transaction that was ever accepted, in order. */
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

  /** While true, explorers show nothing that happened after this call. */
  fallBehind(isBehind: boolean): void {
    this.#known = isBehind ? this.transactions : null;
  }

  /** The waiting and the mined transactions, as explorers show them. */
  get told(): readonly Transaction[] {
    return (this.still?.known ?? this.#known ?? this.transactions).filter(isAlive);
  }

  /** The height of the newest block, as explorers show it. */
  get toldHeight(): number {
    return this.still?.height ?? this.height;
  }

  /** Forgets a waiting transaction, as nodes do under load. */
  drop(txid: string): void {
    this.#end(txid, 'dropped');
  }

  /** Every output that a script ever got, as explorers show them. */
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

  /** The transaction that has spent an output, as explorers show it. */
  spenderOf(outpoint: Outpoint): Transaction | undefined {
    return this.told.find(spends(outpoint));
  }

  /** An output, and the transaction that has spent it already, as nodes know them. */
  find(outpoint: Outpoint): { output: Output | undefined; spender: Transaction | undefined } {
    const alive = this.transactions.filter(isAlive);
    const output = alive.find(({ txid }) => txid === outpoint.txid)?.outputs[outpoint.vout];
    return { output, spender: alive.find(spends(outpoint)) };
  }

  /** Puts a transaction into the mempool. It replaces the given ones, which spend the same outputs. */
  protected add(movement: Movement, replaced: readonly Transaction[] = []): void {
    for (const { txid } of replaced) this.#end(txid, 'replaced');
    const atSec = Math.floor(Date.now() / 1000);
    const added: Transaction = { ...movement, state: 'waiting', height: this.height, atSec };
    // A transaction that is sent again goes to the end of the list.
    const withAdded = (known: readonly Transaction[]) => [
      ...known.filter(({ txid }) => txid !== movement.txid),
      added,
    ];
    // An explorer that gets no new blocks doesn't pass the transaction on to the network either.
    if (this.still) this.still.known = withAdded(this.still.known);
    else this.#transactions = withAdded(this.transactions);
  }

  /** Adds an unsigned transaction, mined the given number of blocks ago. With null it waits forever. */
  protected make(
    inputs: readonly Outpoint[],
    outputs: readonly Output[],
    blocksAgo: number | null,
  ): Transaction {
    this.#made += 1;
    // The start time makes ids unique: phones remember what they spent before a restart of the sandbox.
    const bytes = encode(inputs, outputs, `${this.#startMs} ${this.#made}`);
    const made: Transaction = {
      txid: bytes.getId(),
      raw: bytes.toHex(),
      inputs,
      outputs,
      fee: 0,
      size: 200,
      state: blocksAgo === null ? 'waiting' : 'mined',
      height: blocksAgo === null ? Number.POSITIVE_INFINITY : this.height - blocksAgo,
      atSec: Math.floor((Date.now() - (blocksAgo ?? 0) * BLOCK_MS) / 1000),
    };
    this.#transactions = [...this.transactions, made];
    // Explorers that have fallen behind also show play money and the balances that tests set.
    if (this.#known) this.#known = [...this.#known, made];
    return made;
  }

  #end(txid: string, state: 'replaced' | 'dropped'): void {
    this.#transactions = this.transactions.map((each) =>
      each.txid === txid && each.state === 'waiting' ? { ...each, state } : each,
    );
  }
}

/** Without inputs it is a coinbase transaction. The seed stands in place of a signature. */
function encode(inputs: readonly Outpoint[], outputs: readonly Output[], seed: string): Bytes {
  const bytes = new Bytes();
  const unlock = createHash('sha256').update(seed).digest();
  const spent = inputs.length > 0 ? inputs : [{ txid: '0'.repeat(64), vout: 0xffffffff }];
  for (const { txid, vout } of spent) {
    bytes.addInput(Buffer.from(txid, 'hex').reverse(), vout, undefined, unlock);
  }
  for (const { script, value } of outputs)
    bytes.addOutput(Buffer.from(script, 'hex'), BigInt(value));
  return bytes;
}

const isAlive = ({ state }: Transaction) => state === 'waiting' || state === 'mined';

const spends =
  ({ txid, vout }: Outpoint) =>
  ({ inputs }: Transaction) =>
    inputs.some((input) => input.txid === txid && input.vout === vout);
