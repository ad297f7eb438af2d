/*
 * Derives from the outbox what pending signed sends occupy, so that a new transaction doesn't
 * reuse it. Each call reads the queue afresh and keeps no state. Account chains get the highest
 * number in use, or null, while inputs and nonce accounts come as sets, empty if nothing is held.
 */
import { evmSignerKey, type HardEntry, isDigits, outpointKey, signerKey } from './entry.ts';
import { getOutbox } from './outbox.ts';

/**
 * What signed sends that are still on their way have taken: whoever signs for the same account keeps
 * off it. Null when nothing is reserved.
 */

export const reservedEvmNonceCeiling = (chainId: number, address: string): string | null =>
  highestNonce((entry) => signerKey(entry) === evmSignerKey(chainId, address));

export const reservedXlmSequenceCeiling = (address: string): string | null =>
  highestNonce(isFrom('stellar', address));

export const reservedDotNonceCeiling = (address: string): number | null =>
  toNumber(highestNonce(isFrom('polkadot', address)));

export const reservedXtzCounterCeiling = (address: string): number | null =>
  toNumber(highestNonce(isFrom('tezos', address)));

/**
 * The sequence is read from a numeric field of its own, not from `nonce`. The length check matters
 * because `Math.max()` of nothing is -Infinity.
 */
export function reservedXrpSequenceCeiling(address: string): number | null {
  const sequences = reserving()
    .filter(isFrom('ripple', address))
    .flatMap(({ sequence }) => sequence ?? []);
  return sequences.length > 0 ? Math.max(...sequences) : null;
}

/**
 * Covers all senders, not one address: each outpoint is compared by its own key.
 */
export const reservedOutpoints = (): ReadonlySet<string> =>
  new Set(reserving().flatMap(({ inputs = [] }) => inputs.map(outpointKey)));

export const reservedSolNonceAccounts = (): ReadonlySet<string> =>
  new Set(reserving().flatMap(({ nonceAccount }) => nonceAccount ?? []));

/** A parked send holds nothing. */
const reserving = (): HardEntry[] =>
  getOutbox().filter(
    (entry): entry is HardEntry => entry.kind === 'hard' && entry.status !== 'parked',
  );

const isFrom = (family: string, address: string) => (entry: HardEntry) =>
  entry.family === family && entry.fromAddress === address;

/**
 * Compares as BigInt, because as text "9" would come after "10", and large values would lose
 * digits as numbers. Entries without a numeric nonce are skipped.
 */
function highestNonce(isSigner: (entry: HardEntry) => boolean): string | null {
  const nonces = reserving()
    .filter(isSigner)
    .flatMap(({ nonce }) => (isDigits(nonce) ? BigInt(nonce) : []))
    .sort((a, b) => (a < b ? 1 : -1));
  return nonces[0]?.toString() ?? null;
}

/**
 * Null must stay null: `Number(null)` is 0, which would look like a reserved nonce 0.
 */
const toNumber = (nonce: string | null) => (nonce === null ? null : Number(nonce));
