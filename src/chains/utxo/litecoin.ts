import { settings } from '../../settings.ts';
import { createEsplora } from './esplora.ts';

export const {
  getBalance: getLtcBalance,
  getUtxos: getLtcUtxos,
  getFeeRate: getLtcFeeRate,
  getActivity: getLtcActivity,
  broadcast: broadcastLtc,
} = createEsplora(settings.litecoinApi);
