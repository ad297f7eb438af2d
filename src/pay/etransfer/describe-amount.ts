import { groupInt } from '../../i18n/currency.ts';
import { findEtransferAsset } from '../../wallet/etransfer-assets.ts';

/** An amount in whole units with its symbol, or with the asset's key if the app doesn't know the asset. */
export const describeAmount = (amount: string, asset: string): string =>
  `${groupInt(trimZeros(amount))} ${findEtransferAsset(asset)?.symbol ?? asset.toUpperCase()}`;

/** The pay service writes 20 as "20.00000000". */
const trimZeros = (amount: string): string =>
  amount.includes('.') ? amount.replace(/\.?0+$/, '') : amount;
