import { createHash } from 'node:crypto';
import { base58 } from '@scure/base';
import { type Account, Ledger, type Payment } from '../ledgers/ledger.ts';
import type { Exchange } from '../server.ts';
import {
  balanceOf,
  coinAccount,
  isBuiltIn,
  mintAccount,
  playAccounts,
  type SolAccount,
  tokenAccount,
  tokenPlace,
} from './accounts.ts';
import { loadRuntime, type Outcome, type Runtime, type SolTransaction } from './runtime.ts';

/** The accounts by address; null for an account that is known to be empty. */
type Accounts = Map<string, SolAccount | null>;
type Sent = SolTransaction & {
  /** Whether its blockhash is a recent one. Otherwise it has to use a durable nonce. */
  readonly isRecent: boolean;
};

const BLOCK_MS = 400;
const FIRST_BLOCK_MS = Date.UTC(2026, 0);
const BLOCKS_TO_LAND = 150;
const FEE = 5000n;

/** Solana's accounts, which the network's own runtime changes. */
export class SolanaChain extends Ledger {
  // These fields aren't `#private`, so that the frozen copy for a host includes them.
  private readonly accounts: Accounts = new Map();
  private readonly sent = new Map<string, Sent>();
  /** The errors of landed transactions, by id; null for those that succeeded. */
  private readonly ends = new Map<string, string | null>();
  /** The last block that accepts a blockhash, by blockhash. */
  private readonly blockhashes = new Map<string, number>();
  private runtime: Runtime | undefined;

  constructor() {
    super({ playAmount: 0n, firstHeight: 0 });
  }

  override async load(): Promise<void> {
    this.runtime ??= await loadRuntime();
  }

  override get height(): number {
    return Math.floor((this.nowMs - FIRST_BLOCK_MS) / BLOCK_MS);
  }

  override get payments(): readonly Payment[] {
    const payments = super.payments;
    for (const { id, state } of payments) {
      if (state === 'landed' && !this.ends.has(id)) this.#land(id);
    }
    return payments.map((payment) =>
      this.ends.get(payment.id) ? { ...payment, state: 'failed' } : payment,
    );
  }

  override account(address: string): Account {
    return describe(this.look(address));
  }

  override pending(address: string): Account {
    const accounts: Accounts = new Map([[address, this.look(address)]]);
    for (const { id, state } of this.payments) {
      if (state !== 'waiting') continue;
      for (const [name, account] of this.#run(this.sent.get(id) as Sent, accounts).changed)
        accounts.set(name, account);
    }
    return describe(accounts.get(address) ?? null);
  }

  override setBalance(address: string, balance: bigint): void {
    this.look(address);
    this.accounts.set(address, coinAccount(balance));
  }

  override close(address: string): void {
    this.look(address);
    this.accounts.set(address, null);
  }

  /** Null if the owner has no account for the token. */
  tokens(owner: string, mint: string): bigint | null {
    this.look(owner);
    const account = this.look(tokenPlace(owner, mint));
    return account && balanceOf(account);
  }

  /** Sets an account; null removes it. */
  put(address: string, account: SolAccount | null): void {
    // Reading the payments first lands those that are due.
    void this.payments;
    this.accounts.set(address, account);
  }

  setTokens(owner: string, mint: string, amount: bigint | null): void {
    this.look(owner);
    const account = amount === null ? null : tokenAccount(owner, mint, amount);
    this.accounts.set(tokenPlace(owner, mint), account);
  }

  look(address: string): SolAccount | null {
    // Reading the payments first lands those that are due.
    void this.payments;
    return this.#read(address);
  }

  /** The payments that involve an address, the newest first. */
  historyOf(address: string): readonly Payment[] {
    const isPart = ({ id, state }: Payment) =>
      ['landed', 'failed'].includes(state) && this.sent.get(id)?.accounts.includes(address);
    return this.payments.filter(isPart).toReversed();
  }

  latestBlockhash() {
    const { height } = this;
    const blockhash = base58.encode(createHash('sha256').update(`block ${height}`).digest());
    const lastValidBlockHeight = height + BLOCKS_TO_LAND;
    this.blockhashes.set(blockhash, lastValidBlockHeight);
    return { blockhash, lastValidBlockHeight };
  }

  /** Simulates a transaction, and accepts it if it succeeds. Returns its id or its error. */
  async submit(bytes: Uint8Array, exchange: Exchange): Promise<{ id: string } | { error: string }> {
    await this.load();
    const transaction = this.#engine.decode(bytes, (address) => this.look(address));
    const { id, accounts, blockhash } = transaction;
    if (!id) return { error: 'SignatureFailure' };
    const known = this.payment(id)?.state ?? 'dropped';
    if (known === 'waiting') return { id };
    if (known !== 'dropped') return { error: 'AlreadyProcessed' };
    const last = this.blockhashes.get(blockhash) ?? 0;
    const isRecent = this.height <= last;
    const sent = { ...transaction, isRecent };
    this.sent.set(id, sent);
    const { error, changed } = this.#run(sent);
    if (error) return { error };
    const from = accounts[0] ?? '';
    const gainOf = (name: string) =>
      balanceOf(changed.get(name) ?? null) - balanceOf(this.#read(name));
    const to = accounts.find((name) => gainOf(name) > 0n) ?? from;
    const amount = to === from ? 0n : gainOf(to);
    this.take({ id, from, to, amount, fee: FEE, ...(isRecent && { last }) }, exchange);
    return { id };
  }

  /** Simulates a transaction, which needn't be signed. */
  async simulate(bytes: Uint8Array) {
    await this.load();
    const transaction = this.#engine.decode(bytes, (address) => this.look(address));
    const isRecent = this.height <= (this.blockhashes.get(transaction.blockhash) ?? 0);
    const { error, changed } = this.#run({ ...transaction, isRecent }, this.accounts, false);
    const before = (address: string) => this.#read(address);
    const after = (address: string) =>
      (!error && changed.has(address) ? changed.get(address) : before(address)) ?? null;
    return { transaction, error, before, after };
  }

  get #engine(): Runtime {
    if (!this.runtime) throw new Error("the network's runtime isn't loaded");
    return this.runtime;
  }

  #land(id: string): void {
    const { error, changed } = this.#run(this.sent.get(id) as Sent);
    this.ends.set(id, error);
    for (const [name, account] of changed) this.accounts.set(name, account);
  }

  #run(sent: Sent, accounts: Accounts = this.accounts, isSigned = true): Outcome {
    const own = [...sent.accounts, ...sent.tables].filter((name) => !isBuiltIn(name));
    const accountOf = (name: string) =>
      (accounts.has(name) ? accounts.get(name) : this.#read(name)) ?? null;
    const before = own.map((name) => [name, accountOf(name)] as const);
    const { isRecent } = sent;
    return this.#engine.run(sent, new Map(before), { isRecent, isSigned });
  }

  #read(address: string): SolAccount | null {
    if (!this.accounts.has(address)) {
      const mint = mintAccount(address);
      if (mint) this.accounts.set(address, mint);
      else if (!this.givesPlayMoney) this.accounts.set(address, null);
      else {
        for (const [name, account] of playAccounts(address)) {
          if (!this.accounts.has(name)) this.accounts.set(name, account);
        }
      }
    }
    return this.accounts.get(address) ?? null;
  }
}

const describe = (account: SolAccount | null): Account => ({
  balance: balanceOf(account),
  next: 0n,
  isOpen: account !== null,
});
