/*
 * Connects Litecoin to the configured Esplora explorer and exposes its functions under
 * coin-specific names.
 */
import { settings } from '../../settings.ts';
import { createEsplora } from './esplora.ts';

export const ltcExplorer = createEsplora(settings.litecoinApi);

export const {
  getBalance: getLtcBalance,
  getUtxos: getLtcUtxos,
  getFeeRate: getLtcFeeRate,
  getActivity: getLtcActivity,
  broadcast: broadcastLtc,
} = ltcExplorer;
