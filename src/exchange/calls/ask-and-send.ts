import type { EvmTxSubject } from '../../approval/approval-request.ts';
import { readTransaction } from '../../approval/deal/read-deal.ts';
import { takesOf } from '../../approval/deal/takes-of.ts';
import { estimateFee } from '../../chains/evm/rpc.ts';
import { formatEth } from '../../core/format/balance.ts';
import { type EvmPrice, feeOf } from '../../outbox/families/evm/evm-payment.ts';
import { unlessSilent } from '../../outbox/form/unless-silent.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { estimateCall } from '../reverts.ts';
import type { Ask } from './approvals.ts';
import {
  type CallOptions,
  type ExchangeCall,
  type Submitted,
  signAndBroadcast,
} from './sign-and-broadcast.ts';

/** Facts for the approval sheet that the call's bytes don't contain. */
export type Backing = Pick<EvmTxSubject, 'trusted' | 'permit' | 'estimate' | 'recipient'>;

type Options = Omit<CallOptions, 'reviewed' | 'takes'> & {
  /** The host that requested the call, shown on the sheet. */
  readonly origin?: string;
  /** Adds further costs to the text of the network fee. The fee is null if it couldn't be estimated. */
  readonly addFees?: (networkFee: string | null) => string;
  readonly backing?: Backing | undefined;
};

/** Shows the call to the user, and sends it if he approves. Null if he rejects it. */
export async function askAndSend(
  ask: Ask,
  call: ExchangeCall,
  { origin, addFees = (fee) => fee ?? '', backing = {}, ...options }: Options = {},
): Promise<Submitted | null> {
  const { asset, from, tx } = call;
  const { chainId } = asset;
  const price = await priceCall(call);
  const feeNote = addFees(price && `${formatEth(feeOf(price))} ${nativeSymbol(chainId)}`);
  const subject = { kind: 'evm-tx', tx: { from, ...tx }, chainId, feeNote, ...backing } as const;
  if (!(await ask({ ...subject, origin }))) return null;
  const takes = takesOf(readTransaction(subject));
  return signAndBroadcast(call, { ...options, takes, ...(price && { reviewed: price }) });
}

/** Null if the nodes don't answer. Throws if they refuse the call. */
async function priceCall({ asset, from, tx }: ExchangeCall): Promise<EvmPrice | null> {
  const { chainId } = asset;
  const [gas, fee] = await Promise.all([
    tx.gas ?? unlessSilent(estimateCall(chainId, { from, ...tx })),
    unlessSilent(estimateFee(chainId)),
  ]);
  return gas && fee ? { gas, ...fee } : null;
}
