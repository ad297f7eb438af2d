import { estimateFee, estimateGas } from '../../chains/evm/rpc.ts';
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

/** The very same call at today's fee. */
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
    options: { replaces: entry.id, sign: signEvmCall(call) },
  };
}

/** A payment of nothing to the user himself, in the place of the call. */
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
      insteadOf: entry.id,
    },
  };
}

/** The old call may land in between: nothing is signed twice. */
function signInPlaceOf(id: string, call: EvmCall): PaymentFamily['sign'] {
  let isSigned = false;
  return async (draft, context) => {
    const old = getPayment(id);
    // Only their nonce and their fees count.
    const earlier = (old ? openSignatures(old) : []).map((signed) => ({ ...signed, raw: '' }));
    if (isSigned || earlier.length === 0) throw new PaymentRefusal('invalid', GONE);
    const places = new Set(earlier.flatMap(({ slots }) => slots));
    const used = new Set([...context.used].filter((one) => !places.has(one)));
    const signed = await signEvmCall(call)(draft, { ...context, used, earlier });
    isSigned = true;
    return signed;
  };
}

/** What it takes to come before all that was signed. */
async function priceCall(entry: Intent, gas: string) {
  const { chainId } = entry.asset;
  const [fee, ...earlier] = await Promise.all([
    estimateFee(chainId),
    ...openSignatures(entry).map(readPrice),
  ]);
  const reviewed = earlier.reduce(outbid, { gas, ...fee });
  return { reviewed, feeNote: `${formatEth(feeOf(reviewed))} ${nativeSymbol(chainId)}` };
}
