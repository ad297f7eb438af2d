import { settings } from '../../settings.ts';
import { createEsplora } from './esplora.ts';

export const btcExplorer = createEsplora(settings.bitcoinApi);

export const {
  getBalance: getBtcBalance,
  getUtxos: getBtcUtxos,
  getFeeRate: getBtcFeeRate,
  getActivity: getBtcActivity,
  broadcast: broadcastBtc,
} = btcExplorer;
