import { readTypedData, toBigInt } from '../typed-data.ts';
import { type Allowance, type Deal, lower, type Outgoing, tokenOf } from './deal.ts';
import { readCall } from './read-call.ts';

/** These contain nothing but a payment, or who may take which tokens. */
const WHOLE =
  /^(Permit(Single|Batch|ForAll|TransferFrom|BatchTransferFrom)?|(Transfer|Receive)WithAuthorization)$/;

/** What typed data (EIP-712) does to the wallet that signs it; `pageChainId` where it names no chain itself. */
export function readSignature(json: string, pageChainId = 0): Deal {
  const { primaryType, domainChainId, contract, permits, payments, call } = readTypedData(json);
  const chainId = domainChainId === null ? pageChainId : Number(domainChainId);
  /** It hears of the signature. */
  const ownContract = contract === null ? '' : lower(contract);
  const gives = payments.flatMap(({ token, amount, to, piece }): Outgoing[] => {
    const base = toBigInt(amount);
    if (base === null || token === null) return [];
    return [{ token: tokenOf(token), base, to: lower(to ?? ownContract), ...pieceOf(piece) }];
  });
  const allows = permits.flatMap(({ token, amount, spender, until, piece }): Allowance[] => {
    const base = toBigInt(amount);
    if (base === null) return [];
    const untilSec = until === null ? null : toBigInt(until);
    const taker = lower(spender ?? '');
    return [
      { token: lower(token ?? ownContract), base, spender: taker, untilSec, ...pieceOf(piece) },
    ];
  });
  const isRead = gives.length === payments.length && allows.length === permits.length;
  const signed = { chainId, own: null, gives, gets: [], allows, feeBase: null };
  if (call === null) {
    const isWhole = gives.length + allows.length > 0 && isRead && WHOLE.test(primaryType ?? '');
    return { ...signed, isWhole };
  }
  const { from, to, value, data } = call;
  const called = readCall({ from, to: to ?? undefined, value, data }, chainId);
  return { ...signed, ...called, gives: [...called.gives, ...gives] };
}

function pieceOf(written: string | null = null): { readonly piece?: bigint } {
  const piece = written === null ? null : toBigInt(written);
  return piece === null ? {} : { piece };
}
