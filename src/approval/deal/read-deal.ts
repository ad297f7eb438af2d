import type { ApprovalSubject, EvmTxSubject } from '../approval-request.ts';
import { isListedToken } from '../describe-token.ts';
import type { Deal, Outgoing, Sum } from './deal.ts';
import { readCall } from './read-call.ts';
import { readSignature } from './read-signature.ts';

/**
 * What will be signed does this to the wallet: the approval sheet, the checks of quotes and the list of
 * payments all go by it. Null for requests that aren't read but say themselves what they pay.
 */
export function readDeal(subject: ApprovalSubject): Deal | null {
  const deal =
    subject.kind === 'evm-typed'
      ? readSignature(subject.typedDataJson, subject.chainId)
      : subject.kind === 'evm-tx' && readTransaction(subject);
  if (!deal) return null;
  const { gives, allows, chainId } = deal;
  return { ...deal, gives: putFirst(addUp(gives), chainId), allows: putFirst(allows, chainId) };
}

/** What the app knows comes first: behind a page's own worthless tokens nobody would find it. */
const putFirst = <Item extends Sum>(sums: readonly Item[], chainId: number): readonly Item[] => {
  const isKnown = ({ token }: Item) => token === null || isListedToken(token, chainId);
  return [...sums.filter(isKnown), ...sums.filter((each) => !isKnown(each))];
};

/** The same to the same counts as one, however many parts it comes in. */
function addUp(gives: readonly Outgoing[]): readonly Outgoing[] {
  const sums = new Map<string, Outgoing>();
  for (const payment of gives) {
    const key = `${payment.token} ${payment.piece} ${payment.to}`;
    sums.set(key, { ...payment, base: payment.base + (sums.get(key)?.base ?? 0n) });
  }
  return [...sums.values()];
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
