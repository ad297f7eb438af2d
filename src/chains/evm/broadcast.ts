import { bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { isRecord } from '../../core/parse.ts';
import type { Answer, Fate, Signed } from '../../outbox/engine/payment.ts';
import { callEveryNode, isThrottled, RpcError, sendRawTransaction } from './rpc.ts';

/** Known before anybody has seen the signed transaction. */
export const transactionHash = (signed: string): string =>
  `0x${bytesToHex(keccak256(hexToBytes(normHex(signed))))}`;

/** Hands a signed transaction to the node that takes them. Never rejects. */
export async function handOver(chainId: number, { raw, txid }: Signed): Promise<Answer> {
  try {
    // A node that names another transaction has proved nothing.
    const hash = await sendRawTransaction(chainId, `0x${raw}`);
    return { kind: normHex(hash) === txid ? 'taken' : 'unanswered' };
  } catch (error) {
    const isRefusal = error instanceof RpcError && !isThrottled(error);
    return isRefusal ? readAnswer(error.reason) : { kind: 'unanswered' };
  }
}

/** Each kind of node has words of its own. */
const KNOWN = /already ?(known|imported|exists|in (the )?(mempool|pool))|\bknown transaction/i;
const USED =
  /nonce too low|nonce mismatch|invalid nonce|old ?nonce|nonce ?already ?used|replacement ?(transaction|not ?allowed)/i;

function readAnswer(reason: string): Answer {
  if (KNOWN.test(reason)) return { kind: 'taken' };
  if (USED.test(reason)) return { kind: 'used', reason };
  // Nodes and the gateways before them also report so when they gave up waiting for their own work.
  const isBreakdown = /timed?[ -]?out|deadline exceeded|internal (server |json-rpc )?error/i;
  return isBreakdown.test(reason) ? { kind: 'unanswered' } : { kind: 'refused', reason };
}

type Sender = { readonly from: string; readonly nonce: bigint };

/**
 * What became of a transaction. "unclear": the nodes that answered can't tell. "silent": none did.
 * "held": another transaction of the sender waits with the same nonce.
 */
export async function findTransaction(
  chainId: number,
  txid: string,
  { from, nonce }: Sender,
): Promise<Fate | 'unclear' | 'silent' | 'held'> {
  const hash = `0x${txid}`;
  const answers = callEveryNode(chainId, 'eth_getTransactionByHash', [hash]);
  const found = await firstOf(answers, (answer) => isRecord(answer) && answer.hash === hash);
  if (isRecord(found)) {
    return typeof found.blockNumber === 'string' ? readReceipt(chainId, hash) : 'waiting';
  }

  const isUnknown = await Promise.all(
    answers.map((answer) =>
      answer.then(
        (shown) => shown === null,
        () => false,
      ),
    ),
  );
  if (!isUnknown.includes(true)) return 'silent';
  const [mined, waiting] = await Promise.all([
    countEverywhere(chainId, from, 'latest'),
    countEverywhere(chainId, from, 'pending'),
  ]);
  const isUsed = mined.map((count) => count !== null && count > nonce);
  if (isUsed.includes(true)) {
    // One that is behind the others doesn't know the newest ones, and a silent one may know it.
    return isUsed.every(Boolean) && isUnknown.every(Boolean) ? 'dead' : 'unclear';
  }
  // The first takes the payments: while it says nothing, sending again would help nobody.
  if (!isUnknown[0] || mined[0] === null) return 'unclear';
  return waiting.some((count) => count !== null && count > nonce) ? 'held' : 'missing';
}

async function readReceipt(chainId: number, hash: string): Promise<Fate> {
  const answers = callEveryNode(chainId, 'eth_getTransactionReceipt', [hash]);
  const receipt = await firstOf(
    answers,
    (answer) => isRecord(answer) && (answer.status === '0x0' || answer.status === '0x1'),
  );
  if (!isRecord(receipt)) return 'waiting';
  return receipt.status === '0x1' ? 'landed' : 'failed';
}

/** By endpoint; null where there was no answer. */
const countEverywhere = (
  chainId: number,
  address: string,
  block: 'latest' | 'pending',
): Promise<readonly (bigint | null)[]> =>
  Promise.all(
    callEveryNode(chainId, 'eth_getTransactionCount', [address, block]).map((answer) =>
      answer.then(readCount).catch(() => null),
    ),
  );

function readCount(count: unknown): bigint | null {
  return typeof count === 'string' && /^0x[\da-f]{1,64}$/i.test(count) ? BigInt(count) : null;
}

/** The first answer that will do, however long the others take; null when there is none. */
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
