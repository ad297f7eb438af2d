import { bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { HttpError } from '../../core/http.ts';
import { isRecord } from '../../core/parse.ts';
import type { Answer, Fate, Signed } from '../../outbox/engine/payment.ts';
import { comeInTime } from '../come-in-time.ts';
import { HostTrouble, offer, tellsOfBreakdown, unanswered, weighRefusal } from '../offer.ts';
import { highestAgreed } from './nonces.ts';
import {
  callEach,
  callEveryNode,
  endpointsOf,
  findNodesInStep,
  isThrottled,
  RpcError,
  sendRawTransaction,
} from './rpc.ts';

/** The hash of a signed transaction. It can be computed before the transaction is sent. */
export const transactionHash = (signed: string): string =>
  `0x${bytesToHex(keccak256(hexToBytes(normHex(signed))))}`;

/** Broadcasts a transaction to one node, or to all nodes if it was sent before. Never rejects. */
export async function handOver(chainId: number, signed: Signed): Promise<Answer> {
  const send = (hosts: readonly string[]) => sendTo(chainId, signed, hosts);
  try {
    // If the node returns another hash, it is unclear whether it took the transaction.
    const hash = await offer(endpointsOf(chainId), signed.txid, send);
    return { kind: hash === signed.txid ? 'taken' : 'unanswered' };
  } catch (error) {
    if (!(error instanceof RpcError)) return unanswered(error);
    const { reason } = error;
    return weighRefusal({ kind: USED.test(reason) ? 'used' : 'refused', reason }, error);
  }
}

/** Returns the hash. An `RpcError` is a refusal by the chain; all other errors lead to the next node. */
async function sendTo(
  chainId: number,
  { raw, txid }: Signed,
  hosts: readonly string[],
): Promise<string> {
  try {
    return normHex(await sendRawTransaction(chainId, `0x${raw}`, hosts));
  } catch (error) {
    if (!(error instanceof RpcError)) throw error;
    const { reason, code } = error;
    if (KNOWN.test(reason)) return txid;
    if (USED.test(reason)) throw error;
    // Checked before the rate limit, because some gateways say "timeout on the free tier".
    if (tellsOfBreakdown(reason)) throw new HostTrouble('broken', reason);
    if (isThrottled(error) || code === NO_SUCH_METHOD || NOT_READY.test(reason)) {
      throw new HostTrouble('turned away', reason);
    }
    throw REFUSED.test(reason) ? error : new HostTrouble('odd', reason);
  }
}

// The words of the node programs. Some write several words as one, such as "FeeTooLow".

/** The node already has the transaction. */
const KNOWN =
  /already ?(known|imported|exists|in (the )?(mempool|pool))|\bknown transaction|existing tx with same hash/i;
/** Another transaction with the same nonce is mined, or waits and pays about as much. */
const USED =
  /nonce too low|nonce mismatch|invalid nonce|old ?nonce|nonce ?already ?used|replacement ?(transaction|not ?allowed)|could not replace existing/i;
/** The node can't pass anything on. */
const NOT_READY = /syncing|not synced|can.?t route|node is behind/i;
const NO_SUCH_METHOD = -32601;
/** The transaction breaks a rule of the chain. Only then it is certain that no node keeps it. */
const REFUSED = new RegExp(
  [
    // Too little money.
    'insufficient ?(funds|balance|max|fee|gas)|not enough (balance|funds|gas)|out of funds',
    'exceeds (the )?(account )?balance|overspend',
    // The fee is too low, or higher than the node allows.
    'underpriced|(fee|price|tip)s?( per gas)? ?(is )?(too ?(low|high)|less than|below|lower than|higher than|above)',
    'exceeds (the )?(configured|block|limit|maximum)|cap exceeded',
    // The gas limit.
    'intrinsic ?gas|gas ?limit|gas uint64|floor data gas',
    // The signature, the chain id and the form of the transaction.
    'signature|invalid sender|invalid transaction|v, r, s|chain ?-?id|replay-protected',
    'transaction ?type|tx ?type|typed transaction|\\brlp\\b|failed to (decode|serialize)',
    'oversized|size ?exceeded|too large',
    // The sender's account, and a nonce gap that the node doesn't accept.
    'in-flight transaction limit|delegated accounts|sender ?(is|not|account)|non-account',
    'nonce ?(is )?too (high|distant)|nonce ?gap|nonce has max|tries to replace pending',
    'revert',
  ].join('|'),
  'i',
);

/** How long to wait for the receipts of other nodes. */
const RECEIPTS_LIMIT_MS = 3000;

type Sender = { readonly from: string; readonly nonce: bigint };

/**
 * The answer of a node that doesn't show the transaction, and the sender's transaction counts at this node.
 */
type Witness = {
  /**
   * "refuses": the node doesn't support this request. "silent": no answer, so the node may know the
   * transaction.
   */
  readonly kind: 'unknown' | 'refuses' | 'silent';
  readonly mined: bigint | null;
  readonly waiting: bigint | null;
};

/**
 * The state of a transaction. "unclear": the nodes that answered can't tell. "silent": no node answered.
 * "held": another transaction of the sender with the same nonce is in the mempool. From a node that has
 * fallen behind only mined transactions count: its mempool may hold transactions that it has passed on to
 * no other node.
 */
export async function findTransaction(
  chainId: number,
  txid: string,
  { from, nonce }: Sender,
): Promise<Fate | 'unclear' | 'silent' | 'held'> {
  const hash = `0x${txid}`;
  const inStep = await findNodesInStep(chainId);
  const others = endpointsOf(chainId).filter((host) => !inStep.includes(host));
  const isMined = (answer: unknown) =>
    isRecord(answer) && answer.hash === hash && typeof answer.blockNumber === 'string';
  const isIt = (answer: unknown) => isRecord(answer) && answer.hash === hash;
  const answers = callEach(inStep, 'eth_getTransactionByHash', [hash]);
  const found =
    (await firstOf(answers, isIt)) ??
    (await firstOf(callEach(others, 'eth_getTransactionByHash', [hash]), isMined));
  if (found !== null) return isMined(found) ? readReceipt(chainId, hash) : 'waiting';

  const count = (block: string) =>
    callEach(inStep, 'eth_getTransactionCount', [from, block]).map((answer) =>
      answer.then(readCount).catch(() => null),
    );
  const [kinds, mined, waiting] = await Promise.all([
    Promise.all(answers.map(judge)),
    Promise.all(count('latest')),
    Promise.all(count('pending')),
  ]);
  return decide(
    kinds.map((kind, at) => ({
      kind,
      mined: mined[at] ?? null,
      waiting: waiting[at] ?? null,
    })),
    nonce,
  );
}

const judge = (answer: Promise<unknown>): Promise<Witness['kind']> =>
  answer.then(
    (shown) => (shown === null ? 'unknown' : 'refuses'),
    (error) => {
      const isRefusal =
        error instanceof RpcError ||
        (error instanceof HttpError && error.status !== 429 && error.status < 500);
      return isRefusal ? 'refuses' : 'silent';
    },
  );

function decide(witnesses: readonly Witness[], nonce: bigint) {
  const isPast = (count: bigint | null) => count !== null && count > nonce;
  const knowing = witnesses.filter(({ kind }) => kind === 'unknown');
  if (knowing.length === 0) return 'silent';
  const mined = highestAgreed(witnesses.flatMap((witness) => witness.mined ?? []));
  if (mined === null) return 'unclear';
  if (isPast(mined)) {
    // A node that is behind doesn't know the newest transactions. The others count a transaction before they
    // find it, so even they can't prove that another one has used the nonce.
    return knowing.every((witness) => isPast(witness.mined)) ? 'doubtful' : 'unclear';
  }
  const waiting = highestAgreed(knowing.flatMap((witness) => witness.waiting ?? []));
  return isPast(waiting) ? 'held' : 'missing';
}

async function readReceipt(chainId: number, hash: string): Promise<Fate> {
  const statuses = callEveryNode(chainId, 'eth_getTransactionReceipt', [hash]).map(readStatus);
  const told = await Promise.any(statuses).catch(() => null);
  if (told !== '0x0') return told === null ? 'waiting' : 'landed';
  // The user would pay again after a "failed", so a single node can't decide that.
  const all = await comeInTime(statuses, RECEIPTS_LIMIT_MS);
  return all.includes('0x1') ? 'landed' : 'failed';
}

async function readStatus(answer: Promise<unknown>): Promise<'0x0' | '0x1'> {
  const receipt = await answer;
  const status = isRecord(receipt) && receipt.status;
  if (status === '0x0' || status === '0x1') return status;
  throw new Error('no receipt');
}

function readCount(count: unknown): bigint | null {
  return typeof count === 'string' && /^0x[\da-f]{1,64}$/i.test(count) ? BigInt(count) : null;
}

/** The first answer that passes the check, without waiting for the others; null if there is none. */
const firstOf = (
  answers: readonly Promise<unknown>[],
  willDo: (answer: unknown) => boolean,
): Promise<unknown> =>
  Promise.any(
    answers.map(async (answer) => {
      const given = await answer;
      if (!willDo(given)) throw new Error('no such answer');
      return given;
    }),
  ).catch(() => null);
