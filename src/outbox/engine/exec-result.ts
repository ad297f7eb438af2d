import { RpcError } from '../../chains/evm/rpc.ts';
import { HttpError } from '../../core/http.ts';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { Answer, Delay } from './payment.ts';
import { PaymentRefusal, type RefusalKind } from './refusal.ts';
import { ABOVE_GAP, explainWords, isSentence, saysTooLittle, UNREACHED } from './trouble-texts.ts';

/**
 * What became of a send. "transient": nothing is on its way, and trying again later may help.
 * "unreached": the same, but its network is out of reach, and that was no try. "permanent": nothing is
 * on its way, and only the user can help. "broadcast": the transaction was signed and handed over, but
 * the chain hasn't confirmed to have it; only the user may send it on. "unanswered": the same, but nobody
 * refused it, and it goes out again by itself. "over": nobody wants it any more.
 */
export type ExecResult =
  | { readonly ok: true; readonly txid: string; readonly delay?: Delay | undefined }
  | { readonly ok: false; readonly kind: FailureKind; readonly error: string };

export type FailureKind =
  'transient' | 'unreached' | 'permanent' | 'broadcast' | 'unanswered' | 'over';

/** What payments are signed and stored with while the wallet is open. */
export type ExecContext = {
  /** Empty while locked. */
  readonly sessionToken: SessionToken;
  readonly walletCore: DaduWalletCore | null;
  /** True once the keychain holds the payments as they are now. */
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
  busy: 'transient',
  later: 'transient',
  soon: 'transient',
};

/** Whether the same bytes may do later: nobody answered, or an earlier payment has to go first. */
export const isStillWelcome = (answer: Answer): boolean =>
  answer.kind === 'unanswered' && (!answer.reason || answer.reason === ABOVE_GAP);

export const fail = (kind: FailureKind, error: string): ExecResult => ({ ok: false, kind, error });

/** Nothing was handed over. */
export const failWith = (error: unknown): ExecResult =>
  fail(error instanceof PaymentRefusal ? FAILURES[error.kind] : 'transient', wordsOf(error));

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
  new PaymentRefusal(saysTooLittle(reason) ? 'funds' : kind, reason);

/** The same for the wallet core, which alone knows whether it is locked. */
export const vaultRefusal = (error: unknown): PaymentRefusal =>
  new PaymentRefusal(
    classifyError(error, 'sign') === 'transient' ? 'later' : 'refused',
    wordsOf(error),
    error,
  );

/** "fill": a node's words while reading and building. "sign": the wallet core made no signature. */
export function classifyError(error: unknown, stage: 'fill' | 'sign'): 'transient' | 'permanent' {
  const text = wordsOf(error);
  if (stage === 'fill') return hasMarker(text, PERMANENT_MARKERS) ? 'permanent' : 'transient';
  const isSession = hasMarker(text, SESSION_MARKERS) && !hasMarker(text, NETWORK_MARKERS);
  return isSession ? 'transient' : 'permanent';
}

/** For the user: what a node's own words mean. */
export function errorText(error: unknown): string {
  const words = wordsOf(error);
  const isNodes = error instanceof RpcError || error instanceof PaymentRefusal;
  return isNodes && !isSentence(words) ? explainWords(words) : words;
}

/** As somebody said it: for `describeTrouble`, which keeps the details. */
export function wordsOf(error: unknown): string {
  if (error instanceof RpcError) return error.reason;
  return error instanceof Error ? error.message : String(error);
}

const hasMarker = (text: string, markers: readonly string[]): boolean =>
  markers.some((marker) => text.toLowerCase().includes(marker));
