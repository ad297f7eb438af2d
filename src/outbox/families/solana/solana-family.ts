/*
 * Tells the shared payment engine how to read, check, sign, send and follow payments of SOL and
 * its tokens. `read` fetches a blockhash together with the facts about the sender, `sign` builds
 * the message over it and stores the last valid block height in `own`, and `send` and `isOver`
 * decide by `own` how to go on. Without `own`, a payment rests on a durable nonce and ends when
 * that is used. Ids are kept as hex and turned into base58 for the nodes.
 */
import { base58 } from '@scure/base';
import { isValidSolAddress } from '../../../chains/solana/address.ts';
import {
  findSolTransaction,
  getSolAccounts,
  getSolRent,
  isNonceGone,
  isSolTransactionLost,
} from '../../../chains/solana/client.ts';
import { getSolActivity } from '../../../chains/solana/history.ts';
import { buildSolTransferMessage } from '../../../chains/solana/message.ts';
import { readSolNonce } from '../../../chains/solana/nonce.ts';
import { isTokenProgram } from '../../../chains/solana/programs.ts';
import { confirmSolScale, toHeld, toShown } from '../../../chains/solana/scale.ts';
import { buildSplTransferMessage } from '../../../chains/solana/token-message.ts';
import { getSolTransferFee, keptBack } from '../../../chains/solana/transfer-fee.ts';
import { hexToBytes } from '../../../core/bytes.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { checkFirstPayment, createAccountPayments } from '../account-payments.ts';
import { BELONGS_TO_TOKEN, type Caution } from '../cautions.ts';
import { judgeRefusal, sendUntilConfirmed } from './send-until-confirmed.ts';
import { askForRest, readSender, readTokenSender, SOL_FEE } from './sender.ts';
import { signSolMessage } from './sign-message.ts';

export const SOL_ADDRESS_ERROR = en('Enter a valid Solana address (32-byte base58).');

/**
 * SOL and its tokens. There are no account nonces: the same bytes are sent until the last block that can
 * take them, which is stored in `own`. The id is the signature.
 */
export const solanaFamily = createAccountPayments({
  family: 'solana',
  placeholder: en('Solana address (base58)'),
  isAddress: isValidSolAddress,
  // The recipient matters for tokens only: opening a token account for them raises the fee.
  read: (address, asset, to) =>
    asset.contract ? readTokenSender(address, asset, to) : readSender(address),
  checkRecipient,
  findCautions,

  async sign({ draft, amount, state, path, walletCore, sessionToken }) {
    const { asset, fromAddress, to } = draft;
    const { latest, token } = state;
    const recentBlockhash = latest.blockhash;
    const message = token
      ? buildSplTransferMessage({
          ...token,
          owner: fromAddress,
          destinationOwner: to,
          amountBase: toHeld(amount, token.scale),
          decimals: asset.decimals,
          recentBlockhash,
        })
      : buildSolTransferMessage({ from: fromAddress, to, lamports: amount, recentBlockhash });
    const signed = await signSolMessage(message, { path, walletCore, sessionToken });
    // The height must come from the same answer as the blockhash. With a lower one, a payment that
    // can still land would count as expired, and a retry could pay twice.
    return { ...signed, own: String(latest.lastValidBlockHeight) };
  },

  // A missing `own` marks a durable nonce, so a refused payment is looked up instead of sent
  // again.
  send: ({ txid, raw, own }) => sendUntilConfirmed(hexToBytes(raw), spell(txid), !own),
  judge: judgeRefusal,
  find: ({ txid }) => findSolTransaction(spell(txid)),
  // A nonce has no last block. Of two payments signed over the same nonce, the second is over once
  // the first has landed.
  isOver: async ({ txid, raw, own }) =>
    own
      ? (await isSolTransactionLost(spell(txid), Number(own))) && 'expired'
      : isNonceUsed(hexToBytes(raw)),
  async readBytes(raw) {
    const { durableNonce } = readSolNonce(hexToBytes(raw));
    // The first two hex digits are the number of signatures, and the next 128 are the 64 bytes of
    // the first one, which is the id. Payments over the same nonce get the same slot.
    return { raw, txid: raw.slice(2, 130), slots: [durableNonce] };
  },

  spell,
  getActivity: getSolActivity,
});

function isNonceUsed(signed: Uint8Array): Promise<boolean> {
  const { nonceAccount, durableNonce } = readSolNonce(signed);
  return isNonceGone(nonceAccount, durableNonce);
}

/** Some tokens withhold a part of each payment (transfer fee). */
async function findCautions({ asset, amountBase }: OutboxDraft): Promise<readonly Caution[]> {
  const { contract: mint, symbol, decimals } = asset;
  const fee = mint ? await getSolTransferFee(mint) : null;
  const scale = fee && mint ? await confirmSolScale(mint) : null;
  // A token whose scale is unknown gets no caution here, but `readTokenSender` refuses to pay it.
  if (!fee || scale === null) return [];
  // The fee is taken from the units that the ledger holds, so the shown amount is converted first
  // and the remainder converted back.
  const held = toHeld(BigInt(amountBase), scale);
  const amount = formatAmount(toShown(held - keptBack(held, fee), scale), decimals);
  const percent = String(fee.basisPoints / 100);
  const text = t(
    '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.',
    { symbol, percent, amount },
  );
  return [{ text }];
}

async function checkRecipient(draft: OutboxDraft): Promise<void> {
  const { asset, fromAddress, to, amountBase } = draft;
  const [accounts, rent] = await Promise.all([getSolAccounts([fromAddress, to]), getSolRent(0)]);
  const [sender, recipient] = accounts;
  // The address is a token account, or the token itself.
  if (isTokenProgram(recipient?.owner)) throw new PaymentRefusal('invalid', BELONGS_TO_TOKEN);
  // The sender's SOL is checked in `readTokenSender` for tokens, as it depends on the cost of a
  // token account.
  if (asset.contract) return;
  if (!recipient) checkFirstPayment(draft, rent);
  const rest = (sender?.lamports ?? 0n) - BigInt(amountBase) - SOL_FEE;
  // With a minimum of 650,240 lamports, a rest of 650,239 is refused, while zero closes the
  // account and may pass. A payment to oneself returns the amount, so this rest would be wrong for
  // it.
  if (to !== fromAddress && rest > 0n && rest < rent) {
    throw new PaymentRefusal('invalid', askForRest(rent));
  }
}

function spell(txid: string): string {
  return base58.encode(hexToBytes(txid));
}
