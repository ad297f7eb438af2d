import { SOL_NONCE_SPACE } from '../../../chains/solana/client.ts';
import { buildSolNonceTransferMessage } from '../../../chains/solana/nonce.ts';
import { solStates } from '../../../chains/solana/slot-state.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { usedUpBy } from '../../engine/signatures.ts';
import { findSigner } from '../../families/find-signer.ts';
import { askForRest, canPay, SOL_FEE } from '../../families/solana/sender.ts';
import { signSolMessage } from '../../families/solana/sign-message.ts';
import type { HandOffFamily } from '../hand-off-family.ts';
import { solReadySlots, syncSolNonces } from './slots.ts';

const FEE = `${formatAmount(SOL_FEE, 9)} SOL`;
const NO_SLOT = en('No offline slot is ready. Connect once and prepare offline slots.');

/**
 * Each payment uses the durable nonce of one of the sender's slots (nonce accounts), and stays valid until
 * that nonce is used. Tokens can't be sent this way.
 */
export const solanaHandOff: HandOffFamily = {
  async warm({ native }, from) {
    // Without an answer the last known state stays.
    if (native) await syncSolNonces(from).catch(() => {});
  },
  readState: ({ native }, from) => (native ? solStates.read(from) : null),
  blockedReason({ native }, from) {
    if (!native) return en('This coin cannot hard-send from the Dadu App.');
    return solReadySlots(from).length > 0 ? null : NO_SLOT;
  },
  previewFee: () => FEE,
  most: ({ native }, _, balance) => (native ? balance - SOL_FEE : balance),

  caution({ asset, fromAddress, to, amountBase }, balance) {
    const { rentLamports } = solStates.get(fromAddress) ?? {};
    if (!asset.native || !rentLamports || to === fromAddress) return null;
    // An account's minimum balance depends on its size plus 128 bytes.
    const least = (BigInt(rentLamports) * 128n) / BigInt(128 + SOL_NONCE_SPACE);
    return canPay(balance, BigInt(amountBase) + SOL_FEE, least) ? null : askForRest(least);
  },

  async sign(draft, session) {
    const { asset, fromAddress: from, to, amountBase } = draft;
    const signer = await findSigner('solana', draft, session);
    const [slot] = solReadySlots(from);
    if (!slot || !asset.native) throw new Error(NO_SLOT);
    const { account: nonceAccount, durableNonce } = slot;
    const lamports = BigInt(amountBase);
    const message = buildSolNonceTransferMessage({
      ...{ from, to, lamports, nonceAccount, durableNonce },
    });
    const signed = await signSolMessage(message, signer);
    return { ...signed, frozenFee: FEE, feeBase: String(SOL_FEE), nonceAccount, durableNonce };
  },

  /** The slot isn't used again before the network was asked, even if the user gives the payment up. */
  forget(_, from) {
    for (const nonce of usedUpBy(`solana:${from}`)) solStates.pass(from, nonce);
  },
};
