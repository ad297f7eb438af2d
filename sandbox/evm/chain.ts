import { type Address, type Hex, keccak256, parseEther, toHex } from 'viem';
import {
  addressKey,
  type Call,
  type Contract,
  type Log,
  type Outcome,
  Revert,
} from './contract.ts';
import { Erc20, type TokenInfo } from './erc20.ts';
import type { Fees, Network } from './networks.ts';
import { RpcError } from './rpc-error.ts';
import { canReplace, checkTransaction, gasPriceOf, intrinsicGas } from './rules.ts';
import type { SignedTransaction } from './transaction.ts';

/** A transaction that the chain accepted, and its state. */
export type ChainTransaction = SignedTransaction & {
  /** "replaced": another transaction took its nonce. "dropped": the chain forgot it. */
  readonly state: 'pending' | 'mined' | 'failed' | 'replaced' | 'dropped';
  readonly receipt?: Receipt;
};

/** A transaction of another user that lands after a while. Its effects are computed only then. */
type Arrival = {
  readonly from: string;
  readonly to: string;
  readonly value?: bigint;
  run(): Outcome;
};

export type Receipt = {
  readonly blockNumber: number;
  readonly index: number;
  readonly gasUsed: bigint;
  readonly gasPrice: bigint;
  readonly dataFee: bigint;
  readonly logs: readonly Log[];
};

export type Block = {
  readonly number: number;
  readonly timestampSec: number;
  readonly transactions: readonly Hex[];
};

type Account = { balance: bigint; nonce: number };

export const blockHash = (chainId: number, number: number): Hex =>
  keccak256(toHex(`${chainId}:${number}`));

export const BLOCK_MS = 1000;
const FIRST_BLOCK = 1_000_000;
const CONTRACT_GAS = 30_000n;

/**
 * One EVM chain: balances, contracts, a mempool, and one block per second. Blocks are computed only when
 * something reads them, so an unused chain costs nothing.
 */
export class Chain {
  readonly id: number;
  readonly network: Network;
  /** The fees that the nodes quote and the next blocks charge. */
  fees: Fees;
  /** While false, accepted transactions wait in the mempool until `mine` is called. */
  isMining = true;
  /** The nonce of an account's first transaction. */
  firstNonce = 0;
  /** While false, the nodes don't count an account's waiting transactions. */
  countsWaiting = true;
  /** Mined transactions that the nodes have thrown away, as some do after hours. */
  readonly forgotten = new Set<string>();

  readonly #accounts = new Map<Address, Account>();
  readonly #contracts = new Map<Address, Contract>();
  readonly #transactions = new Map<Hex, ChainTransaction>();
  readonly #blocks = new Map<number, Block>();
  #arrivals: (Arrival & { readonly atMs: number; readonly hash: Hex })[] = [];
  readonly #givesPlayMoney: () => boolean;
  #genesisMs = Date.now() - FIRST_BLOCK * BLOCK_MS;
  #settledBlock = FIRST_BLOCK;
  /** When the chain was frozen; null while it runs. */
  #stoppedAtMs: number | null = null;

  constructor(network: Network, givesPlayMoney: () => boolean) {
    this.id = network.id;
    this.network = network;
    this.fees = network.fees;
    this.#givesPlayMoney = givesPlayMoney;
  }

