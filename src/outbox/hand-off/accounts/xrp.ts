/*
 * Sets up offline signing of XRP payments over the shared account hand-off, with a flat fee and a
 * last valid ledger that is worked out from the last known one.
 */
import { xrpStates } from '../../../chains/state/accounts/xrp-state.ts';
import { t } from '../../../i18n/translate.ts';
import { signXrpPayment } from '../../families/xrp.ts';
import { createAccountHandOff } from './account-hand-off.ts';

const LEDGER_MS = 4000;
const VALID_MS = 30 * 24 * 60 * 60_000;

export const xrpHandOff = createAccountHandOff({
  family: 'ripple',
  states: xrpStates,
  feeBase: () => 30n,
  /** A wallet that was never online doesn't know the current ledger, so its payments don't expire. */
  expiresNote: (from) => (xrpStates.get(from)?.facts ? t('Valid for 30 days.') : undefined),

  async sign(payment) {
    const { facts, at } = payment.state;
    const sequence = Number(payment.nonce);
    if (!facts) return { ...(await signXrpPayment(payment)), sequence };
    const now = Date.now();
    const ledgersSince = Math.max(0, now - at) / LEDGER_MS;
    // Facts that are 10 s old at ledger 1000 count as 2 ledgers behind, and 30 days hold 648000
    // ledgers, so the payment is valid up to ledger 649002.
    const last = facts.ledgerIndex + Math.floor(ledgersSince) + VALID_MS / LEDGER_MS;
    return { ...(await signXrpPayment(payment, last)), sequence, expiresAt: now + VALID_MS };
  },
});
