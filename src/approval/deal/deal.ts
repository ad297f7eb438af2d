/** What a signature does to the wallet that gives it, as far as the signed bytes themselves tell. */
export type Deal = {
  /** Where it counts. */
  readonly chainId: number;
  /** The wallet's address, as far as the request names it. */
  readonly own: string | null;
  /** What leaves the wallet, at most. */
  readonly gives: readonly Outgoing[];
  /** What comes for it, at least. */
  readonly gets: readonly Incoming[];
  /** Who may take what later. */
  readonly allows: readonly Allowance[];
  /** False where more may happen than can be read, or less may come. */
  readonly isWhole: boolean;
  /** The most that the network takes, in wei; null where the bytes don't say so. */
  readonly feeBase: bigint | null;
};

export type Sum = {
  /** A contract in lower case; null for the chain's own coin. */
  readonly token: string | null;
  readonly base: bigint;
  /** The number of a single piece of a collection. */
  readonly piece?: bigint;
  /** Some tokens also count in shares, each of which is worth more than one of the token. */
  readonly isShares?: boolean;
  /** What it was added up from, if there was more than one. */
  readonly parts?: readonly Sum[];
  /** What is worth more stands first; infinite for all of a known token. */
  readonly worth?: number;
};

export type Outgoing = Sum & { readonly to: string };

export type Incoming = Pick<Sum, 'token'> & {
  /** Null where the bytes name neither an amount nor a token. */
  readonly base: bigint | null;
  /** Null where a contract on the other chain passes it on. */
  readonly to: string | null;
  readonly chainId: number;
  /** The chain on which `token` is meant, where a bridge brings the same token to another one. */
  readonly tokenChainId?: number;
  /** Nothing in the call makes sure that `to` is paid: the service says so. */
  readonly isPromise?: boolean;
};

export type Allowance = Sum & {
  /** Empty where anybody may take it. */
  readonly spender: string;
  /** A whole collection, of which there is no amount. */
  readonly isCollection?: boolean;
  /** The spender takes it for the gas that he uses, as much as he likes. */
  readonly isFee?: boolean;
  /** What is on its way goes to the spender if it doesn't arrive, or when he cancels it. */
  readonly isRefund?: boolean;
  /** Null where it has no end. */
  readonly untilSec: bigint | null;
};

/** What a permission without a limit allows. */
export const ALL = 2n ** 256n - 1n;

export const lower = (address: unknown): string => String(address).toLowerCase();

/** A chain's own coin has several names among contracts. */
export const tokenOf = (address: unknown): string | null =>
  /^0x(0{40}|e{40})$/i.test(String(address)) ? null : lower(address);

/** Small numbers are decoded as such. */
export const toBig = (value: unknown): bigint =>
  typeof value === 'bigint' || typeof value === 'number' ? BigInt(value) : 0n;
