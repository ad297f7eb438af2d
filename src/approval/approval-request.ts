/** "hard": sign now, with a frozen fee, and hand the signed packet over. "soft": everything else. */
export type ApprovalMode = 'soft' | 'hard';

/** What `SignSheet` shows before anything is signed. A new record is a new request. */
export type ApprovalRequest = ApprovalSubject & {
  /** Who asks: a page's host, or one of the app's own services. */
  readonly origin?: string | undefined;
  /** It comes when a page likes, perhaps between two taps that were meant for the page. */
  readonly isUnasked?: boolean | undefined;
  /** The phone is offline: the send waits, unsigned, until it is back online. */
  readonly deferred?: boolean | undefined;
  /** Present when the send can be signed now and handed to another phone. */
  readonly hard?: HardOffer | undefined;
  /** Why that is not offered, in English. */
  readonly hardBlockedReason?: string | undefined;
  /** What the user has to know about the recipient before he decides: translated sentences. */
  readonly cautions?: readonly string[] | undefined;
  /** Called at most once; the owner then removes the sheet or gives it the next request. */
  readonly onDecide: (approved: boolean, mode: ApprovalMode) => void;
};

export type HardOffer = {
  /** The frozen fee, with its unit. */
  readonly fee: string;
  /** How long the signed packet stays valid, as a sentence. */
  readonly expiresNote?: string | undefined;
};

/** Amounts and fees are texts that can be shown as they are. */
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
  /** As it will be signed: the nonce, gas and fees may travel along. */
  readonly tx: {
    readonly to?: string | undefined;
    /** A 0x hex quantity. */
    readonly value?: string | undefined;
    readonly data?: string | undefined;
    readonly [field: string]: unknown;
  };
  readonly chainId: number;
  /** With its unit, such as "0.00042 ETH"; without it the transaction's own fields must do. */
  readonly feeNote?: string | null | undefined;
  /** Says who has set the fee, if it wasn't the app: translated. */
  readonly feeSource?: string | null | undefined;
  /** The fee that somebody else has set is far from what the network asks. */
  readonly feeAlarm?: 'high' | 'low' | undefined;
  /** Contracts that the app has found genuine for this one trade of its own. */
  readonly trusted?: readonly string[] | undefined;
  /** Whom the user himself has chosen to get what arrives; his own address by default. */
  readonly recipient?: string | undefined;
  /** The typed data that was signed for this call. */
  readonly permit?: string | undefined;
  /** What arrives on another chain, with its unit: no more than the word of the service behind it. */
  readonly estimate?: string | undefined;
};

export type EvmMessageSubject = {
  readonly kind: 'evm-msg';
  readonly message: string;
  /** The address that signs. */
  readonly from?: string | undefined;
};

export type EvmTypedDataSubject = {
  readonly kind: 'evm-typed';
  /** JSON text as in EIP-712: `domain`, `types`, `primaryType`, `message`. */
  readonly typedDataJson: string;
  readonly chainId?: number | undefined;
  /** The title, translated. */
  readonly label?: string | undefined;
  /** The contract that a trade of the app's own calls next: only there the signature counts. */
  readonly tradedBy?: string | undefined;
};

/** Anything that its owner describes in lines, such as a change of network. */
export type TxInfoSubject = {
  readonly kind: 'tx-info';
  readonly title: string;
  readonly lines: readonly string[];
  readonly raw: string;
  /** The terms that are checked before anything is signed, with their units. Without any, nothing is paid. */
  readonly trade?: { readonly pays: string; readonly receives: string } | undefined;
};

export type SolTxSubject = {
  readonly kind: 'sol-tx';
  readonly amountSol: string;
  readonly to: string;
  /** With its unit. */
  readonly fee?: string | undefined;
};

export type UtxoTxSubject = {
  readonly kind: 'utxo-tx';
  readonly symbol: string;
  readonly amount: string;
  /** In the coin, without its symbol, or a note such as "Estimated at send time". */
  readonly fee: string;
  readonly to: string;
};

export type AccountTxSubject = {
  readonly kind: 'account-tx';
  readonly symbol: string;
  readonly amount: string;
  /** Shown as it is, with no symbol added. */
  readonly fee: string;
  readonly to: string;
  /** What kind of transfer it is; "network transfer" by default. */
  readonly note?: string | undefined;
};
