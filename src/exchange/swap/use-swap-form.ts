import { useEffect, useState } from 'react';
import { parseAmountInput } from '../../core/amount-input.ts';
import { en } from '../../core/text.ts';
import { type AccountMap, accountForFamily } from '../../wallet/accounts.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import type { DexConfig } from '../proxy/config.ts';
import { checkSpendable, readAmount, useSoldAsset } from '../sold-amount.ts';
import { useVerified } from '../use-verified.ts';
import { findPartner, isOneChain, type Pair, pickAsset } from './swap-assets.ts';
import type { SwapRequest } from './swap-flow.ts';
import { useEstimate } from './use-estimate.ts';

const NO_AMOUNT = en('Enter an amount to swap.');
const TWO_CHAINS = en('Cross-chain swaps use Bridge, not Swap.');
const NO_SOLANA = en('Solana account unavailable. Unlock and try again.');

type Options = {
  readonly start: Pair;
  readonly accounts: AccountMap;
  readonly config: DexConfig | null;
  readonly onChange: () => void;
};

/** The state of the swap form, with the current estimate. */
export function useSwapForm({ start, accounts, config, onChange }: Options) {
  const { pair, setPair, findPartnerFor, isFinding } = usePair(start);
  const [amount, setAmount] = useState('');
  /** The asset and amount that "MAX" has filled in. */
  const [most, setMost] = useState('');
  const { asset: sell, balance, isLoading, findMost } = useSoldAsset(pair.sell, accounts);
  const buy = useVerified(pair.buy);
  const address = accountForFamily(accounts, sell.family);

  const isPossible = isOneChain(pair) && sell.key !== buy.key;
  const sellAmount = parseAmountInput(amount, sell.decimals);
  const estimate = useEstimate(
    isPossible && sellAmount !== '0' ? { sell, buy, sellAmount, address, config } : null,
  );

  function change(next: { readonly pair?: Pair; readonly amount?: string }): void {
    if (next.pair) setPair(next.pair);
    if (next.amount !== undefined) setAmount(next.amount);
    onChange();
  }

  /** Checks the form and returns the order. Throws a text for the user. */
  async function prepare(): Promise<SwapRequest> {
    const [soldDecimals, boughtDecimals] = await Promise.all([
      verifiedDecimals(pair.sell),
      verifiedDecimals(pair.buy),
    ]);
    const sold = { ...pair.sell, decimals: soldDecimals };
    const sellAmount = readAmount(amount, soldDecimals, NO_AMOUNT);
    if (!isOneChain(pair)) throw new ExchangeError(TWO_CHAINS);
    if (sold.family === 'solana' && !address) throw new ExchangeError(NO_SOLANA);
    await checkSpendable(sold, sellAmount, accounts);
    const best = estimate.value?.aggregator === 'lifi' ? 'lifi' : 'zerox';
    return {
      ...{ sell: sold, buy: { ...pair.buy, decimals: boughtDecimals } },
      ...{ sellAmount, address, config },
      preferred: sold.family === 'solana' ? 'jupiter' : best,
      isMost: most === `${sold.key} ${amount}`,
    };
  }

  async function fillMax(): Promise<void> {
    const found = await findMost();
    if (found === null) return;
    change({ amount: found });
    setMost(`${sell.key} ${found}`);
  }

  return {
    sell,
    buy,
    amount,
    balance,
    isLoading,
    estimate,
    /** The assets are on different chains, so the user needs another asset or the bridge. */
    isApart: !isOneChain(pair) && !isFinding,
    canReview: isPossible && amount.trim() !== '',
    pick(side: keyof Pair, asset: SendAsset): void {
      const next = pickAsset(pair, side, asset);
      change({ pair: next });
      if (side === 'sell' && !isOneChain(next)) findPartnerFor(next);
    },
    flip: () => change({ pair: { sell: pair.buy, buy: pair.sell } }),
    type: (next: string) => change({ amount: next }),
    fillMax,
    clear: () => setAmount(''),
    prepare,
  };
}

/**
 * The chosen pair. If the catalogue has nothing to buy on the chain of the sold asset, the swap service is
 * asked.
 */
function usePair(start: Pair) {
  const [pair, setPair] = useState(start);
  /** The pair for which the swap service is being asked. */
  const [asked, setAsked] = useState(isOneChain(start) ? null : start);
  useEffect(() => {
    if (!asked) return;
    void findPartner(asked.sell).then((buy) => {
      // A choice that the user has made meanwhile is kept.
      setPair((now) => (buy && now === asked ? { ...asked, buy } : now));
      setAsked((now) => (now === asked ? null : now));
    });
  }, [asked]);
  return { pair, setPair, findPartnerFor: setAsked, isFinding: asked === pair };
}
