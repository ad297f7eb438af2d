import { msSince } from '../../core/ms-since.ts';
import { isFilled, isRecord } from '../../core/parse.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { type Delay, type Fate, isDead, type Payment, type Signed, type Taken } from './payment.ts';

/** An unsigned payment, as a form creates it. */
export type OutboxDraft = {
  readonly asset: SendAsset;
  readonly fromAddress: string;
  /** Absent for the family's default path. */
  readonly derivationPath?: string | undefined;
  readonly to: string;
  /** Decimal digits, above 0. */
  readonly amountBase: string;
};

/** The status of a payment that waits for the network or for the user, as the outbox shows it. */
export type OutboxStatus = 'queued' | 'sending' | 'parked' | Delay;

/**
 * The status of a payment that the outbox doesn't show. "paying": an online form waits for the result.
 * "sent": the network has the payment, which is followed until it has landed. "dropped": it was discarded
 * or replaced, but may still land. "settled": it has ended, and is kept for a while because its nonce, id
 * and purpose are used up.
 */
export type QuietStatus = 'paying' | 'sent' | 'dropped' | 'settled';

/** How a payment ended. */
export type End = Extract<Fate, 'landed' | 'dead' | 'expired' | 'failed'>;

/** An end at which the recipient got nothing. */
export type Loss = Exclude<End, 'landed'>;

export const isLoss = (fate: string | undefined): fate is Loss => isDead(fate) || fate === 'failed';

type Kept<Status> = OutboxDraft & {
  readonly id: string;
  readonly family: Family;
  readonly status: Status;
  /** How many attempts have failed temporarily so far. */
  readonly attempts: number;
  readonly queuedAt: number;
  readonly lastAttemptAt?: number;
  /** In English. It is translated when it is shown. */
  readonly lastError?: string;
  readonly parkedAt?: number;
  /**
   * Set for a parked payment whose newest transaction no node refused. The same bytes are sent again
   * automatically.
   */
  readonly isUnanswered?: true;
  /** How the payment ended. Absent while any of its transactions may still land. */
  readonly end?: End;
  readonly endedAt?: number;
  /** A later lookup has confirmed the end. */
  readonly isEndSure?: true | undefined;
};

/** The caller's notes on a payment, see `PayOptions`. */
export type PaymentNotes = {
  readonly purpose?: string;
  readonly title?: string;
  readonly reads?: readonly string[];
  readonly takes?: readonly Taken[];
  /** A contract call that only its caller can sign, because the draft doesn't contain the call's data. */
  readonly isCall?: true;
};

export type Intent<Status = OutboxStatus | QuietStatus> = Kept<Status> &
  PaymentNotes & {
    readonly kind: 'intent';
    /**
     * The payment's transactions, the newest last. Each is stored before its first broadcast. Any of them
     * may land, but only one can. Transactions of older versions of the app have no bytes.
     */
    readonly signed?: readonly Signed[];
    /**
     * Set after the payment's end: its other transactions. They are kept until a later lookup has confirmed
     * the end.
     */
    readonly rivals?: readonly Signed[] | undefined;
    /**
     * The ids of the transactions that had ended when the payment was signed again. A service may still name
     * them.
     */
    readonly deadIds?: readonly string[];
    /** When the newest transaction was signed. */
    readonly signedAt?: number;
    /** A stored signature can't be read any more. A new signature might pay a second time. */
    readonly isDamaged?: true;
  };

/** An unsigned payment. This phone signs and sends it once it is online and unlocked. */
export type IntentEntry = Intent<OutboxStatus>;

/** The fields that signing offline adds to a payment. */
export type HardSendFields = {
  /** The signed transaction in lower-case hex. */
  readonly raw: string;
  readonly txid: string;
  /** The fee that was fixed at signing, as text for the user. */
  readonly frozenFee: string;
  /** `frozenFee` in base units of the chain's own coin. */
  readonly feeBase?: string;
  /** When the transaction expires, in ms. */
  readonly expiresAt?: number;
  /** The reserved nonce. On Tezos it is the highest of the used counters; XRP stores it as `sequence`. */
  readonly nonce?: string;
  /** The reserved nonce on XRP. On Tezos it is the counter of the step that reveals the account's key. */
  readonly sequence?: number;
  readonly inputs?: readonly Outpoint[];
  /** The durable nonce that the Solana transaction uses, and the account that holds the nonce. */
  readonly durableNonce?: string;
  readonly nonceAccount?: string;
};

