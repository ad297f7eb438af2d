import { RpcError } from '../../chains/evm/rpc.ts';
import { HttpError } from '../../core/http.ts';
import { en } from '../../core/text.ts';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { Loss } from './entry.ts';
import type { Delay } from './payment.ts';
import { PaymentRefusal, type RefusalKind } from './refusal.ts';

/**
 * What became of a send. "transient": nothing is on its way, and trying again later may help.
 * "unreached": the same, but its network is out of reach, and that was no try. "permanent": nothing is
 * on its way, and only the user can help. "broadcast": the transaction was signed and handed over, but
 * the chain hasn't confirmed to have it; only the user may send it on.
 */
export type ExecResult =
  | { readonly ok: true; readonly txid: string; readonly delay?: Delay | undefined }
  | { readonly ok: false; readonly kind: FailureKind; readonly error: string };

export type FailureKind = 'transient' | 'unreached' | 'permanent' | 'broadcast';

/** What payments are signed and stored with while the wallet is open. */
export type ExecContext = {
  /** Empty while locked. */
  readonly sessionToken: SessionToken;
  readonly walletCore: DaduWalletCore | null;
  /** True once the keychain holds the payments as they are now. */
  readonly saved: () => Promise<boolean>;
};

export type OpenContext = ExecContext & { readonly walletCore: DaduWalletCore };

export const LOCKED = en('The wallet is locked. The send will go out after the next unlock.');
export const WALLET_REMOVED = en('The sending wallet was removed from this app.');
export const NOT_SAVED = en(
  'The send queue could not be stored on this phone, so nothing was sent.',
);
/** For a payment that was broadcast and that the chain doesn't show yet. */
export const UNANSWERED_TEXT = en(
  'The network did not answer. This payment may still go through: check it before you send again.',
);
/** For one that the network has, and that no block takes. */
export const DELAY_TEXTS: Readonly<Record<Delay, string>> = en({
  stuck:
    'Not sent yet: network fees have risen above the fee of this payment. It goes out once they fall.',
  behind:
    'Not sent yet: an earlier payment from the same wallet comes first, and waits for lower network fees.',
});
/** For a contract call that the network doesn't have. */
export const OUTDATED_TEXT = en(
  'This waited too long and its price is out of date, so it is not sent any more. Make a new one.',
);
/** For one that has landed and was undone. */
export const UNDONE_TEXT = en('The network undid this payment. Only its fee was taken.');
export const OTHER_WAITS = en('Another payment from this wallet is still waiting in the network.');
/** Of one that wasn't signed, as it would wait for ever. */
export const BEHIND_REFUSED = en(
  "This payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.",
);
/** Of one that is signed: whoever has it may still deliver it. */
export const ABOVE_GAP = en(
  "This payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.",
);
export const EXPIRED = en('This payment window has closed (the packet expired).');
export const OVERTAKEN = en(
  'This payment can no longer be delivered: another transaction used its slot.',
);
const TOO_OLD = en('Nothing was sent: no block took this payment in time. You can send it again.');
const UNREACHED = en('The network did not answer, so nothing was sent. Try again.');

// biome-ignore format: short texts of many chains
const PERMANENT_MARKERS = [
  'insufficient funds', 'not enough', 'exceeds', 'exceed the', 'overdraft', 'execution reverted',
  'intrinsic gas', 'nonce too low', 'already known', 'replacement transaction underpriced',
  'txn-mempool-conflict', 'bad-tx', 'bip125', 'invalid address', 'not funded', 'dust', 'underfunded',
  'unspendable', 'tefmax_ledger', 'telmax_ledger', 'tefpast_seq', 'bad_seq', 'seqno mismatch',
  'cannot sign', 'watch-only',
];
const SESSION_MARKERS = ['session', 'token', 'locked', 'vault'];
// biome-ignore format: short texts of many chains
const NETWORK_MARKERS = [
  'network request failed', 'network error', 'timeout', 'timed out', 'abort', 'all hosts failed',
  'non-json response', 'no configured rpc', 'connection',
];
const FUNDS_MARKERS = ['insufficient funds', 'not enough', 'underfunded', 'overdraft'];

const FAILURES: Readonly<Record<RefusalKind, FailureKind>> = {
  funds: 'permanent',
  changed: 'permanent',
  invalid: 'permanent',
  refused: 'permanent',
  unreached: 'unreached',
  busy: 'transient',
  later: 'transient',
};

/** Why a signed payment has paid nobody. Those that are handed over say until when they can land. */
export function lossText(end: Loss, expiresAt = Number.POSITIVE_INFINITY): string {
  if (end === 'failed') return UNDONE_TEXT;
  if (expiresAt < Date.now()) return EXPIRED;
  return end === 'expired' ? TOO_OLD : OVERTAKEN;
}

export const fail = (kind: FailureKind, error: string): ExecResult => ({ ok: false, kind, error });

/** Nothing was handed over. */
export const failWith = (error: unknown): ExecResult =>
  fail(error instanceof PaymentRefusal ? FAILURES[error.kind] : 'transient', errorText(error));

/** What it means that a chain couldn't be read. Only a node's own words are looked into. */
export function readRefusal(error: unknown): PaymentRefusal {
  if (error instanceof PaymentRefusal) return error;
  if (error instanceof RpcError) {
    const isFinal = classifyError(error, 'fill') === 'permanent';
    return nodeRefusal(error.reason, isFinal ? 'refused' : 'busy');
  }
  return new PaymentRefusal(error instanceof HttpError ? 'busy' : 'unreached', UNREACHED, error);
}

/** A node's "no", in its own words. */
export const nodeRefusal = (reason: string, kind: RefusalKind): PaymentRefusal =>
  new PaymentRefusal(hasMarker(reason, FUNDS_MARKERS) ? 'funds' : kind, reason);

/** The same for the wallet core, which alone knows whether it is locked. */
export const vaultRefusal = (error: unknown): PaymentRefusal =>
  new PaymentRefusal(
    classifyError(error, 'sign') === 'transient' ? 'later' : 'refused',
    errorText(error),
    error,
  );

/** "fill": a node's words while reading and building. "sign": the wallet core made no signature. */
export function classifyError(
  error: unknown,
  stage: 'fill' | 'sign',
): Exclude<FailureKind, 'broadcast' | 'unreached'> {
  const text = errorText(error);
  if (stage === 'fill') return hasMarker(text, PERMANENT_MARKERS) ? 'permanent' : 'transient';
  const isSession = hasMarker(text, SESSION_MARKERS) && !hasMarker(text, NETWORK_MARKERS);
  return isSession ? 'transient' : 'permanent';
}

/** For the user. Of a node's refusal he reads the node's own words. */
export function errorText(error: unknown): string {
  if (error instanceof RpcError) return error.reason;
  return error instanceof Error ? error.message : String(error);
}

const hasMarker = (text: string, markers: readonly string[]): boolean =>
  markers.some((marker) => text.toLowerCase().includes(marker));
