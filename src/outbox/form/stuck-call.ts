import { toHexValue } from '../../chains/evm/abi.ts';
import { estimateGas } from '../../chains/evm/estimate-gas.ts';
import { estimateFee, rpcCall } from '../../chains/evm/rpc.ts';
import { formatEth } from '../../core/format/balance.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { type Intent, type OutboxDraft, type OutboxEntry, signerKey } from '../engine/entry.ts';
import type { PaymentFamily, PayOptions, Signed } from '../engine/payment.ts';
import { getPayment } from '../engine/payment-list.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import { firstFree, openSignatures, usedUpBy } from '../engine/signatures.ts';
import { OTHER_WAITS } from '../engine/trouble-texts.ts';
import { readEvmBytes } from '../families/evm/evm-bytes.ts';
import { type EvmCall, outbid, readPrice, signEvmCall } from '../families/evm/evm-call.ts';
import { baseFeeOf } from '../families/evm/evm-obstacle.ts';
import { feeOf } from '../families/evm/evm-payment.ts';
import { findRoom, type Room } from './make-room.ts';
import type { ReadyPayment } from './send-flow.ts';

const GONE = en('This payment no longer waits here.');

/** Prepares the same contract call again, with a higher fee (replace-by-fee). */
export async function raiseCall(entry: Intent): Promise<ReadyPayment> {
  const old = openSignatures(entry);
  const raw = old.at(-1)?.raw;
  const call = raw && (await readEvmBytes(raw)).call;
  if (!call) throw new PaymentRefusal('invalid', GONE);
  const { reviewed, feeNote } = await priceCall(entry.asset.chainId, call.gas, old);
  const { gas: _, ...tx } = { from: entry.fromAddress, ...call };
  return {
    draft: entry,
    subject: { kind: 'evm-tx', tx, chainId: entry.asset.chainId, feeNote },
    reviewed,
    options: { raisesFeeOf: entry.id, sign: signEvmCall(call) },
  };
}

/**
 * Prepares a payment of 0 to the user himself with the nonce of the call. If it is mined, the call is
 * cancelled.
 */
export const cancelCall = (entry: Intent): Promise<ReadyPayment> =>
  payNothing(entry, t('Cancel send'), { cancels: entry.id }, () => {
    const old = getPayment(entry.id);
    return old ? openSignatures(old) : [];
  });

/**
 * Prepares a payment of 0 to the user himself with the nonce of another wallet app's transaction: the oldest
 * one from this account that no block takes. If the new payment is mined, the payments behind it can land.
 */
export async function cancelForeign(entry: OutboxEntry): Promise<ReadyPayment> {
  const { fromAddress: from, asset } = entry;
  const [count, fee] = await Promise.all([
    rpcCall(asset.chainId, 'eth_getTransactionCount', [from, 'latest']),
    estimateFee(asset.chainId),
  ]);
  const nonce = firstFree(BigInt(String(count)), usedUpBy(signerKey(entry)));
  const [own = '0'] = openSignatures(entry).at(-1)?.slots ?? [];
  if (nonce > BigInt(own)) throw new PaymentRefusal('later', OTHER_WAITS);
  // Nodes don't tell the price of this transaction. It is at most the base fee, as no block takes it.
  const most = toHexValue(baseFeeOf(fee));
  const price =
    'gasPrice' in fee ? { gasPrice: most } : { maxFeePerGas: most, maxPriorityFeePerGas: most };
  const note = JSON.stringify({ from, gas: '0x0', ...price });
  const foreign = { txid: '', raw: '', slots: [String(nonce)], own: note };
  return payNothing(
    entry,
    t('Cancel the earlier payment'),
    {},
    () => [foreign],
    (feeBase) => findRoom(entry, feeBase),
  );
}

/**
 * `findOld` returns the transactions that the payment has to replace; none if one of them has landed.
 * `findCoins` is called with the highest fee, for an account whose coins are all in waiting payments.
 */
async function payNothing(
  { asset, fromAddress: from, derivationPath }: OutboxDraft,
  title: string,
  options: PayOptions,
  findOld: () => readonly Signed[],
  findCoins: (feeBase: bigint) => Promise<Room | null> = async () => null,
): Promise<ReadyPayment> {
  const { chainId } = asset;
  const coin = getSendAssets().find((each) => each.native && each.chainId === chainId);
  if (!coin) throw new PaymentRefusal('invalid', GONE);
  const nothing = { to: from, value: '0x0', data: '0x' };
  const call = { ...nothing, gas: await estimateGas(chainId, { from, ...nothing }) };
  const draft = { asset: coin, fromAddress: from, derivationPath, to: from, amountBase: '0' };
  const { reviewed, feeNote } = await priceCall(chainId, call.gas, findOld());
  const room = await findCoins(feeOf(reviewed));
  return {
    draft,
    subject: {
      kind: 'tx-info',
      title,
      lines: [t('Est. network fee: {fee} (max)', { fee: feeNote }), ...(room ? [room.note] : [])],
      raw: JSON.stringify(nothing),
    },
    reviewed,
    options: { ...options, sign: signInPlaceOf(findOld, call, room), title: en('Cancel send') },
  };
}

/**
 * Signs with the nonce of the old transactions. It refuses if one of them was mined meanwhile, and signs
 * only once.
 */
function signInPlaceOf(
  findOld: () => readonly Signed[],
  call: EvmCall,
  room: Room | null,
): PaymentFamily['sign'] {
  let isSigned = false;
  return async (draft, context) => {
    // Without its bytes the old call can't be sent again. The signer only uses its nonce and its fee.
    const earlier = findOld().map((signed) => ({ ...signed, raw: '' }));
    if (isSigned || earlier.length === 0) throw new PaymentRefusal('invalid', GONE);
    // Nobody knows the id of another app's transaction. If its nonce is in use, a payment of this app has it.
    const places = new Set(earlier.flatMap(({ txid, slots }) => (txid ? slots : [])));
    const used = new Set([...context.used].filter((one) => !places.has(one)));
    await room?.make(context.turn);
    const signed = await signEvmCall(call)(draft, { ...context, used, earlier });
    isSigned = true;
    return signed;
  };
}

/** A fee that is high enough to replace the old transactions. */
async function priceCall(chainId: number, gas: string, old: readonly Signed[]) {
  const [fee, ...earlier] = await Promise.all([estimateFee(chainId), ...old.map(readPrice)]);
  const reviewed = earlier.reduce(outbid, { gas, ...fee });
  return { reviewed, feeNote: `${formatEth(feeOf(reviewed))} ${nativeSymbol(chainId)}` };
}
