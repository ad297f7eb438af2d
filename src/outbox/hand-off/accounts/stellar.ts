/*
 * Sets up offline signing for Stellar, where the fee is the same for each payment, whatever the
 * account's state.
 */
import { xlmStates } from '../../../chains/state/accounts/xlm-state.ts';
import { XLM_BASE_FEE } from '../../../chains/stellar/client.ts';
import { t } from '../../../i18n/translate.ts';
import { signXlmPayment } from '../../families/stellar.ts';
import { createAccountHandOff } from './account-hand-off.ts';

export const stellarHandOff = createAccountHandOff({
  family: 'stellar',
  states: xlmStates,
  feeBase: () => BigInt(XLM_BASE_FEE),
  expiresNote: () => t('Stellar payments do not expire. They wait for the next sequence number.'),
  // The nonce is returned as text, because the payment holds it as a bigint.
  sign: async (payment) => ({ ...(await signXlmPayment(payment)), nonce: String(payment.nonce) }),
});