export type Outpoint = { readonly txid: string; readonly vout: number };

export type Hard<Status> = Kept<Status> & { readonly kind: 'hard' } & HardSendFields;

/** A signed payment (hand-off). It only has to be broadcast, by this phone or by another one. */
export type HardEntry = Hard<OutboxStatus>;

export type OutboxEntry = IntentEntry | HardEntry;

/** A signed payment that this phone no longer sends, although another phone may still deliver it. */
export type OutboxTombstone = {
  readonly txid: string;
  readonly fam: string;
  readonly sym?: string;
  readonly signedAt: number;
  readonly expiresAt?: number;
  /** The sender, as `signerKey` returns it. Absent in data of older versions of the app. */
  readonly signer?: string;
  /** The nonces or outputs that the payment uses. */
  readonly slots?: readonly string[];
  readonly stoppedAt?: number;
};

export const isDraft = (value: unknown): value is OutboxDraft =>
  isCallDraft(value) && /[1-9]/.test(value.amountBase);

/** Like `isDraft`, but the amount may be 0, because a contract call needn't pay anything. */
export function isCallDraft(value: unknown): value is OutboxDraft {
  if (!isRecord(value)) return false;
  const { asset, fromAddress, derivationPath, to, amountBase } = value;
  return (
    isAsset(asset) &&
    isFilled(fromAddress) &&
    (derivationPath === undefined || typeof derivationPath === 'string') &&
    isFilled(to) &&
    isDigits(amountBase)
  );
}

/** Whether the required fields of a signed payment are there. */
export const isSigned = ({ raw, txid, frozenFee }: Record<string, unknown>): boolean =>
  typeof raw === 'string' &&
  /^([0-9a-f]{2}){20,4096}$/.test(raw) &&
  isTxid(txid) &&
  isFilled(frozenFee);

export const isTxid = (value: unknown): value is string =>
  typeof value === 'string' && /^([0-9a-f]{64}){1,2}$/.test(value);

export const isDigits = (value: unknown): value is string =>
  typeof value === 'string' && /^[0-9]+$/.test(value);

/** How long the prices of a contract call are valid. After that the call isn't sent any more. */
const CALL_LIFE_MS = 10 * 60_000;

export const isOutdatedCall = (payment: Payment): boolean =>
  payment.kind === 'intent' && payment.isCall === true && msSince(payment.queuedAt) > CALL_LIFE_MS;

/** Whether an unconfirmed payment is broadcast again without the user. */
export const goesOutByItself = (payment: Payment): boolean =>
  payment.status === 'parked' && payment.isUnanswered === true && !isOutdatedCall(payment);

/** Payments on one chain are sent one after the other. Chains don't wait for each other. */
export const chainKey = ({ family, chainId }: SendAsset): string =>
  family === 'evm' ? `evm:${chainId}` : family;

export const signerKey = ({
  asset,
  fromAddress,
}: Pick<OutboxDraft, 'asset' | 'fromAddress'>): string =>
  asset.family === 'evm'
    ? evmSignerKey(asset.chainId, fromAddress)
    : `${asset.family}:${fromAddress}`;

export const evmSignerKey = (chainId: number, address: string): string =>
  `${chainId}:${address.toLowerCase()}`;

export const outpointKey = ({ txid, vout }: Outpoint): string => `${txid}:${vout}`;

const isAsset = (value: unknown): value is SendAsset =>
  isRecord(value) &&
  ['key', 'symbol', 'name', 'chainLabel', 'family'].every(
    (key) => typeof value[key] === 'string',
  ) &&
  typeof value.chainId === 'number' &&
  // Amounts are shown with these decimals.
  Number.isInteger(value.decimals) &&
  Number(value.decimals) >= 0 &&
  Number(value.decimals) <= 255 &&
  typeof value.native === 'boolean';
