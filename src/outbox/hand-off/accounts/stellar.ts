import { xlmStates } from '../../../chains/state/accounts/xlm-state.ts';
import { strkeyToKey } from '../../../chains/stellar/address.ts';
import { XLM_BASE_FEE } from '../../../chains/stellar/client.ts';
import { readEnvelope } from '../../../chains/stellar/codec.ts';
import { hexToBytes } from '../../../core/bytes.ts';
import { t } from '../../../i18n/translate.ts';
import { envelopeOf, signXlmPayment } from '../../families/stellar.ts';
import { createAccountHandOff } from './account-hand-off.ts';
import { hasSigned } from './has-signed.ts';

export const stellarHandOff = createAccountHandOff({
  family: 'stellar',
  states: xlmStates,
  feeBase: () => BigInt(XLM_BASE_FEE),
  expiresNote: () => t('Stellar payments do not expire. They wait for the next sequence number.'),
  sign: async (payment) => ({ ...(await signXlmPayment(payment)), nonce: String(payment.slot) }),

  async readBytes(raw) {
    const { source, signature, txid, seqNum } = readEnvelope(envelopeOf(raw));
    const isOwn = await hasSigned(strkeyToKey(source), hexToBytes(txid), signature);
    return { raw, txid, slots: [String(seqNum)], ...(isOwn && { from: source }) };
  },
});
