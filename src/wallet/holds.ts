import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';
import { findEtransferAsset } from './etransfer-assets.ts';
import { getLeaving, subscribeLeaving } from './leaving.ts';

/** An amount that is reserved for an open e-transfer which the user has sent. */
export type EtransferHold = {
  /** The transfer's reference. */
  readonly app_ref: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  readonly status: string;
  /** The amount in whole units, as decimal text. */
  readonly amount: string;
};

const HELD: readonly string[] = [
  'open',
  'awaiting_release',
  'insufficient',
  'code_mismatch',
  'locked',
];

/** Whether a transfer with this status still reserves money. */
export const isHeld = ({ status }: Pick<EtransferHold, 'status'>): boolean => HELD.includes(status);

/** The purpose of the transfer's payment. The payment engine pays each purpose only once. */
export const purposeOfTransfer = (ref: string): string => `etransfer:${ref}`;

export const isTransferPurpose = (purpose = ''): boolean =>
  purpose.startsWith(purposeOfTransfer(''));

const holds = createStore<readonly EtransferHold[]>([]);

/**
 * The user's open transfers, as the pay service last listed them. Transfers that have ended since are
 * removed.
 */
export const getEtrHolds = holds.get;
export const setEtrHolds = holds.set;

export function useEtrHolds(): readonly EtransferHold[] {
  // Also renders again when a payment is signed, because its transfer then reserves nothing any more.
  useSyncExternalStore(subscribeLeaving, getLeaving);
  return useSyncExternalStore(holds.subscribe, holds.get);
}

/** Ends the reservation for a transfer that was paid or never will be. */
export function endEtrHold(ref: string): void {
  const others = holds.get().filter((hold) => hold.app_ref !== ref);
  if (others.length < holds.get().length) holds.set(others);
}

/**
 * The amount of an asset that open e-transfers reserve, in base units. A signed payment is already off the
 * balance and doesn't count.
 */
export function heldBaseFor(
  rows: readonly EtransferHold[],
  chainId: number,
  contract: string | undefined,
): bigint {
  const key = (contract ?? '').toLowerCase();
  const paid = getLeaving().map(({ purpose }) => purpose);
  return rows.reduce((sum, row) => {
    const info = findEtransferAsset(row.asset);
    const isOpen = isHeld(row) && !paid.includes(purposeOfTransfer(row.app_ref));
    const isSame = info?.chainId === chainId && info.contract === key;
    return isOpen && isSame ? sum + wholeToBase(row.amount, info.decimals) : sum;
  }, 0n);
}

/** The balance minus the amount that open e-transfers reserve, both in base units. */
export function availableBaseFor(
  rows: readonly EtransferHold[],
  chainId: number,
  contract: string | undefined,
  balance: string | null,
): string | null {
  if (balance === null) return null;
  const left = BigInt(balance || 0) - heldBaseFor(rows, chainId, contract);
  return String(left > 0n ? left : 0n);
}

/** Parses an amount of the pay service, which may hold commas and more decimal places than the asset has. */
export function wholeToBase(amount: string, decimals: number): bigint {
  const parts = /^(\d*)(?:\.(\d*))?$/.exec(amount.replace(/[^\d.]/g, ''));
  if (!parts) return 0n;
  const [, whole = '', fraction = ''] = parts;
  return BigInt(whole + fraction.slice(0, decimals).padEnd(decimals, '0'));
}
