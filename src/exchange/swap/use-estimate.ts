import { useEffect, useRef, useState } from 'react';
import { estimateSwap, type SwapEstimate, type SwapOrder } from './quotes.ts';

/** The user may still be typing. */
const SETTLE_MS = 500;

type Estimate = {
  /** Null while there is none. */
  readonly value: SwapEstimate | null;
  readonly isPending: boolean;
};

/** What the order would give now; nothing is asked without one. */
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

/** Equal for orders whose estimate would be the same. */
const nameOrder = ({ sell, buy, sellAmount, address, config }: SwapOrder): string =>
  [sell.key, buy.key, sellAmount, address, config?.feeBps, config?.feeRecipientSolana].join();
