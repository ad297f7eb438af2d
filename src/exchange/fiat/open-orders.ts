import { msSince } from '../../core/ms-since.ts';
import { isRecord } from '../../core/parse.ts';
import { createSavedStore, listOf } from '../../core/saved-store.ts';

/** An order whose page at the provider the user may still need. */
export type OpenOrder = {
  readonly kind: 'buy' | 'sell';
  /** The provider's page. It identifies the order. */
  readonly url: string;
  readonly ticker: string;
  readonly fiat: string;
  /** The amount that the user typed. */
  readonly amount: string;
  readonly madeAtMs: number;
};

/** A bank transfer takes days. */
const LIFETIME_MS = 7 * 24 * 3_600_000;

/** Saved, because the phone may end the app while the user pays in the browser. */
export const openOrders = createSavedStore<readonly OpenOrder[]>([], listOf(isOrder));

export const noteOrder = (order: OpenOrder): void =>
  openOrders.set([order, ...openOrders.get().filter(isRecent)]);

export const forgetOrder = (url: string): void =>
  openOrders.set(openOrders.get().filter((order) => order.url !== url));

export const isRecent = ({ madeAtMs }: OpenOrder): boolean => msSince(madeAtMs) < LIFETIME_MS;

function isOrder(value: unknown): value is OpenOrder {
  return (
    isRecord(value) &&
    (value.kind === 'buy' || value.kind === 'sell') &&
    [value.url, value.ticker, value.fiat, value.amount].every((text) => typeof text === 'string') &&
    typeof value.madeAtMs === 'number'
  );
}
