import { bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { isRecord } from '../../core/parse.ts';
import { withLimit } from '../../core/with-limit.ts';
import { askEveryNode, RpcError, rpcCall, sendRawTransaction } from './rpc.ts';

/**
 * What became of a signed transaction. "unanswered": nobody could tell, it may be on its way. Only a
 * node's own words are a refusal.
 */
export type BroadcastOutcome =
  | { readonly kind: 'sent'; readonly hash: string }
  | { readonly kind: 'refused'; readonly hash: string; readonly reason: string }
  | { readonly kind: 'unanswered'; readonly hash: string };

/** The user waits, and so do all other payments. */
const LOOK_LIMIT_MS = 15_000;

/** Known before anybody has seen the signed transaction. */
export const transactionHash = (signed: string): string =>
  `0x${bytesToHex(keccak256(hexToBytes(normHex(signed))))}`;

/** Broadcasts a signed transaction; one that was not confirmed is looked for once. Never rejects. */
export async function broadcastTransaction(
  chainId: number,
  signed: string,
): Promise<BroadcastOutcome> {
  const raw = `0x${normHex(signed)}`;
  const hash = transactionHash(raw);
  try {
    await sendRawTransaction(chainId, raw);
    return { kind: 'sent', hash };
  } catch (error) {
    const refusal = error instanceof RpcError ? error.reason : null;
    if (refusal && /already (known|imported)/i.test(refusal)) return { kind: 'sent', hash };
    // Also after a refusal: browsers repeat a request whose connection broke, and the node then says
    // of a payment that it has mined that its nonce is too low.
    const look = withLimit(hasTransaction(chainId, hash), LOOK_LIMIT_MS, 'no answer in time');
    const isThere = await look.catch(() => null);
    if (isThere) return { kind: 'sent', hash };
    if (refusal === null || isBreakdown(refusal) || (isThere === null && isSlotTaken(refusal))) {
      return { kind: 'unanswered', hash };
    }
    return { kind: 'refused', hash, reason: refusal };
  }
}

/** Nodes and the gateways before them also report so when they gave up waiting for their own work. */
const isBreakdown = (refusal: string): boolean =>
  /timed?[ -]?out|internal (server |json-rpc )?error/i.test(refusal);

/** Whether the refusal says that some transaction has the nonce already: it could be this one. */
export const isSlotTaken = (refusal: string): boolean =>
  /nonce too low|nonce mismatch|replacement transaction/i.test(refusal);

/** Whether the chain or its waiting list has the transaction. Rejects when nobody could tell. */
export async function hasTransaction(chainId: number, hash: string): Promise<boolean> {
  const found = await rpcCall(chainId, 'eth_getTransactionByHash', [hash]);
  if (found !== null && !isRecord(found)) throw new Error(`Chain ${chainId}: no transaction`);
  return found !== null;
}

/** The same, asked of every node: one that is behind the others doesn't know the newest ones. */
export async function hasTransactionAnywhere(chainId: number, hash: string): Promise<boolean> {
  const answers = await askEveryNode(chainId, 'eth_getTransactionByHash', [hash]);
  if (answers.some(isRecord)) return true;
  if (!answers.includes(null)) throw new Error(`Chain ${chainId}: no transaction`);
  return false;
}

/** The account's transactions on the chain, and those together with the ones that wait. */
export async function countTransactions(
  chainId: number,
  address: string,
): Promise<{ readonly mined: bigint; readonly withWaiting: bigint }> {
  const [mined, withWaiting] = await Promise.all(
    ['latest', 'pending'].map(async (block) => {
      const count = await rpcCall(chainId, 'eth_getTransactionCount', [address, block]);
      if (typeof count === 'string' && /^0x[\da-f]{1,64}$/i.test(count)) return BigInt(count);
      throw new Error(`Chain ${chainId}: no transaction count`);
    }),
  );
  return { mined: mined as bigint, withWaiting: withWaiting as bigint };
}
