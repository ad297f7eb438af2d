import { bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { HttpError } from '../../core/http.ts';
import { isRecord } from '../../core/parse.ts';
import type { Answer, Fate, Signed } from '../../outbox/engine/payment.ts';
import { comeInTime } from '../come-in-time.ts';
import { offer, weighRefusal } from '../offer.ts';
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
export async function handOver(chainId: number, { raw, txid }: Signed): Promise<Answer> {
  const send = (hosts: readonly string[]) => sendRawTransaction(chainId, `0x${raw}`, hosts);
  try {
    // If the node returns another hash, it is unclear whether it took the transaction.
    const hash = await offer(endpointsOf(chainId), txid, send);
    return { kind: normHex(hash) === txid ? 'taken' : 'unanswered' };
  } catch (error) {
    const isRefusal = error instanceof RpcError && !isThrottled(error);
    return isRefusal ? weighRefusal(readAnswer(error.reason), error) : { kind: 'unanswered' };
  }
}

/** Error messages for a known transaction and for a used nonce. They differ between node programs. */
const KNOWN = /already ?(known|imported|exists|in (the )?(mempool|pool))|\bknown transaction/i;
const USED =
  /nonce too low|nonce mismatch|invalid nonce|old ?nonce|nonce ?already ?used|replacement ?(transaction|not ?allowed)/i;

function readAnswer(reason: string): Answer {
  if (KNOWN.test(reason)) return { kind: 'taken' };
  if (USED.test(reason)) return { kind: 'used', reason };
  // A time-out or an internal error isn't a refusal: the node may have passed the transaction on.
  const isBreakdown = /timed?[ -]?out|deadline exceeded|internal (server |json-rpc )?error/i;
  return isBreakdown.test(reason) ? { kind: 'unanswered' } : { kind: 'refused', reason };
}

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
  if (witnesses.some(({ mined }) => isPast(mined))) {
    // A node that is behind doesn't know the newest transactions, and a silent one may know this transaction.
    const isSure =
      knowing.every(({ mined }) => isPast(mined)) &&
      !witnesses.some(({ kind }) => kind === 'silent');
    return isSure ? 'dead' : 'unclear';
  }
  if (witnesses.every(({ mined }) => mined === null)) return 'unclear';
  return knowing.some(({ waiting }) => isPast(waiting)) ? 'held' : 'missing';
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
