import { useSyncExternalStore } from 'react';
import { formatAmount } from '../../core/format/amount.ts';
import { createStore } from '../../core/store.ts';

export const DEFAULT_SLIPPAGE_BPS = 50;
export const MIN_SLIPPAGE_BPS = 1;
export const MAX_SLIPPAGE_BPS = 1000;

/** The slippage tolerance in basis points: how far the price may move between quote and trade. */
const slippage = createStore(DEFAULT_SLIPPAGE_BPS);

export const getSlippageBps = slippage.get;
export const subscribeSlippageBps = slippage.subscribe;
export const useSlippageBps = (): number =>
  useSyncExternalStore(subscribeSlippageBps, getSlippageBps);

/** Converts basis points to a fraction of 1. */
export const toFraction = (bps: number): number => bps / 10_000;

export function setSlippageBps(bps: number): void {
  const whole = Math.min(Math.max(Math.round(bps), MIN_SLIPPAGE_BPS), MAX_SLIPPAGE_BPS);
  if (!Number.isNaN(whole)) slippage.set(whole);
}

export const slippageToText = (): string => String(getSlippageBps());

/** A text that isn't a number changes nothing. */
export function hydrateSlippage(text: string | null): void {
  const bps = text?.trim() ? Number(text) : Number.NaN;
  if (Number.isFinite(bps)) setSlippageBps(bps);
}

/** Formats basis points as a percentage, without the sign. */
export const formatBps = (bps: number): string => formatAmount(String(Math.round(bps)), 2);

/** Parses a percentage with at most two decimals. Null if it can't be a slippage. */
export function parsePercent(text: string): number | null {
  const [, whole, fraction = ''] = /^(\d+)(?:\.(\d{1,2}))?$/.exec(text.trim()) ?? [];
  if (whole === undefined) return null;
  const bps = Number(whole + fraction.padEnd(2, '0'));
  return bps >= MIN_SLIPPAGE_BPS && bps <= MAX_SLIPPAGE_BPS ? bps : null;
}
