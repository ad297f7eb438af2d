/**
 * "hard" signs now, with a fixed fee, and hands the signed transaction to another phone. "soft" is the
 * usual way.
 */
export type ApprovalMode = 'soft' | 'hard';

/** A request that `SignSheet` shows before anything is signed. A new object counts as a new request. */
export type ApprovalRequest = ApprovalSubject & {
  /** The requesting site's host, or the name of one of the app's own services. */
  readonly origin?: string | undefined;
  /** True if a web page sent the request. It may appear between two taps that were meant for the page. */
  readonly isUnasked?: boolean | undefined;
  /** True if the phone is offline: the payment is signed and sent when it is back online. */
  readonly deferred?: boolean | undefined;
  /** Set if the payment can be signed now and handed to another phone. */
  readonly hard?: HardOffer | undefined;
  /** The reason why a hand-off isn't possible, in English. */
  readonly hardBlockedReason?: string | undefined;
  /** Translated warnings about the recipient. */
  readonly cautions?: readonly string[] | undefined;
  /** Called at most once. The caller then closes the sheet or shows the next request. */
  readonly onDecide: (approved: boolean, mode: ApprovalMode) => void;
};

export type HardOffer = {
  /** The fixed fee, with its unit. */
  readonly fee: string;
  /** A sentence about how long the signed transaction stays valid. */
  readonly expiresNote?: string | undefined;
};

/** Amounts and fees are formatted texts, except in the field `tx`. */
export type ApprovalSubject =
  | EvmTxSubject
  | EvmMessageSubject
  | EvmTypedDataSubject
  | TxInfoSubject
  | SolTxSubject
  | UtxoTxSubject
  | AccountTxSubject;

export type EvmTxSubject = {
  readonly kind: 'evm-tx';
  /** The transaction to be signed. It may also hold the nonce, gas and fees. */
  readonly tx: {
    readonly to?: string | undefined;
    /** A hex quantity with 0x. */
    readonly value?: string | undefined;
    readonly data?: string | undefined;
    readonly [field: string]: unknown;
  };
  readonly chainId: number;
  /** The fee with its unit, such as "0.00042 ETH". By default it is computed from the transaction. */
  readonly feeNote?: string | null | undefined;
  /** A translated sentence about who set the fee, if it wasn't the app. */
  readonly feeSource?: string | null | undefined;
  /** Set if a fee that the app didn't set is far from the network's current one. */
  readonly feeAlarm?: 'high' | 'low' | undefined;
  /** Contracts that the app has verified for this trade only. */
  readonly trusted?: readonly string[] | undefined;
  /** The address that the user chose to receive the bought coins. By default his own. */
  readonly recipient?: string | undefined;
  /** The typed data that the user signed for this call. */
  readonly permit?: string | undefined;
  /** The amount that arrives on another chain, with its unit. Only the service's estimate. */
  readonly estimate?: string | undefined;
};

export type EvmMessageSubject = {
  readonly kind: 'evm-msg';
  readonly message: string;
  /** The signing address. */
  readonly from?: string | undefined;
};

export type EvmTypedDataSubject = {
  readonly kind: 'evm-typed';
  /** EIP-712 data as JSON: `domain`, `types`, `primaryType`, `message`. */
  readonly typedDataJson: string;
  /** The signing address. */
  readonly from?: string | undefined;
  readonly chainId?: number | undefined;
  /** The translated title. */
  readonly label?: string | undefined;
  /** Set for the app's own trades: the exchange contract that will use this signature. */
  readonly tradedBy?: string | undefined;
};

/** A request that the caller describes in lines of text, such as a change of network. */
type TxInfoSubject = {
  readonly kind: 'tx-info';
  readonly title: string;
  readonly lines: readonly string[];
  readonly raw: string;
  /** A trade's amounts with their units, checked before anything is signed. Absent if nothing is paid. */
  readonly trade?: { readonly pays: string; readonly receives: string } | undefined;
};

type SolTxSubject = {
  readonly kind: 'sol-tx';
  readonly amountSol: string;
  readonly to: string;
  /** The network fee, with its unit. */
  readonly fee?: string | undefined;
};

type UtxoTxSubject = {
  readonly kind: 'utxo-tx';
  readonly symbol: string;
  readonly amount: string;
  /** An amount of the coin without its symbol, or a note such as "Estimated at send time". */
  readonly fee: string;
  readonly to: string;
};

type AccountTxSubject = {
  readonly kind: 'account-tx';
  readonly symbol: string;
  readonly amount: string;
  /** Shown unchanged, without a symbol. */
  readonly fee: string;
  readonly to: string;
  /** The kind of transfer, by default "network transfer". */
  readonly note?: string | undefined;
};
