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
/** Most land in a few seconds. Public nodes soon have enough of who asks that often for longer. */
const QUICK_ROUNDS = 6;
const LOOKS_IN_QUICK_ROUND = 4;
/** Well before the transaction expires: until then, whoever follows the payments goes on. */
const LIMIT_MS = 30_000;

const TAKEN_BY_NOBODY = 'taken by nobody';

/** Transactions that no block took in time, by signature. Each makes the app doubt one node, and only once. */
const late = new Set<string>();

/**
 * A node that takes a transaction has only passed it on, and some never land: so the same bytes go out
 * every two seconds until the network has confirmed them. While blocks are full, a node's word has to do after half a
 * minute, as with other coins. A transaction with a nonce has time: when no node can use
 * it, it may be over, and whoever keeps it has to look.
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
      // Whoever is a little behind would know the blockhash by now.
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

/** What the nodes said of these bytes: whether it leaves no doubt that none of them has kept them. */
export function judgeRefusal(refusal: LedgerError): Answer['kind'] {
  if (refusal.code === TAKEN_BY_NOBODY) return 'outdated';
  // A node that has fallen behind doesn't know a new blockhash either.
  const isDoubtful = isProcessed(refusal) || /blockhash not found|behind/i.test(refusal.message);
  return isDoubtful ? 'used' : 'refused';
}

const isProcessed = ({ message }: LedgerError): boolean => /already been processed/i.test(message);

/** The last that was heard; undefined when nobody answered. */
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
