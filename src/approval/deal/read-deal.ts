import type { ApprovalRequest, ApprovalSubject, EvmTxSubject } from '../approval-request.ts';
import { addUp } from './add-up.ts';
import { type Deal, lower } from './deal.ts';
import { isKnownContract, readCall } from './read-call.ts';
import { readSignature } from './read-signature.ts';

/**
 * The effects of a request on the wallet, in the order in which the approval sheet shows them. Null for
 * requests that aren't decoded because they state their amounts themselves.
 */
export function readDeal(
  subject: ApprovalSubject & Pick<ApprovalRequest, 'isUnasked'>,
): Deal | null {
  const deal =
    subject.kind === 'evm-typed'
      ? readSignature(subject.typedDataJson, subject.from)
      : subject.kind === 'evm-tx' && readTransaction(subject);
  if (!deal) return null;
  const { gives, gets, allows, chainId } = deal;
  // A page can make up the part of a bridge call that hides the recipient. Only the app's own quotes come
  // from the bridge service.
  const isMadeUp = subject.isUnasked === true && gets.some(({ isPromise }) => isPromise);
  const isWhole = deal.isWhole && !isMadeUp && !isStrangersCall(subject);
  return {
    ...deal,
    isWhole,
    // A gain would look like a good trade, while the unread part of the call may take much more.
    gets: isWhole ? gets : [],
    gives: addUp(gives, chainId, ({ to }) => to),
    allows: addUp(allows, chainId, ({ spender, isRefund, isMore }) =>
      [spender, isRefund, isMore].join(' '),
    ),
  };
}

/**
 * True if a page asks for a call of an unknown contract. Such a call can look like a harmless payment of a
 * worthless token.
 */
const isStrangersCall = (subject: ApprovalSubject & Pick<ApprovalRequest, 'isUnasked'>): boolean =>
  subject.kind === 'evm-tx' &&
  subject.isUnasked === true &&
  (subject.tx.data ?? '0x') !== '0x' &&
  !isKnownContract(lower(subject.tx.to), subject.chainId);

/** The effects without summing or sorting, for checking quotes and for the list of payments. */
export function readTransaction({
  tx,
  chainId,
  trusted,
  permit,
}: Omit<EvmTxSubject, 'kind'>): Deal {
  const signed = permit === undefined ? null : readSignature(permit);
  return readCall(tx, chainId, { trusted, permit: signed });
}
