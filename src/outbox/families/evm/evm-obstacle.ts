import { findTransaction } from '../../../chains/evm/broadcast.ts';
import { countNonces } from '../../../chains/evm/nonces.ts';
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
/** What another wallet app has signed with the same phrase is mined by then, or stuck. */
const PATIENCE_MS = 3 * 60_000;

/** Since when transactions have waited for some that this phone knows nothing of. */
const waitingSince = new Map<string, number>();

/** Why no block could take a transaction that nodes have; null when the next one can. */
export async function findObstacle(
  chainId: number,
  signed: Signed,
  { from, nonce }: EvmSender,
): Promise<'gap' | Delay | null> {
  const readFee = async () => (await readBaseFee(chainId)) ?? baseFeeOf(await estimateFee(chainId));
  const [baseFee, mined, counts] = await Promise.all([
    withLimit(readFee(), FEE_LIMIT_MS, 'no fee in time').catch(() => 0n),
    rpcCall(chainId, 'eth_getTransactionCount', [from, 'latest'])
      .then((count) => BigInt(String(count)))
      .catch(() => nonce),
    countNonces(chainId, from).catch(() => [nonce]),
  ]);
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
    // Nobody sends an old call again, but whoever closes the gap lets it land: the user has to know.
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
  // By now all nodes would have what a single one counts.
  return (await hasGapBelow(chainId, sender, counts[0] ?? nonce)) ? 'gap' : 'behind';
}

/** What blocks charge for a unit of gas before any tip; a mere gas price allows for a fall by half. */
export const baseFeeOf = (quote: EvmFeeQuote): bigint =>
  'gasPrice' in quote
    ? BigInt(quote.gasPrice) / 2n
    : (BigInt(quote.maxFeePerGas) - BigInt(quote.maxPriorityFeePerGas)) / 2n;

/** Whether fees have risen above all that was signed for one payment. */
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
 * Whether a nonce from `counted` on is missing below: then no block can take the transaction. Some nodes don't
 * count what waits, so the own payments below are looked for one by one.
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
