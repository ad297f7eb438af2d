import { msSince } from '../../core/ms-since.ts';
import { isFilled, isRecord } from '../../core/parse.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { type Delay, type Fate, isDead, type Payment, type Signed, type Taken } from './payment.ts';

/** An unsigned send as a form hands it over. */
export type OutboxDraft = {
  readonly asset: SendAsset;
  readonly fromAddress: string;
  /** Absent for the family's default path. */
  readonly derivationPath?: string | undefined;
  readonly to: string;
  /** Decimal digits, above 0. */
  readonly amountBase: string;
};

/** What the user sees of a payment that waits for the network or for him. */
export type OutboxStatus = 'queued' | 'sending' | 'parked' | Delay;

/**
 * What he doesn't see. "paying": somebody who pays online waits for its end. "sent": the network has
 * it; it is followed until it has landed. "dropped": it may still land, and its purpose must know.
 * "settled": kept for a while, as its nonce, its id and its purpose are used up.
 */
export type QuietStatus = 'paying' | 'sent' | 'dropped' | 'settled';

/** How a payment ended. */
export type End = Extract<Fate, 'landed' | 'dead' | 'expired' | 'failed'>;

/** An end that has paid nobody. */
export type Loss = Exclude<End, 'landed'>;

export const isLoss = (fate: string | undefined): fate is Loss => isDead(fate) || fate === 'failed';

type Kept<Status> = OutboxDraft & {
  readonly id: string;
  readonly family: Family;
  readonly status: Status;
  /** Transient failures so far. */
  readonly attempts: number;
  readonly queuedAt: number;
  readonly lastAttemptAt?: number;
  /** English; translated when it is shown. */
  readonly lastError?: string;
  readonly parkedAt?: number;
  /** Of a parked one whose newest transaction nobody refused: the same bytes go out again by themselves. */
  readonly isUnanswered?: true;
  /** What became of all that was signed so far. Absent while any of it may still land. */
  readonly end?: End;
  readonly endedAt?: number;
};

/** What the one who pays says of a payment, see `PayOptions`. */
export type PaymentNotes = {
  readonly purpose?: string;
  readonly title?: string;
  readonly reads?: readonly string[];
  readonly takes?: readonly Taken[];
  /** A contract call that only its caller can sign: the draft says neither what it does nor to whom. */
  readonly isCall?: true;
};

export type Intent<Status = OutboxStatus | QuietStatus> = Kept<Status> &
  PaymentNotes & {
    readonly kind: 'intent';
    /**
     * Its transactions, the newest last, each stored before its first broadcast: any of them may be the
     * one that lands, and only one can. Those of older versions of the app have no bytes.
     */
    readonly signed?: readonly Signed[];
    /** When the newest was made. */
    readonly signedAt?: number;
    /** A signature was stored and can't be read any more: a new one might be a second payment. */
    readonly isDamaged?: true;
  };

/** An unsigned send: this phone signs and sends it once it is online and unlocked. */
export type IntentEntry = Intent<OutboxStatus>;

/** What signing without the network adds to a send. */
export type HardSendFields = {
  /** The signed transaction in lower-case hex. */
  readonly raw: string;
  readonly txid: string;
  /** The fee that was fixed at signing, as text for the user. */
  readonly frozenFee: string;
  /** The same in base units of the chain's own coin. */
  readonly feeBase?: string;
  /** From then on, in ms, the transaction can't land any more. */
  readonly expiresAt?: number;
  /** The reserved EVM or Polkadot nonce, Stellar sequence or highest Tezos counter. */
  readonly nonce?: string;
  /** The reserved XRP sequence, or the Tezos counter of the step that shows the account's key first. */
  readonly sequence?: number;
  readonly inputs?: readonly Outpoint[];
  /** The Solana nonce that the transaction uses up, and the account that holds it. */
  readonly durableNonce?: string;
  readonly nonceAccount?: string;
};

export type Outpoint = { readonly txid: string; readonly vout: number };

export type Hard<Status> = Kept<Status> & { readonly kind: 'hard' } & HardSendFields;

/** A signed send: it is only broadcast, by this phone or by one that it was handed to. */
export type HardEntry = Hard<OutboxStatus>;

export type OutboxEntry = IntentEntry | HardEntry;

/** A signed send that this phone stopped trying, while another phone may still deliver it. */
export type OutboxTombstone = {
  readonly txid: string;
  readonly fam: string;
  readonly sym?: string;
  readonly signedAt: number;
  readonly expiresAt?: number;
};

export const isDraft = (value: unknown): value is OutboxDraft =>
  isCallDraft(value) && /[1-9]/.test(value.amountBase);

/** A contract call may pay nothing. */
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

/** The fields without which a signed send is worth nothing. */
export const isSigned = ({ raw, txid, frozenFee }: Record<string, unknown>): boolean =>
  typeof raw === 'string' &&
  /^([0-9a-f]{2}){20,4096}$/.test(raw) &&
  isTxid(txid) &&
  isFilled(frozenFee);

export const isTxid = (value: unknown): value is string =>
  typeof value === 'string' && /^([0-9a-f]{64}){1,2}$/.test(value);

export const isDigits = (value: unknown): value is string =>
  typeof value === 'string' && /^[0-9]+$/.test(value);

/** So long the prices hold that a contract call was made for: later it isn't sent any more. */
const CALL_LIFE_MS = 10 * 60_000;

export const isOutdatedCall = (payment: Payment): boolean =>
  payment.kind === 'intent' && payment.isCall === true && msSince(payment.queuedAt) > CALL_LIFE_MS;

/** Whether a payment that the network hasn't confirmed is handed over again without the user. */
export const goesOutByItself = (payment: Payment): boolean =>
  payment.status === 'parked' && payment.isUnanswered === true && !isOutdatedCall(payment);

/** Payments on one chain go out one after the other; other chains don't wait for them. */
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
  // Amounts are drawn with them.
  Number.isInteger(value.decimals) &&
  Number(value.decimals) >= 0 &&
  Number(value.decimals) <= 255 &&
  typeof value.native === 'boolean';
