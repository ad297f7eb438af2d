import { estimateGas } from '../../chains/evm/estimate-gas.ts';
import { estimateFee } from '../../chains/evm/rpc.ts';
import { formatEth } from '../../core/format/balance.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { Intent } from '../engine/entry.ts';
import type { PaymentFamily } from '../engine/payment.ts';
import { getPayment } from '../engine/payment-list.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import { openSignatures } from '../engine/signatures.ts';
import { readEvmBytes } from '../families/evm/evm-bytes.ts';
import { type EvmCall, outbid, readPrice, signEvmCall } from '../families/evm/evm-call.ts';
import { feeOf } from '../families/evm/evm-payment.ts';
import type { ReadyPayment } from './send-flow.ts';

const GONE = en('This payment no longer waits here.');

/** Prepares the same contract call again, with a higher fee (replace-by-fee). */
export async function raiseCall(entry: Intent): Promise<ReadyPayment> {
  const raw = openSignatures(entry).at(-1)?.raw;
  const call = raw && (await readEvmBytes(raw)).call;
  if (!call) throw new PaymentRefusal('invalid', GONE);
  const { reviewed, feeNote } = await priceCall(entry, call.gas);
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
export async function cancelCall(entry: Intent): Promise<ReadyPayment> {
  const { asset, fromAddress: from, derivationPath } = entry;
  const { chainId } = asset;
  const coin = getSendAssets().find((each) => each.native && each.chainId === chainId);
  if (!coin) throw new PaymentRefusal('invalid', GONE);
  const nothing = { to: from, value: '0x0', data: '0x' };
  const call = { ...nothing, gas: await estimateGas(chainId, { from, ...nothing }) };
  const draft = { asset: coin, fromAddress: from, derivationPath, to: from, amountBase: '0' };
  const { reviewed, feeNote } = await priceCall(entry, call.gas);
  return {
    draft,
    subject: {
      kind: 'tx-info',
      title: t('Cancel send'),
      lines: [t('Est. network fee: {fee} (max)', { fee: feeNote })],
      raw: JSON.stringify(nothing),
    },
    reviewed,
    options: {
      sign: signInPlaceOf(entry.id, call),
      title: en('Cancel send'),
      cancels: entry.id,
    },
  };
}

/**
 * Signs the cancelling payment with the old call's nonce. It refuses if the old call was mined meanwhile,
 * and signs only once.
 */
function signInPlaceOf(id: string, call: EvmCall): PaymentFamily['sign'] {
  let isSigned = false;
  return async (draft, context) => {
    const old = getPayment(id);
    // Without its bytes the old call can't be sent again. The signer only uses its nonce and its fee.
    const earlier = (old ? openSignatures(old) : []).map((signed) => ({ ...signed, raw: '' }));
    if (isSigned || earlier.length === 0) throw new PaymentRefusal('invalid', GONE);
    const places = new Set(earlier.flatMap(({ slots }) => slots));
    const used = new Set([...context.used].filter((one) => !places.has(one)));
    const signed = await signEvmCall(call)(draft, { ...context, used, earlier });
    isSigned = true;
    return signed;
  };
}

/** A fee that is high enough to replace all earlier versions of the call. */
async function priceCall(entry: Intent, gas: string) {
  const { chainId } = entry.asset;
  const [fee, ...earlier] = await Promise.all([
    estimateFee(chainId),
    ...openSignatures(entry).map(readPrice),
  ]);
  const reviewed = earlier.reduce(outbid, { gas, ...fee });
  return { reviewed, feeNote: `${formatEth(feeOf(reviewed))} ${nativeSymbol(chainId)}` };
}
