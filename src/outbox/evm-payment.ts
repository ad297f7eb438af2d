import { buildErc20TransferCalldata, toHexValue } from '../chains/evm/abi.ts';
import { type BroadcastOutcome, broadcastTransaction } from '../chains/evm/broadcast.ts';
import {
  type EvmFeeQuote,
  type EvmTxRequest,
  estimateFee,
  estimateGas,
  feeUnitOf,
  getNonce,
} from '../chains/evm/rpc.ts';
import { isValidEvmAddress } from '../core/evm-address.ts';
import { evmSignerKey, type OutboxDraft } from './entry.ts';
import { PaymentRefusal } from './refusal.ts';
import { reservedEvmNonceCeiling } from './reservations.ts';

/** What is paid to whom; nonce, gas and fee are still missing. */
export type EvmPayment = Pick<EvmTxRequest, 'from' | 'to' | 'value' | 'data'>;
export type EvmPrice = Pick<EvmTxRequest, 'gas'> & EvmFeeQuote;

export { UNANSWERED_TEXT } from './exec-result.ts';

/** Throws unless the recipient is a valid address: a token's contract would take any 20 bytes. */
export function buildEvmPayment({
  asset,
  fromAddress: from,
  to,
  amountBase,
}: Omit<OutboxDraft, 'derivationPath'>): EvmPayment {
  if (!isValidEvmAddress(to)) {
    throw new PaymentRefusal('invalid', 'Invalid address. Check it for mistakes.');
  }
  if (asset.native) return { from, to, value: toHexValue(amountBase), data: '0x' };
  if (!asset.contract) {
    throw new PaymentRefusal('invalid', 'Cannot sign: the token has no contract.');
  }
  const data = buildErc20TransferCalldata(to, amountBase);
  return { from, to: asset.contract, value: '0x0', data };
}

/** What the payment costs now. */
export async function priceEvmPayment(chainId: number, payment: EvmPayment): Promise<EvmPrice> {
  const [gas, fee] = await Promise.all([estimateGas(chainId, payment), estimateFee(chainId)]);
  return { gas, ...fee };
}

/** The most that the payment can cost besides its amount, in wei. */
export const feeOf = (price: EvmPrice): bigint => BigInt(price.gas) * feeUnitOf(price);

/** Throws when the account's coins don't cover the payment: nodes refuse it in words that help nobody. */
export const checkEvmFunds = (
  { asset, amountBase }: Pick<OutboxDraft, 'asset' | 'amountBase'>,
  price: EvmPrice,
  coins: string | null,
): void => checkCoins(asset.native ? BigInt(amountBase) : 0n, price, coins);

/** The same for what a call pays in coins. */
export function checkCoins(value: bigint, price: EvmPrice, coins: string | null): void {
  if (coins === null || BigInt(coins) >= value + feeOf(price)) return;
  const what = value > 0n ? 'amount + fee' : 'network fee';
  throw new PaymentRefusal('funds', `Insufficient funds for the ${what}.`);
}

/** By signer: the highest nonce that a node took from this phone, and until when that counts. */
const taken = new Map<string, { readonly nonce: bigint; readonly untilMs: number }>();
/** The nodes behind one address may need a moment to count what one of them has taken. */
const NODES_LAG_MS = 30_000;

/**
 * The nonce of the account's next transaction, above those that wait and those that signed sends have
 * reserved. It holds only inside the signing lock, until the job that asked has broadcast.
 */
export async function nextEvmNonce(chainId: number, address: string): Promise<string> {
  const pending = BigInt(await getNonce(chainId, address));
  const reserved = BigInt(reservedEvmNonceCeiling(chainId, address) ?? -1);
  const sent = takenNonce(evmSignerKey(chainId, address));
  return toHexValue([reserved + 1n, sent + 1n].reduce(larger, pending));
}

/** Broadcasts a signed payment. The next one must not take its nonce: it would replace it. */
export async function broadcastEvmPayment(
  chainId: number,
  { from, nonce }: Pick<EvmTxRequest, 'from' | 'nonce'>,
  signed: string,
): Promise<BroadcastOutcome> {
  const outcome = await broadcastTransaction(chainId, signed);
  if (outcome.kind === 'sent') {
    const signer = evmSignerKey(chainId, from);
    const highest = larger(BigInt(nonce), takenNonce(signer));
    taken.set(signer, { nonce: highest, untilMs: Date.now() + NODES_LAG_MS });
  }
  return outcome;
}

function takenNonce(signer: string): bigint {
  const { nonce = -1n, untilMs = 0 } = taken.get(signer) ?? {};
  return Date.now() < untilMs ? nonce : -1n;
}

const larger = (a: bigint, b: bigint): bigint => (a > b ? a : b);
