import { settings } from '../settings.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** Whether an explorer lists the payments of an address. Where none does, the app keeps its own. */
export const hasHistory = ({ family }: Pick<SendAsset, 'family'>): boolean =>
  family === 'evm' ? settings.explorerApiKey !== '' : family !== 'polkadot';
