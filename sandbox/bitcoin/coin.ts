import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { type AddressForm, scriptOf } from './address.ts';
import { type Holding, type Output, type Still, type Transaction, UtxoLedger } from './ledger.ts';
import { NodeRefusal } from './node-refusal.ts';
import { type Decoded, decodeTransaction } from './transaction.ts';

type Options = {
  readonly form: AddressForm;
  /** The play money that a new address holds, in base units. */
  readonly playAmount: number;
  /** The fee rate that explorers recommend, in base units per virtual byte. */
  readonly feeRate: number;
  /** The lowest fee rate that nodes accept (minimum relay fee). */
  readonly leastFeeRate: number;
  /** The smallest output that nodes pass on. */
  readonly dustLimit: (script: string) => number;
  /** Whether nodes support replace-by-fee. */
  readonly canReplace?: boolean;
};

/** Answers a path of an explorer's API; null if the API doesn't have the path. */
export type Explorer = (path: string, exchange: Exchange) => unknown;

/** Sums over an address, in base units. */
export type Sums = { readonly funded: number; readonly spent: number };

/** The rate limit of public explorers. */
const MOST_PER_SECOND = 10;
/** The shares in which an address got its play money, and how many blocks ago. */
const SHARES: readonly (readonly [share: number, blocksAgo: number])[] = [
  [0.4, 90_000],
  [0.3, 70_000],
  [0.15, 20_000],
  [0.1, 5000],
  [0.05, 900],
];
/**
 * Each address has also received and spent this share, so its balance is less than everything it ever
 * received.
 */
const SPENT_SHARE = 0.02;
const SOMEBODY = `76a914${'5a'.repeat(20)}88ac`;

/** One coin of the Bitcoin family, with the data of its explorers. It also takes payments. */
export class Coin extends UtxoLedger {
  /** While true, an address that is asked about for the first time holds play money. */
  givesPlayMoney = true;
  feeRate: number;
  /** Nodes with a full mempool take no payment below this fee rate. */
  leastFeeRate: number;
  /** Explorers name this share of each output's true value. */
  toldShare = 1;
  readonly #options: Options;
  readonly #opened = new Set<string>();
  /** The outdated data of explorers that get no new data, by the order in which the explorers were opened. */
  readonly #still = new Map<number, Still>();
  readonly #feeLies = new Map<number, number>();
  #asked = 0;

  constructor(options: Options) {
    super();
    this.#options = options;
    this.feeRate = options.feeRate;
    this.leastFeeRate = options.leastFeeRate;
  }

  /** While true, this explorer gets no new data, and doesn't pass on the payments that it takes. */
  standStill(explorer: number, isStill: boolean): void {
    if (!isStill) this.#still.delete(explorer);
    else this.#still.set(explorer, { height: this.height, known: this.transactions });
  }

  /** Makes one explorer recommend a wrong fee rate; null restores the right one. */
  lieAboutFee(explorer: number, feeRate: number | null): void {
    if (feeRate === null) this.#feeLies.delete(explorer);
    else this.#feeLies.set(explorer, feeRate);
  }

  /** The fee rate that the asked explorer recommends. */
  get toldFeeRate(): number {
    return this.#feeLies.get(this.#asked) ?? this.feeRate;
  }

  get form(): AddressForm {
    return this.#options.form;
  }

  /**
   * From now on the address holds one confirmed output, or `parts` equal ones. `unconfirmed` is the value
   * of another output in the mempool. If it is negative, the mempool holds an outgoing payment of that
   * value.
   */
  setFunds(address: string, confirmed: number, unconfirmed = 0, parts = 1): void {
    const script = this.#scriptOf(address);
    this.#opened.add(script);
    const left = this.holdingsOf(script).filter(({ spender }) => !spender);
    const outputs = Array.from({ length: parts }, () => ({ script, value: confirmed / parts }));
    const { txid } = this.make(left, outputs, 3);
    if (unconfirmed === 0) return;
    const isLeaving = unconfirmed < 0;
    const value = isLeaving ? confirmed + unconfirmed : unconfirmed;
    this.make(isLeaving ? [{ txid, vout: 0 }] : [], [{ script, value }], null);
  }

