import { useMemo } from 'react';
import { amountIsValid, parseAmountInput } from '../../core/amount-input.ts';
import { useSenderBalance } from '../../outbox/form/use-sender-balance.ts';
import type { EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { availableBaseFor, heldBaseFor, useEtrHolds } from '../../wallet/holds.ts';
import { useMissingFeeCoin } from './fee-coin.ts';
import { toSendAsset } from './to-send-asset.ts';

/** The user's balance for a transfer. `amount` is in whole units, all results are in base units. */
export function useFunds(asset: EtransferAsset, address: string, amount: string) {
  const sendAsset = useMemo(() => toSendAsset(asset), [asset]);
  const { balance, isLastKnown } = useSenderBalance(sendAsset, address, undefined);
  const missingFeeCoin = useMissingFeeCoin(asset, address);
  const holds = useEtrHolds();
  const available = availableBaseFor(holds, asset.chainId, asset.contract, balance);
  const amountBase = parseAmountInput(amount, asset.decimals);
  const isCovered = amountIsValid(amountBase, isLastKnown ? null : available);
  return {
    asset,
    sendAsset,
    amountBase,
    /** Null if unknown. */
    available,
    /** The part of the balance that is held for open transfers. */
    held: heldBaseFor(holds, asset.chainId, asset.contract),
    isCovered,
    /** The symbol of the coin for the network fee if there is none. */
    missingFeeCoin,
    isShort: amountIsValid(amountBase, null) && !isCovered,
  };
}

export type Funds = ReturnType<typeof useFunds>;
