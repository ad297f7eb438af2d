import { useEffect, useSyncExternalStore } from 'react';
import { en } from '../../../core/text.ts';
import { wordsOf } from '../../../outbox/engine/exec-result.ts';
import { getPayments, subscribePayments } from '../../../outbox/engine/payment-list.ts';
import type { Ask } from '../../calls/approvals.ts';
import { askAndSend } from '../../calls/ask-and-send.ts';
import type { TradeEnd } from '../../ExchangeEnd.tsx';
import { ExchangeError } from '../../exchange-error.ts';
import { swapHost } from '../../services.ts';
import { buildPosExit, CANONICAL_CHAIN_IDS } from '../canonical.ts';
import { makerTokenOn } from '../send-transfer.ts';
import { type Burn, forgetBurn, isUnpaid, savedBurns } from './burns.ts';

/** The bridge contract's error for a burn that was already paid out. */
const PAID_OUT = 'EXIT_ALREADY_PROCESSED';
const CLAIMED = en('This was claimed before: the tokens are on Ethereum.');
const NO_TOKEN = en('This wallet does not know the token on Ethereum.');

/** The same burn always has the same purpose, so that it is claimed only once. */
const purposeOf = ({ purpose }: Burn): string => `exit:${purpose}`;

/**
 * Claims burnt tokens on Ethereum. Null if the user rejects the transaction. Errors have a text for the
 * user.
 */
export async function claimBurn(burn: Burn, payload: string, ask: Ask): Promise<TradeEnd | null> {
  const asset = makerTokenOn(CANONICAL_CHAIN_IDS.ethereum);
  if (!asset) throw new ExchangeError(NO_TOKEN);
  const purpose = purposeOf(burn);
  const call = { asset, amountBase: '0', from: burn.address, tx: buildPosExit(payload) };
  const options = { purpose, title: en('Claim {symbol}'), reads: [asset.key], origin: swapHost };
  try {
    const end = await askAndSend(ask, call, options);
    return end && { ...end, purpose };
  } catch (error) {
    if (!wordsOf(error).includes(PAID_OUT)) throw error;
    forgetBurn(burn.purpose);
    throw new ExchangeError(CLAIMED, { cause: error });
  }
}

/**
 * The burns that the user can still claim. Burns that were paid out, or that the chain has reverted, are
 * removed. A burn whose payment counts as dead is only hidden, because the payment may have landed after all.
 */
export function useOpenBurns(address: string): readonly Burn[] {
  const burns = useSyncExternalStore(savedBurns.subscribe, savedBurns.get);
  const payments = useSyncExternalStore(subscribePayments, getPayments);
  const find = (purpose: string) =>
    payments.find((payment) => payment.kind === 'intent' && payment.purpose === purpose);
  const isOver = (burn: Burn): boolean =>
    find(purposeOf(burn))?.end === 'landed' || find(burn.purpose)?.end === 'failed';
  const isBeingClaimed = (burn: Burn): boolean => {
    const claim = find(purposeOf(burn));
    return claim?.status === 'sent' && !claim.end;
  };
  const isHidden = (burn: Burn): boolean =>
    burn.hashes.length === 0 ||
    isOver(burn) ||
    isBeingClaimed(burn) ||
    isUnpaid(find(burn.purpose));
  const over = burns.filter(isOver);
  useEffect(() => {
    for (const { purpose } of over) forgetBurn(purpose);
  }, [over]);
  return burns.filter((burn) => burn.address === address && !isHidden(burn));
}