  /** Every output that an address ever got. Throws if the address isn't valid for this coin. */
  holdings(address: string): readonly Holding[] {
    const script = this.#scriptOf(address);
    if (this.givesPlayMoney && !this.#opened.has(script)) this.#fund(script);
    this.#opened.add(script);
    return this.holdingsOf(script);
  }

  unspent(address: string): readonly Holding[] {
    return this.holdings(address).filter(({ spender }) => !spender);
  }

  /** The sums that an address received and spent, on the chain and in the mempool. */
  sums(address: string): { readonly mined: Sums; readonly waiting: Sums } {
    const holdings = this.holdings(address);
    const sum = (state: Transaction['state']): Sums => ({
      funded: total(holdings.filter(({ funding }) => funding.state === state)),
      spent: total(holdings.filter(({ spender }) => spender?.state === state)),
    });
    return { mined: sum('mined'), waiting: sum('waiting') };
  }

  balance(address: string): number {
    const { mined, waiting } = this.sums(address);
    return mined.funded + waiting.funded - mined.spent - waiting.spent;
  }

  /** The newest transaction comes first. */
  history(address: string): readonly Transaction[] {
    const holdings = this.holdings(address);
    const all = holdings.flatMap(({ funding, spender }) =>
      spender ? [funding, spender] : funding,
    );
    return [...new Set(all)].sort((a, b) => b.height - a.height);
  }

  /** Takes a payment and returns its id. `tell` writes a refusal in the explorer's own form. */
  take(raw: string, exchange: Exchange, tell: (refusal: NodeRefusal) => unknown): string {
    try {
      return this.#accept(raw, exchange);
    } catch (error) {
      throw error instanceof NodeRefusal ? new Refusal(400, tell(error)) : error;
    }
  }

  openExplorer(address: string, explorer: Explorer): void {
    const isTooMuch = countPerSecond(MOST_PER_SECOND);
    const place = this.hosts.length;
    this.open(address, (path, exchange) => {
      if (isTooMuch()) throw new Refusal(429, { error: 'Too Many Requests' });
      this.#asked = place;
      this.still = this.#still.get(place);
      try {
        const answer = explorer(decodeURIComponent(path), exchange);
        if (answer === null) throw new Refusal(404, { error: 'Not found' });
        return answer;
      } finally {
        this.still = undefined;
      }
    });
  }

  #scriptOf(address: string): string {
    const script = scriptOf(this.form, address);
    if (!script) throw new Refusal(400, { error: `Invalid address: ${address}` });
    return script;
  }

  #accept(raw: string, exchange: Exchange): string {
    const decoded = decodeTransaction(raw, this.form.isCash ?? false);
    const { txid, inputs, outputs, size } = decoded;
    const known = this.transactions.find((each) => each.txid === txid);
    if (known?.state === 'mined') {
      throw new NodeRefusal(-27, 'Transaction outputs already in utxo set');
    }
    // A payment that is already in the mempool is accepted again.
    if (known?.state === 'waiting') return txid;
    const fee = this.#check(decoded);
    const rivals = this.#rivals(decoded, fee);
    if (this.keeps(exchange)) this.add({ txid, raw, inputs, outputs, size, fee }, rivals);
    return txid;
  }

  #fund(script: string): void {
    const { playAmount } = this.#options;
    for (const [share, blocksAgo] of SHARES) {
      this.make([], [{ script, value: Math.round(playAmount * share) }], blocksAgo);
    }
    const value = Math.round(playAmount * SPENT_SHARE);
    const { txid } = this.make([], [{ script, value }], 60_000);
    this.make([{ txid, vout: 0 }], [{ script: SOMEBODY, value }], 400);
  }

  /** Checks a payment as nodes do, and returns its fee. */
  #check({ inputs, outputs, size, isSigned }: Decoded): number {
    const { dustLimit } = this.#options;
    if (outputs.some(({ script, value }) => value < dustLimit(script))) {
      throw new NodeRefusal(-26, 'dust');
    }
    const spent = inputs.map((input): Output => {
      const { output, spender } = this.find(input);
      if (!output || spender?.state === 'mined') {
        throw new NodeRefusal(-25, 'bad-txns-inputs-missingorspent');
      }
      return output;
    });
    const fee = total(spent) - total(outputs);
    if (fee < 0) throw new NodeRefusal(-26, 'bad-txns-in-belowout');
    const leastFee = size * this.leastFeeRate;
    if (fee < leastFee) {
      throw new NodeRefusal(-26, `min relay fee not met, ${fee} < ${leastFee}`);
    }
    if (!spent.every((output, at) => isSigned(at, output))) {
      throw new NodeRefusal(
        -26,
        'mandatory-script-verify-flag-failed (Signature must be zero for failed CHECK(MULTI)SIG operation)',
      );
    }
    return fee;
  }

  /** The waiting transactions that this payment would replace. */
  #rivals({ inputs, size }: Decoded, fee: number): readonly Transaction[] {
    const rivals = [...new Set(inputs.flatMap((input) => this.find(input).spender ?? []))];
    if (rivals.length === 0) return [];
    if (!this.#options.canReplace) throw new NodeRefusal(-26, 'txn-mempool-conflict');
    const dearest = Math.max(...rivals.map((rival) => rival.fee / rival.size));
    const fees = rivals.reduce((sum, rival) => sum + rival.fee, 0);
    if (fee / size <= dearest || fee < fees + size) {
      throw new NodeRefusal(-26, 'insufficient fee, rejecting replacement');
    }
    return rivals;
  }
}

const total = (outputs: readonly { readonly value: number }[]): number =>
  outputs.reduce((sum, { value }) => sum + value, 0);

/** Counts requests, and tells for each whether there were more than `most` in the last second. */
function countPerSecond(most: number): () => boolean {
  let times: number[] = [];
  return () => {
    const now = Date.now();
    times = [...times.filter((time) => now - time < 1000), now];
    return times.length > most;
  };
}
