import { groupInt } from '../../i18n/currency.ts';
import { findEtransferAsset } from '../../wallet/etransfer-assets.ts';

/**
 * An amount in whole units with its symbol. For an asset that the app doesn't know, the key replaces the
 * symbol.
 */
export const describeAmount = (amount: string, asset: string): string =>
  `${groupInt(trimZeros(amount))} ${findEtransferAsset(asset)?.symbol ?? asset.toUpperCase()}`;

/** The pay service writes 20 as "20.00000000". */
const trimZeros = (amount: string): string =>
  amount.includes('.') ? amount.replace(/\.?0+$/, '') : amount;
