import { useEffect } from 'react';
import { t } from '../i18n/translate.ts';
import { useCountdown } from '../wallet/hooks.ts';
import { useSlippageBps } from './slippage/slippage.ts';

type Options = {
  readonly quote: { readonly quotedAt: number; readonly slippageBps: number };
  readonly lifeMs: number;
  readonly isConfirming: boolean;
  readonly refresh: (isAutomatic: boolean) => Promise<void>;
};

/**
 * Has a quote refreshed when its time is over, and when the user has chosen another slippage: until the new
 * one has come, what shows isn't what he wants.
 */
export function useFreshQuote({ quote, lifeMs, isConfirming, refresh }: Options) {
  const slippageBps = useSlippageBps();
  const { left, expired: isOver } = useCountdown(quote.quotedAt, lifeMs);
  // A clock that was set back would keep an old quote for as long.
  const expired = isOver || left * 1000 > lifeMs + 1000;
  const isCurrent = quote.slippageBps === slippageBps;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the slippage asks anew
  useEffect(() => {
    if (isConfirming || (isCurrent && !expired)) return;
    void refresh(isCurrent);
  }, [refresh, quote, slippageBps, isCurrent, expired, isConfirming]);
  const isFresh = !expired && isCurrent;
  return {
    isCurrent,
    note: isFresh ? t('Refreshes in {seconds}s', { seconds: left }) : t('Refreshing…'),
  };
}
