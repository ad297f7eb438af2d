/*
 * Sets up offline signing for Polkadot with a fixed fee estimate and the chain facts saved at the
 * last reading of the account.
 */
import { dotStates } from '../../../chains/state/accounts/dot-state.ts';
import { t } from '../../../i18n/translate.ts';
import { signDotTransfer } from '../../families/polkadot.ts';
import { createAccountHandOff, UNKNOWN } from './account-hand-off.ts';

export const polkadotHandOff = createAccountHandOff({
  family: 'polkadot',
  states: dotStates,
  /** More than the network charges. It sets the real fee when the payment lands. */
  feeBase: () => 250_000_000n,
  expiresNote: () => t('It does not expire. A chain upgrade can retire it.'),

  async sign(payment) {
    const { facts } = payment.state;
    // A state can exist without facts. Signing then stops with the same text as for an unknown
    // account.
    if (!facts) throw new Error(UNKNOWN);
    const signed = await signDotTransfer({ ...payment, state: facts });
    return { ...signed, nonce: String(payment.nonce) };
  },
});
