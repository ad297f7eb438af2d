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
 * Refreshes a quote when it expires and when the user has changed the slippage. Until the new quote
 * arrives, the displayed one isn't current.
 */
export function useFreshQuote({ quote, lifeMs, isConfirming, refresh }: Options) {
  const slippageBps = useSlippageBps();
  const { left, expired: isOver } = useCountdown(quote.quotedAt, lifeMs);
  // After the clock was set back, the countdown shows more than the quote's lifetime.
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
