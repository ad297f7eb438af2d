import { LedgerError } from '../../../chains/ledger-error.ts';
import {
  compareSolNodes,
  doubtFirstSolNode,
  peekAtSolTransaction,
  type SolFate,
  sendSolTransaction,
} from '../../../chains/solana/client.ts';
import { msSince } from '../../../core/ms-since.ts';
import { pause } from '../../../core/pace.ts';
import type { Answer } from '../../engine/payment.ts';

const ROUND_MS = 2000;
/**
 * Most transactions land in a few seconds. Public nodes rate-limit an app that asks this often for longer.
 */
const QUICK_ROUNDS = 6;
const LOOKS_IN_QUICK_ROUND = 4;
/** This time ends well before the transaction expires. Afterwards the outbox keeps following the payment. */
const LIMIT_MS = 30_000;

const TAKEN_BY_NOBODY = 'taken by nobody';

/**
 * Signatures of transactions that no block took in time. Each makes the app doubt one node, and only once.
 */
const late = new Set<string>();

/**
 * Sends the same bytes every two seconds until the network has confirmed them, because a node only passes a
 * transaction on and some never land. While blocks are full, a node's answer has to be enough after half a
 * minute, as with other coins. A transaction with a durable nonce isn't sent again after a refusal: its
 * nonce may be used, so the caller has to look it up.
 */
export async function sendUntilConfirmed(
  signed: Uint8Array,
  signature: string,
  hasNonce = false,
): Promise<void> {
  const startedAt = Date.now();
  let isTaken = false;
  let mayBeTaken = false;
  for (let round = 0; msSince(startedAt) < LIMIT_MS; round += 1) {
    const failure: unknown = await sendSolTransaction(signed, round).catch((error) => error);
    const isRefusal = failure instanceof LedgerError;
    if (isRefusal && !mayBeTaken && judgeRefusal(failure) === 'refused') throw failure;
    isTaken ||= !failure;
    mayBeTaken ||= !isRefusal || isProcessed(failure);
    const fate = await waitForFate(signature, round < QUICK_ROUNDS ? LOOKS_IN_QUICK_ROUND : 1);
    if (fate === 'landed') return;
    if (fate === 'failed') throw new Error('landed and failed');
    if (isRefusal && hasNonce) throw failure;
    if (fate === undefined && failure && !isRefusal) throw failure;
    if (fate === null && isRefusal && !mayBeTaken && round + 1 >= QUICK_ROUNDS) {
      // A node that is only a little behind would know the blockhash by now.
      doubtBlockhash(signature);
      throw new LedgerError(TAKEN_BY_NOBODY, failure.message);
    }
    if (fate === null) await compareSolNodes();
  }
  doubtBlockhash(signature);
  if (!isTaken) throw new Error('not confirmed in time');
}

function doubtBlockhash(signature: string): void {
  if (!late.has(signature)) doubtFirstSolNode();
  late.add(signature);
}

/** Whether a refusal proves that no node has kept the transaction. */
export function judgeRefusal(refusal: LedgerError): Answer['kind'] {
  if (refusal.code === TAKEN_BY_NOBODY) return 'outdated';
  // A node that has fallen behind doesn't know a new blockhash either.
  const isDoubtful = isProcessed(refusal) || /blockhash not found|behind/i.test(refusal.message);
  return isDoubtful ? 'used' : 'refused';
}

const isProcessed = ({ message }: LedgerError): boolean => /already been processed/i.test(message);

/** The last known state; undefined if no node answered. */
async function waitForFate(
  signature: string,
  mostLooks: number,
): Promise<SolFate | null | undefined> {
  let fate: SolFate | null | undefined;
  for (let looks = 0; looks < mostLooks; looks += 1) {
    await pause(ROUND_MS / mostLooks);
    fate = await peekAtSolTransaction(signature).catch(() => fate);
    if (fate === 'landed' || fate === 'failed') break;
  }
  return fate;
}
