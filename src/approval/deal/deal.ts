/** The effects of a signature on the signing wallet, as far as the signed bytes show them. */
export type Deal = {
  /** The chain on which the signature is valid, or `EVERY_CHAIN`. */
  readonly chainId: number;
  /** The paying wallet's address, if the app knows it. */
  readonly own: string | null;
  /** The most that leaves the wallet. */
  readonly gives: readonly Outgoing[];
  /** The least that the wallet, or another recipient, gets in return. */
  readonly gets: readonly Incoming[];
  /** Allowances: who may take which tokens later. */
  readonly allows: readonly Allowance[];
  /** False if the call may do more than the app can read, or if less may arrive than shown. */
  readonly isWhole: boolean;
  /** The highest possible network fee, in wei. Null if the bytes don't contain it. */
  readonly feeBase: bigint | null;
};

export type Sum = {
  /** The contract's address in lower case. Null for the chain's native coin. */
  readonly token: string | null;
  readonly base: bigint;
  /** The token ID of an NFT. */
  readonly piece?: bigint;
  /** True if `piece` is an amount, in case the token isn't a collection. */
  readonly isPerhapsAmount?: boolean;
  /** True if `base` counts shares of a rebasing token. One share is worth more than one token. */
  readonly isShares?: boolean;
  /**
   * True if the contract never takes `base` for the number of a piece, although its tokens are also a
   * collection (ERC-404).
   */
  readonly isAmount?: boolean;
  /** The single entries, if `base` is the sum of several. */
  readonly parts?: readonly Sum[];
  /** The worth by which entries are sorted. Infinite for an unlimited amount of a known token. */
  readonly worth?: number;
};

export type Outgoing = Sum & { readonly to: string };

export type Incoming = Pick<Sum, 'token'> & {
  /** Null if the bytes contain neither an amount nor a token. */
  readonly base: bigint | null;
  /** The recipient. Null if a contract on the other chain forwards the money. */
  readonly to: string | null;
  readonly chainId: number;
  /** The chain of the `token` address, if a bridge delivers the same token on another chain. */
  readonly tokenChainId?: number;
  /** True if only the service says that `to` is paid. The call itself doesn't ensure it. */
  readonly isPromise?: boolean;
  /** True if the money arrives only after a second transaction, on the other chain. */
  readonly needsClaim?: boolean;
};

export type Allowance = Sum & {
  /** Empty if anybody may take the tokens. */
  readonly spender: string;
  /** True if the amount is added to an earlier allowance. */
  readonly isMore?: boolean;
  /** True if the spender may choose any lower number, too. With a collection, he can take all those pieces. */
  readonly isLimit?: boolean;
  /** True if all NFTs of a collection may be taken. There is no amount then. */
  readonly isCollection?: boolean;
  /** True if the spender takes the tokens as a gas refund, whose amount he sets himself. */
  readonly isFee?: boolean;
  /** True if the spender gets the money of a bridge transfer that fails, or that he cancels. */
  readonly isRefund?: boolean;
  /** The end of the allowance. Null if it has no end. */
  readonly untilSec: bigint | null;
};

/** The `chainId` of a signature that names no chain. */
export const EVERY_CHAIN = 0;

/** The amount of an unlimited allowance. */
export const ALL = 2n ** 256n - 1n;

export const lower = (address: unknown): string => String(address).toLowerCase();

/** Null for the native coin, which contracts write as the address 0x00…00 or 0xee…ee. */
export const tokenOf = (address: unknown): string | null =>
  /^0x(0{40}|e{40})$/i.test(String(address)) ? null : lower(address);

/** viem decodes small integers as numbers, and large ones as bigint. */
export const toBig = (value: unknown): bigint =>
  typeof value === 'bigint' || typeof value === 'number' ? BigInt(value) : 0n;
