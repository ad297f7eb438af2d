import { dotAddress } from '../../../chains/polkadot/address.ts';
import { dotSigningPayload, readExtrinsic } from '../../../chains/polkadot/codec.ts';
import { type DotFacts, dotStates } from '../../../chains/state/accounts/dot-state.ts';
import { bytesToHex, hexToBytes } from '../../../core/bytes.ts';
import { blake2b } from '../../../core/digest/blake2b.ts';
import { t } from '../../../i18n/translate.ts';
import { signDotTransfer } from '../../families/polkadot.ts';
import { createAccountHandOff, UNKNOWN } from './account-hand-off.ts';
import { hasSigned } from './has-signed.ts';

export const polkadotHandOff = createAccountHandOff({
  family: 'polkadot',
  states: dotStates,
  /** Above what the network takes: it sets the fee when the payment lands. */
  feeBase: () => 250_000_000n,
  expiresNote: () => t('It does not expire. A chain upgrade can retire it.'),

  async sign(payment) {
    const { facts } = payment.state;
    if (!facts) throw new Error(UNKNOWN);
    const signed = await signDotTransfer({ ...payment, state: constantsOf(facts) });
    return { ...signed, nonce: String(payment.slot) };
  },

  async readBytes(raw) {
    const bytes = hexToBytes(raw);
    const { transfer, signature } = readExtrinsic(bytes);
    const from = dotAddress(transfer.signer);
    // The chain's version isn't told by the bytes: only of accounts that are paid from here it is known.
    const { facts } = dotStates.get(from) ?? {};
    const payload = facts && dotSigningPayload({ ...transfer, ...constantsOf(facts) });
    const isOwn = payload && (await hasSigned(transfer.signer, payload, signature));
    const txid = bytesToHex(blake2b(bytes));
    return { raw, txid, slots: [String(transfer.nonce)], ...(isOwn && { from }) };
  },
});

const constantsOf = ({ genesisHash, ...versions }: DotFacts) => ({
  ...versions,
  genesisHash: hexToBytes(genesisHash),
});
