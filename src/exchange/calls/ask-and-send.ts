import { estimateFee } from '../../chains/evm/rpc.ts';
import { formatEth } from '../../core/format/balance.ts';
import { type EvmPrice, feeOf } from '../../outbox/families/evm/evm-payment.ts';
import { unlessSilent } from '../../outbox/form/unless-silent.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { Ask } from './approvals.ts';
import {
  type CallOptions,
  type ExchangeCall,
  type Submitted,
  signAndBroadcast,
} from './sign-and-broadcast.ts';

type Options = Omit<CallOptions, 'reviewed'> & {
  /** Whose call it is: a host, shown on the sheet. */
  readonly origin?: string;
  /** Adds what else it costs to the network's fee, which is null while nobody can tell. */
  readonly addFees?: (networkFee: string | null) => string;
};

/** Shows the call to the user, and sends it once he approves; null when he doesn't. */
export async function askAndSend(
  ask: Ask,
  call: ExchangeCall,
  { origin, addFees = (fee) => fee ?? '', ...options }: Options = {},
): Promise<Submitted | null> {
  const { asset, from, tx } = call;
  const { chainId } = asset;
  const price = await priceCall(chainId, tx.gas);
  const feeNote = addFees(price && `${formatEth(feeOf(price))} ${nativeSymbol(chainId)}`);
  const isApproved = await ask({ kind: 'evm-tx', tx: { from, ...tx }, chainId, feeNote, origin });
  if (!isApproved) return null;
  return signAndBroadcast(call, { ...options, ...(price && { reviewed: price }) });
}

/** Null where a quote names no gas, and when nobody can tell the fee. */
async function priceCall(chainId: number, gas: string | undefined): Promise<EvmPrice | null> {
  const fee = gas === undefined ? null : await unlessSilent(estimateFee(chainId));
  return gas && fee ? { gas, ...fee } : null;
}
