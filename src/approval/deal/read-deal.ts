import type { ApprovalSubject, EvmTxSubject } from '../approval-request.ts';
import type { Deal } from './deal.ts';
import { readCall } from './read-call.ts';
import { readSignature } from './read-signature.ts';

/**
 * What will be signed does this to the wallet: the approval sheet, the checks of quotes and the list of
 * payments all go by it. Null for requests that aren't read but say themselves what they pay.
 */
export function readDeal(subject: ApprovalSubject): Deal | null {
  if (subject.kind === 'evm-typed') return readSignature(subject.typedDataJson, subject.chainId);
  return subject.kind === 'evm-tx' ? readTransaction(subject) : null;
}

export function readTransaction({
  tx,
  chainId,
  trusted,
  permit,
}: Omit<EvmTxSubject, 'kind'>): Deal {
  const signed = permit === undefined ? null : readSignature(permit, chainId);
  return readCall(tx, chainId, { trusted, permit: signed });
}
