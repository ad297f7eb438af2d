import type { ApprovalSubject, EvmTxSubject } from '../approval-request.ts';
import { addUp } from './add-up.ts';
import type { Deal } from './deal.ts';
import { readCall } from './read-call.ts';
import { readSignature } from './read-signature.ts';

/**
 * What will be signed does this to the wallet, in the order in which the approval sheet shows it. Null for requests
 * that aren't read but say themselves what they pay.
 */
export function readDeal(subject: ApprovalSubject): Deal | null {
  const deal =
    subject.kind === 'evm-typed'
      ? readSignature(subject.typedDataJson, subject.chainId)
      : subject.kind === 'evm-tx' && readTransaction(subject);
  if (!deal) return null;
  const { gives, allows, chainId } = deal;
  return {
    ...deal,
    gives: addUp(gives, chainId, ({ to }) => to),
    allows: addUp(allows, chainId, ({ spender, isRefund }) => `${spender} ${isRefund}`),
  };
}

/** The same as it is signed: the checks of quotes and the list of payments go by it. */
export function readTransaction({
  tx,
  chainId,
  trusted,
  permit,
}: Omit<EvmTxSubject, 'kind'>): Deal {
  const signed = permit === undefined ? null : readSignature(permit, chainId);
  return readCall(tx, chainId, { trusted, permit: signed });
}
