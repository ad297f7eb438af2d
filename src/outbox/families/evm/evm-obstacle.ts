import { findTransaction } from '../../../chains/evm/broadcast.ts';
import { countMined, countNonces } from '../../../chains/evm/nonces.ts';
import {
  type EvmFeeQuote,
  estimateFee,
  feeUnitOf,
  readBaseFee,
  rpcCall,
} from '../../../chains/evm/rpc.ts';
import { withLimit } from '../../../core/with-limit.ts';
import { evmSignerKey, isOutdatedCall, signerKey } from '../../engine/entry.ts';
import type { Delay, Payment, Signed } from '../../engine/payment.ts';
import { getPayments } from '../../engine/payment-list.ts';
import { openSignatures, signaturesOf } from '../../engine/signatures.ts';
import { readPrice } from './evm-call.ts';

export type EvmSender = { readonly from: string; readonly nonce: bigint };

const FEE_LIMIT_MS = 4000;
/** After this time a transaction from another wallet app with the same phrase is either mined or stuck. */
const PATIENCE_MS = 3 * 60_000;

/** Since when each transaction has waited for transactions that this phone doesn't know. */
const waitingSince = new Map<string, number>();

/** Why no block can take a transaction that nodes have; null if the next block can. */
export async function findObstacle(
  chainId: number,
  signed: Signed,
  { from, nonce }: EvmSender,
): Promise<'gap' | Delay | null> {
  const readFee = async () => (await readBaseFee(chainId)) ?? baseFeeOf(await estimateFee(chainId));
  const [baseFee, firstMined, counts] = await Promise.all([
    withLimit(readFee(), FEE_LIMIT_MS, 'no fee in time').catch(() => 0n),
    rpcCall(chainId, 'eth_getTransactionCount', [from, 'latest'])
      .then((count) => BigInt(String(count)))
      .catch(() => nonce),
    countNonces(chainId, from).catch(() => [nonce]),
  ]);
  // If the nodes disagree, the first one may be wrong.
  const mined = (counts.length > 1 && (await countMined(chainId, from))) || firstMined;
  if (await isOvertaken([signed], baseFee)) return 'stuck';

  const isBetween = (other: string) => BigInt(other) >= mined && BigInt(other) < nonce;
  const earlier = openPayments(chainId, from).filter((payment) =>
    openSignatures(payment).some(({ slots }) => slots.some(isBetween)),
  );
  const overtaken = await Promise.all(
    earlier.map((payment) => isOvertaken(openSignatures(payment), baseFee)),
  );
  if (overtaken.includes(true)) return 'behind';
  const sender = { from, nonce };
  if (await hasGapBelow(chainId, sender, counts.at(-1) ?? nonce)) {
    // An outdated call isn't sent again, but it lands as soon as the gap is closed. The user has to know
    // that.
    const isOld = openPayments(chainId, from).some(
      (payment) =>
        isOutdatedCall(payment) && openSignatures(payment).some(({ txid }) => txid === signed.txid),
    );
    return isOld ? 'behind' : 'gap';
  }
  if (nonce - mined <= BigInt(earlier.length)) return null;
  const now = Date.now();
  const since = Math.min(waitingSince.get(signed.txid) ?? now, now);
  waitingSince.set(signed.txid, since);
  if (now - since <= PATIENCE_MS) return null;
  // By now all nodes should have every transaction, so the lowest nonce that they report is the true one.
  return (await hasGapBelow(chainId, sender, counts[0] ?? nonce)) ? 'gap' : 'behind';
}

/** The base fee per unit of gas behind a quote. A legacy gas price is taken as twice the base fee. */
export const baseFeeOf = (quote: EvmFeeQuote): bigint =>
  'gasPrice' in quote
    ? BigInt(quote.gasPrice) / 2n
    : (BigInt(quote.maxFeePerGas) - BigInt(quote.maxPriorityFeePerGas)) / 2n;

/** Whether the base fee has risen above every transaction that was signed for a payment. */
export async function isOvertaken(signed: readonly Signed[], baseFee: bigint): Promise<boolean> {
  const prices = await Promise.all(signed.map(readPrice));
  return prices.every((price) => price !== null && feeUnitOf(price) < baseFee);
}

/** The sender's payments that may still land. */
export const openPayments = (chainId: number, from: string): readonly Payment[] =>
  getPayments().filter(
    (payment) =>
      signerKey(payment) === evmSignerKey(chainId, from) && openSignatures(payment).length > 0,
  );

/**
 * Whether there is a nonce gap between `counted` and the transaction, so that no block can take it. Some
 * nodes don't count waiting transactions, so the sender's own ones are looked up one by one.
 */
async function hasGapBelow(
  chainId: number,
  { from, nonce }: EvmSender,
  counted: bigint,
): Promise<boolean> {
  const own = getPayments().filter((payment) => signerKey(payment) === evmSignerKey(chainId, from));
  for (let below = counted; below < nonce; below += 1n) {
    const rivals = own
      .flatMap(signaturesOf)
      .filter(({ slots }) => slots.includes(String(below)))
      .map(({ txid }) => findTransaction(chainId, txid, { from, nonce: below }));
    const fates = await Promise.all(rivals);
    if (!fates.some((fate) => ['landed', 'failed', 'waiting'].includes(fate))) return true;
  }
  return false;
}