  /** A frozen copy of the chain as it is now. Transactions that the copy accepts wait forever. */
  freeze(): Chain {
    const copy = new Chain(this.network, this.#givesPlayMoney);
    for (const [hash, transaction] of this.#transactions) copy.#transactions.set(hash, transaction);
    for (const [address, account] of this.#accounts) copy.#accounts.set(address, { ...account });
    for (const [address, contract] of this.#contracts) copy.#contracts.set(address, contract);
    for (const [number, block] of this.#blocks) copy.#blocks.set(number, block);
    copy.fees = this.fees;
    copy.firstNonce = this.firstNonce;
    copy.#genesisMs = this.#genesisMs;
    copy.#stoppedAtMs = Date.now();
    copy.#settledBlock = copy.blockNumber;
    return copy;
  }

  /** Every transaction that was ever accepted, in order. */
  get transactions(): readonly ChainTransaction[] {
    this.#settle();
    return [...this.#transactions.values()];
  }

  transaction(hash: string): ChainTransaction | undefined {
    this.#settle();
    return this.#transactions.get(hash.toLowerCase() as Hex);
  }

  balanceOf(address: string): bigint {
    this.#settle();
    return this.#account(address).balance;
  }

  setBalance(address: string, wei: bigint): void {
    this.#account(address).balance = wei;
  }

  /** Adds coins that a contract pays out. They are taken from no account. */
  credit(address: string, wei: bigint): void {
    this.#account(address).balance += wei;
  }

  /** The next nonce. `isPendingIncluded` also counts waiting transactions, as for the "pending" block. */
  nonceOf(address: string, isPendingIncluded = false): number {
    this.#settle();
    let { nonce } = this.#account(address);
    if (isPendingIncluded) while (this.#waitingAt(addressKey(address), nonce)) nonce++;
    return nonce;
  }

  /** Multiplies the base fee and the tip, for example by 3 or by 1.5. */
  raiseFees(factor: number): void {
    const raise = (fee: bigint) => (fee * BigInt(Math.round(factor * 1000))) / 1000n;
    const { baseFee, tip } = this.fees;
    this.fees = { ...this.fees, baseFee: raise(baseFee), tip: raise(tip) };
  }

  deploy<T extends Contract>(address: string, contract: T): T {
    this.#contracts.set(addressKey(address), contract);
    return contract;
  }

  deployToken(info: TokenInfo): Erc20 {
    return this.deploy(info.address, new Erc20(info, this.#givesPlayMoney));
  }

  get tokens(): readonly Erc20[] {
    return [...this.#contracts.values()].filter((contract) => contract instanceof Erc20);
  }

  /** Finds a token by its contract or its symbol. */
  token(name: string): Erc20 {
    this.#settle();
    const key = addressKey(name);
    const token = this.tokens.find(({ address, symbol }) => address === key || symbol === name);
    if (!token) throw new Error(`chain ${this.id} has no token ${name}`);
    return token;
  }

  hasContract(address: string): boolean {
    return this.#contracts.has(addressKey(address));
  }

  get blockNumber(): number {
    return Math.floor(((this.#stoppedAtMs ?? Date.now()) - this.#genesisMs) / BLOCK_MS);
  }

  block(number: number): Block | undefined {
    this.#settle();
    if (number < 0 || number > this.blockNumber) return undefined;
    return this.#blocks.get(number) ?? this.#emptyBlock(number);
  }

  /** Makes the next block at once, with every transaction that can go into it. */
  mine(): void {
    this.#settle();
    this.#genesisMs -= BLOCK_MS;
    this.#settledBlock = this.blockNumber;
    this.#fillBlock(this.#settledBlock);
  }

  /** Schedules a transaction of another user, and returns its hash. */
  arrive(afterMs: number, arrival: Arrival): Hex {
    const hash = toHex(crypto.getRandomValues(new Uint8Array(32)));
    this.#arrivals.push({ ...arrival, hash, atMs: Date.now() + afterMs });
    return hash;
  }

  /** Forgets a waiting transaction, as nodes do under load. */
  drop(hash: string): void {
    this.#end(hash, 'dropped');
  }

  /** Simulates a call: returns its effects without applying them. */
  simulate(call: Call) {
    this.#settle();
    return this.run(call);
  }

  /**
   * Runs a call, also from one contract to another. Its effects apply only when `commit` of the outcome is
   * called.
   */
  run(call: Call): Outcome & { readonly gasUsed: bigint } {
    const sender = this.#account(call.from);
    if (sender.balance < call.value) throw new RpcError('insufficient funds for transfer');
    const contract = this.#contracts.get(call.to);
    const outcome = contract?.run(call);
    const contractGas = outcome ? (outcome.gas ?? CONTRACT_GAS) : 0n;
    return {
      ...outcome,
      gasUsed: intrinsicGas(call.data) + this.network.extraGas + contractGas,
      commit: () => {
        sender.balance -= call.value;
        this.#account(call.to).balance += call.value;
        outcome?.commit?.();
      },
    };
  }

  /** Takes a transaction into the mempool, or refuses it in the words of a public node. */
  accept(transaction: SignedTransaction): void {
    this.#settle();
    const { hash, from, nonce } = transaction;
    if (this.#transactions.get(hash)?.state === 'pending') throw new RpcError('already known');
    checkTransaction(transaction, this.network);
    // A wrong signature leads to a random sender address, which must not get play money.
    const account = this.#accounts.get(from) ?? { balance: 0n, nonce: 0 };
    if (nonce < account.nonce) {
      throw new RpcError(`nonce too low: next nonce ${account.nonce}, tx nonce ${nonce}`);
    }
    const replaced = this.#waitingAt(from, nonce);
    this.#checkFunds(transaction, account, replaced);
    if (replaced) {
      if (!canReplace(transaction, replaced)) {
        throw new RpcError('replacement transaction underpriced');
      }
      this.#end(replaced.hash, 'replaced');
    }
    // A transaction that is sent again after it was dropped goes to the end of the list.
    this.#transactions.delete(hash);
    this.#transactions.set(hash, { ...transaction, state: 'pending' });
  }

  /** The account must pay for all its waiting transactions together. */
  #checkFunds(next: SignedTransaction, { balance }: Account, replaced?: SignedTransaction): void {
    const others = this.#pending().filter((tx) => tx.from === next.from && tx !== replaced);
    const queued = others.reduce((sum, tx) => sum + this.#highestCost(tx), 0n);
    const cost = this.#highestCost(next);
    if (balance >= queued + cost) return;
    throw new RpcError(
      `insufficient funds for gas * price + value: balance ${balance}, tx cost ${cost}, overshot ${queued + cost - balance}`,
    );
  }

  #highestCost = (tx: SignedTransaction): bigint =>
    tx.value + tx.gas * tx.maxFeePerGas + this.#dataFee(tx);

  #dataFee = (tx: SignedTransaction): bigint => BigInt(tx.size) * this.fees.dataFeePerByte;

  #account(address: string): Account {
    const key = addressKey(address);
    const known = this.#accounts.get(key);
    if (known) return known;
    const isRich = this.#givesPlayMoney() && !this.#contracts.has(key);
    const account = {
      balance: isRich ? parseEther(String(this.network.playCoins)) : 0n,
      nonce: this.firstNonce,
    };
    this.#accounts.set(key, account);
    return account;
  }

  #pending = (): ChainTransaction[] =>
    [...this.#transactions.values()].filter(({ state }) => state === 'pending');

  #waitingAt = (from: Address, nonce: number): ChainTransaction | undefined =>
    this.#pending().find((tx) => tx.from === from && tx.nonce === nonce);

  #end(hash: string, state: 'replaced' | 'dropped'): void {
    const transaction = this.#transactions.get(hash.toLowerCase() as Hex);
    if (transaction?.state !== 'pending') throw new Error(`not waiting: ${hash}`);
    this.#transactions.set(transaction.hash, { ...transaction, state });
  }

  /** Catches up with the clock: the waiting transactions go into the first block after the previous call. */
  #settle(): void {
    const head = this.blockNumber;
    if (head === this.#settledBlock) return;
    if (this.isMining) this.#fillBlock(this.#settledBlock + 1);
    this.#settledBlock = head;
    const now = Date.now();
    const due = this.#arrivals.filter(({ atMs }) => atMs <= now);
    this.#arrivals = this.#arrivals.filter(({ atMs }) => atMs > now);
    for (const arrival of due) this.#land(arrival, head);
  }

  #land({ run, hash, from, to, value = 0n }: Arrival & { readonly hash: Hex }, number: number) {
    const { logs = [], commit } = run();
    commit?.();
    const block = this.#blocks.get(number) ?? this.#emptyBlock(number);
    const receipt = { blockNumber: number, index: block.transactions.length, logs };
    const { baseFee, tip } = this.fees;
    this.#transactions.set(hash, {
      ...{ hash, from: addressKey(from), to: addressKey(to), value, data: '0x', nonce: 0 },
      ...{ type: 'eip1559', gas: CONTRACT_GAS, maxFeePerGas: baseFee, maxPriorityFeePerGas: tip },
      ...{ signature: { r: hash, s: hash, v: 27n }, size: 0, state: 'mined' },
      receipt: { ...receipt, gasUsed: CONTRACT_GAS, gasPrice: baseFee + tip, dataFee: 0n },
    });
    this.#blocks.set(number, { ...block, transactions: [...block.transactions, hash] });
  }

  #fillBlock(number: number): void {
    const mined: Hex[] = [];
    for (const transaction of this.#pending().sort((a, b) => a.nonce - b.nonce)) {
      const account = this.#account(transaction.from);
      const isNext = transaction.nonce === account.nonce;
      const isPaid = account.balance >= this.#highestCost(transaction);
      if (!isNext || !isPaid || transaction.maxFeePerGas < this.fees.baseFee) continue;
      this.#execute(transaction, number, mined.length);
      mined.push(transaction.hash);
    }
    if (mined.length > 0) {
      this.#blocks.set(number, { ...this.#emptyBlock(number), transactions: mined });
    }
  }

  #execute(transaction: SignedTransaction, blockNumber: number, index: number): void {
    const { hash, from, gas } = transaction;
    const gasPrice = gasPriceOf(transaction, this.fees.baseFee);
    const dataFee = this.#dataFee(transaction);
    const outcome = this.#try(transaction);
    const gasUsed = outcome && outcome.gasUsed <= gas ? outcome.gasUsed : gas;
    const isDone = outcome !== null && outcome.gasUsed <= gas;
    if (isDone) outcome.commit?.();
    const account = this.#account(from);
    account.balance -= gasUsed * gasPrice + dataFee;
    account.nonce++;
    const logs = isDone ? (outcome.logs ?? []) : [];
    this.#transactions.set(hash, {
      ...transaction,
      state: isDone ? 'mined' : 'failed',
      receipt: { blockNumber, index, gasUsed, gasPrice, dataFee, logs },
    });
  }

  #try(transaction: SignedTransaction) {
    try {
      return this.run(transaction);
    } catch (error) {
      if (error instanceof Revert) return null;
      throw error;
    }
  }

  #emptyBlock = (number: number): Block => ({
    number,
    timestampSec: Math.floor((this.#genesisMs + number * BLOCK_MS) / 1000),
    transactions: [],
  });
}
