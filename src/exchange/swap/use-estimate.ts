import { useEffect, useRef, useState } from 'react';
import { estimateSwap, type SwapEstimate, type SwapOrder } from './quotes.ts';

/** Debounce, because the user may still be typing. */
const SETTLE_MS = 500;

type Estimate = {
  /** Null while there is no estimate. */
  readonly value: SwapEstimate | null;
  readonly isPending: boolean;
};

/** The current estimate for an order. Without an order no request is sent. */
export function useEstimate(order: SwapOrder | null): Estimate {
  const latest = useRef(order);
  latest.current = order;
  const name = order && nameOrder(order);
  const [answer, setAnswer] = useState<{ name: string; value: SwapEstimate | null } | null>(null);

  useEffect(() => {
    if (name === null) return;
    let isWanted = true;
    const timer = setTimeout(async () => {
      if (!latest.current) return;
      const show = (value: SwapEstimate | null) => isWanted && setAnswer({ name, value });
      show(await estimateSwap(latest.current, () => isWanted, show));
    }, SETTLE_MS);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [name]);

  const isAnswered = answer !== null && answer.name === name;
  return { value: isAnswered ? answer.value : null, isPending: name !== null && !isAnswered };
}

/** A key that is equal for orders with the same estimate. */
const nameOrder = ({ sell, buy, sellAmount, address, config }: SwapOrder): string =>
  [sell.key, buy.key, sellAmount, address, config?.feeBps, config?.feeRecipientSolana].join();
