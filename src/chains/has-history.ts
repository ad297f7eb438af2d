import { settings } from '../settings.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** True if an explorer lists the payments of an address. If none does, the app keeps its own list. */
export const hasHistory = ({ family }: Pick<SendAsset, 'family'>): boolean =>
  family === 'evm' ? settings.explorerApiKey !== '' : family !== 'polkadot';
