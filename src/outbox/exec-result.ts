import { RpcError } from '../chains/evm/rpc.ts';
import type { DaduWalletCore, SessionToken } from '../platform/wallet-core.ts';

/**
 * What became of a send. "transient": nothing is on its way, and trying again later may help.
 * "permanent": nothing is on its way, and only the user can help. "broadcast": the transaction was
 * signed and handed over, but the chain hasn't confirmed to have it; only the user may send it on.
 */
export type ExecResult =
  | { readonly ok: true; readonly txid: string }
  | { readonly ok: false; readonly kind: FailureKind; readonly error: string };

export type FailureKind = 'transient' | 'permanent' | 'broadcast';

/** What an intent is signed with. */
export type ExecContext = {
  /** Empty while locked. */
  readonly sessionToken: SessionToken;
  readonly walletCore: DaduWalletCore | null;
  /** True once the keychain holds the outbox as it is now. */
  readonly saved: () => Promise<boolean>;
};

export type OpenContext = ExecContext & { readonly walletCore: DaduWalletCore };

export const WALLET_REMOVED = 'The sending wallet was removed from this app.';
export const NOT_SAVED = 'The send queue could not be stored on this phone, so nothing was sent.';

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

export const fail = (kind: FailureKind, error: string): ExecResult => ({ ok: false, kind, error });

/** "fill": while reading and building. "sign": the wallet core made no signature. */
export function failAt(stage: 'fill' | 'sign', error: unknown): ExecResult {
  return fail(classifyError(error, stage), errorText(error));
}

export function classifyError(
  error: unknown,
  stage: 'fill' | 'sign',
): Exclude<FailureKind, 'broadcast'> {
  const text = errorText(error).toLowerCase();
  const has = (markers: readonly string[]) => markers.some((marker) => text.includes(marker));
  if (stage === 'fill') return has(PERMANENT_MARKERS) ? 'permanent' : 'transient';
  return has(SESSION_MARKERS) && !has(NETWORK_MARKERS) ? 'transient' : 'permanent';
}

/** For the user. Of a node's refusal he reads the node's own words. */
export function errorText(error: unknown): string {
  if (error instanceof RpcError) return error.reason;
  return error instanceof Error ? error.message : String(error);
}
