import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';
import { findEtransferAsset } from './etransfer-assets.ts';
import { getLeaving, subscribeLeaving } from './leaving.ts';

/** What an e-transfer that the user has sent holds back until it is paid or over. */
export type EtransferHold = {
  /** The transfer's reference. */
  readonly app_ref: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  readonly status: string;
  /** Decimal text in whole units. */
  readonly amount: string;
};

const HELD: readonly string[] = [
  'open',
  'awaiting_release',
  'insufficient',
  'code_mismatch',
  'locked',
];

/** Whether money is held back for it. */
export const isHeld = ({ status }: Pick<EtransferHold, 'status'>): boolean => HELD.includes(status);

/** Names the payment of a transfer: with it the payment engine never pays one twice. */
export const purposeOfTransfer = (ref: string): string => `etransfer:${ref}`;

export const isTransferPurpose = (purpose = ''): boolean =>
  purpose.startsWith(purposeOfTransfer(''));

const holds = createStore<readonly EtransferHold[]>([]);

/** The user's transfers as the pay service listed them last in this run, but for those that are over since. */
export const getEtrHolds = holds.get;
export const setEtrHolds = holds.set;

export function useEtrHolds(): readonly EtransferHold[] {
  // What is on its way counts among the payments.
  useSyncExternalStore(subscribeLeaving, getLeaving);
  return useSyncExternalStore(holds.subscribe, holds.get);
}

/** Nothing more is held for a transfer: it was paid, or nobody will. */
export function endEtrHold(ref: string): void {
  const others = holds.get().filter((hold) => hold.app_ref !== ref);
  if (others.length < holds.get().length) holds.set(others);
}

/** What open e-transfers hold of an asset, in base units. A payment that is signed is off the balance already. */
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

/** What is left of a balance, both in base units, once open e-transfers are counted as spent. */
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

/** For amounts as the pay service writes them: with commas, or with more zeros than the asset has digits. */
export function wholeToBase(amount: string, decimals: number): bigint {
  const parts = /^(\d*)(?:\.(\d*))?$/.exec(amount.replace(/[^\d.]/g, ''));
  if (!parts) return 0n;
  const [, whole = '', fraction = ''] = parts;
  return BigInt(whole + fraction.slice(0, decimals).padEnd(decimals, '0'));
}
