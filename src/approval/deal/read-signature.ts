import { readTypedData, toBigInt } from '../typed-data.ts';
import { type Deal, type Gift, type Leave, lower, tokenOf } from './deal.ts';
import { readCall } from './read-call.ts';

/** These contain nothing but the leave to take tokens, and a payment. */
const WHOLE =
  /^(Permit(Single|Batch|TransferFrom|BatchTransferFrom)?|(Transfer|Receive)WithAuthorization)$/;

/** What typed data (EIP-712) does to the wallet that signs it; `pageChainId` where it names no chain itself. */
export function readSignature(json: string, pageChainId = 0): Deal {
  const { primaryType, domainChainId, contract, permits, payments, call } = readTypedData(json);
  const chainId = domainChainId === null ? pageChainId : Number(domainChainId);
  const hearer = contract === null ? '' : lower(contract);
  // A contract that lets others bring its users' calls.
  if (primaryType === 'MetaTransaction' && call !== null && contract !== null) {
    return { ...readCall({ to: contract, data: call }, chainId), feeBase: null };
  }
  const gives = payments.flatMap(({ token, amount, to }): Gift[] => {
    const base = toBigInt(amount);
    if (base === null || token === null) return [];
    return [{ token: tokenOf(token), base, to: lower(to ?? hearer) }];
  });
  const allows = permits.flatMap(({ token, amount, spender, until }): Leave[] => {
    const base = toBigInt(amount);
    if (base === null) return [];
    const untilSec = until === null ? null : toBigInt(until);
    return [{ token: lower(token ?? hearer), base, spender: lower(spender ?? ''), untilSec }];
  });
  const isRead = gives.length === payments.length && allows.length === permits.length;
  const isWhole = gives.length + allows.length > 0 && isRead && WHOLE.test(primaryType ?? '');
  return { chainId, own: null, gives, gets: [], allows, isWhole, feeBase: null };
}
