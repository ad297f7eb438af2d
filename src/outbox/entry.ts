import { isRecord } from '../core/parse.ts';
import type { Family, SendAsset } from '../wallet/send-asset.ts';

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

export type OutboxStatus = 'queued' | 'sending' | 'parked';

type Waiting = OutboxDraft & {
  readonly id: string;
  readonly family: Family;
  readonly status: OutboxStatus;
  /** Transient failures so far. */
  readonly attempts: number;
  readonly queuedAt: number;
  readonly lastAttemptAt?: number;
  /** English; translated when it is shown. */
  readonly lastError?: string;
  readonly parkedAt?: number;
};

/** What an intent keeps of its signed transactions, from before the first one is broadcast. */
export type SentBefore = {
  /** The transaction that was signed last. It may be on the chain or still on its way. */
  readonly sentTxid: string;
  /** Decimal digits. */
  readonly sentNonce: string;
  /** Transactions signed before it with the same nonce: any of them may be the one that lands. */
  readonly earlierTxids?: readonly string[];
};

/** An unsigned send: this phone signs and sends it once it is online and unlocked. */
export type IntentEntry = Waiting & { readonly kind: 'intent' } & Partial<SentBefore>;

/** What signing without the network adds to a send. */
export type HardSendFields = {
  /** The signed transaction in lower-case hex. */
  readonly raw: string;
  readonly txid: string;
  /** The fee that was fixed at signing, as text for the user. */
  readonly frozenFee: string;
  /** From then on, in ms, the transaction can't land any more. */
  readonly expiresAt?: number;
  /** The reserved EVM or Polkadot nonce, Stellar sequence or highest Tezos counter. */
  readonly nonce?: string;
  /** The reserved XRP sequence. */
  readonly sequence?: number;
  readonly inputs?: readonly Outpoint[];
  /** The Solana durable-nonce account that the transaction consumes. */
  readonly nonceAccount?: string;
};

export type Outpoint = { readonly txid: string; readonly vout: number };

/** A signed send: it is only broadcast, by this phone or by one that it was handed to. */
export type HardEntry = Waiting & { readonly kind: 'hard' } & HardSendFields;

export type OutboxEntry = IntentEntry | HardEntry;

/** A signed send that this phone stopped trying, while another phone may still deliver it. */
export type OutboxTombstone = {
  readonly txid: string;
  readonly fam: string;
  readonly sym?: string;
  readonly signedAt: number;
  readonly expiresAt?: number;
};

export function isDraft(value: unknown): value is OutboxDraft {
  if (!isRecord(value)) return false;
  const { asset, fromAddress, derivationPath, to, amountBase } = value;
  return (
    isAsset(asset) &&
    isFilled(fromAddress) &&
    (derivationPath === undefined || typeof derivationPath === 'string') &&
    isFilled(to) &&
    isDigits(amountBase) &&
    /[1-9]/.test(amountBase)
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

export const isFilled = (value: unknown): value is string =>
  typeof value === 'string' && value !== '';

/** Addresses are compared exactly outside EVM, where their casing is only a checksum. */
export const isSameAddress = (family: Family, one: string, other: string): boolean =>
  family === 'evm' ? one.toLowerCase() === other.toLowerCase() : one === other;

export const signerKey = ({ asset, fromAddress }: OutboxDraft): string =>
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
