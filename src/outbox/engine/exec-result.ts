import { RpcError } from '../../chains/evm/rpc.ts';
import { HttpError } from '../../core/http.ts';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { Answer, Delay } from './payment.ts';
import { PaymentRefusal, type RefusalKind } from './refusal.ts';
import {
  ABOVE_GAP,
  explainWords,
  isSentence,
  LOCKED_MEANWHILE,
  quoteNode,
  saysTooLittle,
  UNREACHED,
} from './trouble-texts.ts';

/**
 * The result of one attempt to send a payment:
 * - "transient": nothing was sent, and a later attempt may succeed.
 * - "unreached": no node could be reached, or none can tell yet whether an earlier transaction has landed.
 *   Nothing new was sent, and this doesn't count as an attempt.
 * - "permanent": nothing was sent, and only the user can help.
 * - "broadcast": the transaction was broadcast, but the chain hasn't confirmed that it has it. Only the
 *   user may send it again.
 * - "unanswered": the transaction was broadcast, and no node refused it. It is sent again automatically.
 * - "over": the payment isn't wanted any more.
 */
export type ExecResult =
  | { readonly ok: true; readonly txid: string; readonly delay?: Delay | undefined }
  | { readonly ok: false; readonly kind: FailureKind; readonly error: string };

export type FailureKind =
  'transient' | 'unreached' | 'permanent' | 'broadcast' | 'unanswered' | 'over';

/** The keys and the storage for payments while the wallet is open. */
export type ExecContext = {
  /** Empty while the wallet is locked. */
  readonly sessionToken: SessionToken;
  readonly walletCore: DaduWalletCore | null;
  /** Resolves to true once the keychain has stored the payments as they are now. */
  readonly saved: () => Promise<boolean>;
};

export type OpenContext = ExecContext & { readonly walletCore: DaduWalletCore };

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

const FAILURES: Readonly<Record<RefusalKind, FailureKind>> = {
  funds: 'permanent',
  changed: 'permanent',
  invalid: 'permanent',
  over: 'over',
  refused: 'permanent',
  unreached: 'unreached',
  doubtful: 'unreached',
  busy: 'transient',
  later: 'transient',
  soon: 'transient',
};

/** Whether the same bytes may succeed later: no node answered, or an earlier payment has to land first. */
export const isStillWelcome = (answer: Answer): boolean =>
  answer.kind === 'unanswered' && (!answer.reason || answer.reason === ABOVE_GAP);

export const fail = (kind: FailureKind, error: string): ExecResult => ({ ok: false, kind, error });

/** The result if nothing was broadcast. */
export const failWith = (error: unknown): ExecResult =>
  fail(error instanceof PaymentRefusal ? FAILURES[error.kind] : 'transient', wordsOf(error));

/** Turns an error while reading a chain into a refusal. Only an error from the node itself gives a reason. */
export function readRefusal(error: unknown): PaymentRefusal {
  if (error instanceof PaymentRefusal) return error;
  if (error instanceof RpcError) {
    const isFinal = classifyError(error, 'fill') === 'permanent';
    return nodeRefusal(error.reason, isFinal ? 'refused' : 'busy');
  }
  return new PaymentRefusal(error instanceof HttpError ? 'busy' : 'unreached', UNREACHED, error);
}

/** A node's refusal, in its own words. */
export const nodeRefusal = (reason: string, kind: RefusalKind): PaymentRefusal =>
  new PaymentRefusal(saysTooLittle(reason) ? 'funds' : kind, quoteNode(reason));

/** Turns an error of the wallet core into a refusal. The error's text tells whether the wallet is locked. */
export const vaultRefusal = (error: unknown): PaymentRefusal =>
  classifyError(error, 'sign') === 'transient'
    ? new PaymentRefusal('later', LOCKED_MEANWHILE, error)
    : new PaymentRefusal('refused', wordsOf(error), error);

/** "fill": the node refused while the payment was prepared. "sign": the wallet core didn't sign. */
export function classifyError(error: unknown, stage: 'fill' | 'sign'): 'transient' | 'permanent' {
  const text = wordsOf(error);
  if (stage === 'fill') return hasMarker(text, PERMANENT_MARKERS) ? 'permanent' : 'transient';
  const isSession = hasMarker(text, SESSION_MARKERS) && !hasMarker(text, NETWORK_MARKERS);
  return isSession ? 'transient' : 'permanent';
}

/** Explains a node's own words to the user. */
export function errorText(error: unknown): string {
  const words = wordsOf(error);
  const isNodes = error instanceof RpcError || error instanceof PaymentRefusal;
  return isNodes && !isSentence(words) ? explainWords(words) : words;
}

/** The original words of an error, for `describeTrouble`, which shows them as details. */
export function wordsOf(error: unknown): string {
  if (error instanceof RpcError) return quoteNode(error.reason);
  return error instanceof Error ? error.message : String(error);
}

const hasMarker = (text: string, markers: readonly string[]): boolean =>
  markers.some((marker) => text.toLowerCase().includes(marker));
