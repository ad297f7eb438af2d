import { findEtransferAsset } from './etransfer-assets.ts';

/** What an e-transfer that the user has sent holds back until it is paid or over. */
export type EtransferHold = {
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

let holds: readonly EtransferHold[] = [];

/** The user's transfers as the pay service listed them last in this run. */
export const getEtrHolds = (): readonly EtransferHold[] => holds;

export function setEtrHolds(rows: readonly EtransferHold[]): void {
  holds = rows;
}

/** What is left of a balance, both in base units, once open e-transfers are counted as spent. */
export function availableBaseFor(
  rows: readonly EtransferHold[],
  chainId: number,
  contract: string | undefined,
  balance: string | null,
): string | null {
  if (balance === null) return null;
  const key = (contract ?? '').toLowerCase();
  const held = rows.reduce((sum, { asset, status, amount }) => {
    const info = findEtransferAsset(asset);
    const isHeld = HELD.includes(status) && info?.chainId === chainId && info.contract === key;
    return isHeld ? sum + wholeToBase(amount, info.decimals) : sum;
  }, 0n);
  const left = BigInt(balance || 0) - held;
  return String(left > 0n ? left : 0n);
}

/** For amounts as the pay service writes them: with commas, or with more zeros than the asset has digits. */
export function wholeToBase(amount: string, decimals: number): bigint {
  const parts = /^(\d*)(?:\.(\d*))?$/.exec(amount.replace(/[^\d.]/g, ''));
  if (!parts) return 0n;
  const [, whole = '', fraction = ''] = parts;
  return BigInt(whole + fraction.slice(0, decimals).padEnd(decimals, '0'));
}
