import { readExtrinsic } from '../../../chains/polkadot/codec.ts';
import { dotStates } from '../../../chains/state/accounts/dot-state.ts';
import { bytesToHex, hexToBytes } from '../../../core/bytes.ts';
import { blake2b } from '../../../core/digest/blake2b.ts';
import { t } from '../../../i18n/translate.ts';
import { signDotTransfer } from '../../accounts/polkadot.ts';
import { createAccountHandOff, UNKNOWN } from './account-hand-off.ts';

export const polkadotHandOff = createAccountHandOff({
  family: 'polkadot',
  states: dotStates,
  /** Above what the network takes: it sets the fee when the payment lands. */
  feeBase: () => 250_000_000n,
  expiresNote: () => t('It does not expire. A chain upgrade can retire it.'),

  async sign(payment) {
    const { facts } = payment.state;
    if (!facts) throw new Error(UNKNOWN);
    const state = { ...facts, genesisHash: hexToBytes(facts.genesisHash) };
    return { ...(await signDotTransfer({ ...payment, state })), nonce: String(payment.slot) };
  },

  async readBytes(raw) {
    const bytes = hexToBytes(raw);
    const { nonce } = readExtrinsic(bytes);
    return { raw, txid: bytesToHex(blake2b(bytes)), slots: [String(nonce)] };
  },
});
