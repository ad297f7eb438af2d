/*
 * Supplies the Stellar steps of a payment to `createAccountPayments`, which decides when they run.
 * `readSender` yields the fee and sequence number that `signXlmPayment` puts into the envelope;
 * `judge`, `find` and `isOver` then settle what became of it. Signed payments travel through the
 * app as hex and are turned back into base64 text for the server or the decoder. Checking, warning
 * and signing spell the recipient in the same way, so they all refer to one account.
 */
import { notNegative } from '../../chains/answers.ts';
import { isValidXlmAddress, strkeyToKey } from '../../chains/stellar/address.ts';
import {
  findXlmTransaction,
  getXlmActivity,
  getXlmFee,
  getXlmRecipient,
  getXlmSender,
  isXlmListedWithMemo,
  isXlmSequenceTaken,
  submitXlmEnvelope,
  XLM_BASE_FEE,
  xlmMinBalanceStroops,
} from '../../chains/stellar/client.ts';
import { buildSignedEnvelope, readEnvelope, stellarTxHash } from '../../chains/stellar/codec.ts';
import { asciiBytes, b64encode, bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import { createAccountPayments, type PaymentToSign } from './account-payments.ts';
import { cautionMemo, NEEDS_MEMO, warnOfMemo } from './cautions.ts';
import { hasSigned } from './has-signed.ts';

/** Stellar calls the nonce a sequence number. A payment never expires. */
export const stellarFamily = createAccountPayments({
  family: 'stellar',
  placeholder: en('Stellar address (G...)'),
  isAddress: isValidXlmAddress,
  warnOfUnknown: warnOfMemo,
  read: readSender,
  checkRecipient,
  findCautions: async ({ to }) => cautionMemo(await isXlmListedWithMemo(spellAddress(to))),
  nextNonce: ({ nonce }) => nonce,
  isOneByOne: true,
  // A signature stays usable while its bid covers the current fee: one that offers 100 is stale at
  // 10,000, but one that offers 10,000 still serves at 100. Without a noted fee it counts as 0, so
  // any positive fee makes it stale.
  isFresh: (signed, { feeBase }) => BigInt(signed.feeBase ?? 0) >= feeBase,

  sign: (payment) => signXlmPayment(payment, Number(payment.state.feeBase)),
  send: ({ raw }) => submitXlmEnvelope(envelopeOf(raw)),

  // An internal error doesn't tell whether the payment went on, so its fate stays open. Codes not
  // named here, such as `tx_insufficient_fee`, count as refusals.
  judge({ code }) {
    if (code === 'tx_bad_seq') return 'used';
    return code === 'tx_internal_error' ? 'unanswered' : 'refused';
  },

  find: ({ txid }) => findXlmTransaction(txid),

  // The noted sender and nonce spare decoding the envelope. If either is missing, both are read
  // from the bytes, so that they belong together.
  isOver({ txid, raw, slots: [nonce] }, from) {
    const { source, seqNum } =
      from && nonce ? { source: from, seqNum: BigInt(nonce) } : readEnvelope(envelopeOf(raw));
    return isXlmSequenceTaken(source, seqNum, txid);
  },

  async readBytes(raw) {
    const { source, signature, txid, seqNum } = readEnvelope(envelopeOf(raw));
    // The sender is noted only if the signature fits the source account's own key. Otherwise
    // `from` is left out, and `isOver` takes the source from the envelope.
    const isOwn = await hasSigned(strkeyToKey(source), hexToBytes(txid), signature);
    return { raw, txid, slots: [String(seqNum)], ...(isOwn && { from: source }) };
  },

  spell: (txid) => txid,
  getActivity: (address) => getXlmActivity(address),
});

/** Signs without the network. It needs only the account's next nonce. */
export async function signXlmPayment(order: PaymentToSign<unknown>, fee = XLM_BASE_FEE) {
  const { draft, amount, nonce, publicKey, path, walletCore, sessionToken } = order;
  const payment = {
    sourceKey: strkeyToKey(draft.fromAddress),
    destinationKey: strkeyToKey(spellAddress(draft.to)),
    fee,
    seqNum: nonce,
    amountStroops: amount,
  };
  // The hash is both what gets signed and the transaction's id. The id is thus known before
  // anything is sent, and `find` can look up a payment whose answer was lost.
  const hash = stellarTxHash(payment);
  const signature = await walletCore.signEd25519AtPath(sessionToken, path, b64encode(hash));
  const envelope = buildSignedEnvelope(payment, publicKey, signature);
  // The hex stands for the letters of the base64 text, not for the decoded envelope: text that
  // starts with "AAAA" is kept as "41414141". `envelopeOf` reverses exactly this step.
  return { txid: bytesToHex(hash), raw: bytesToHex(asciiBytes(envelope)) };
}

async function readSender(address: string) {
  const [account, fee] = await Promise.all([getXlmSender(address), getXlmFee()]);
  if (!account) {
    const reason = en('Stellar account not funded yet (receive at least 1 XLM first)');
    throw new PaymentRefusal('funds', reason);
  }
  const feeBase = BigInt(fee);
  const reserve = xlmMinBalanceStroops(account.sponsoredEntries);
  // The chain keeps the reserve locked, and the fee comes on top of the amount. With 100,000,000
  // stroops, a reserve of 10,000,000 and a fee of 100, at most 89,999,900 can be sent.
  const maxBase = notNegative(account.balanceStroops - reserve - feeBase);
  // The chain accepts just the number after the account's current one: at sequence 41 the payment
  // has to carry 42.
  return { feeBase, maxBase, nonce: BigInt(account.sequence) + 1n };
}

/**
 * Signing builds a plain payment without a memo. Such a payment can't open an account, nor can it
 * satisfy a recipient that requires a memo, so both are refused here.
 */
async function checkRecipient({ to }: OutboxDraft): Promise<void> {
  const { isOpen, needsMemo } = await getXlmRecipient(spellAddress(to));
  if (!isOpen) {
    const reason = en("This Stellar account doesn't exist yet, and this app can't open one.");
    throw new PaymentRefusal('invalid', reason);
  }
  if (needsMemo) throw new PaymentRefusal('invalid', NEEDS_MEMO);
}

/**
 * Stellar addresses are upper-case base32, so pasted blanks or small letters still mean the same
 * account.
 */
const spellAddress = (text: string) => text.trim().toUpperCase();

/** Servers take base64 text. The app keeps all bytes as hex, here the bytes of that text. */
const envelopeOf = (raw: string): string => new TextDecoder().decode(hexToBytes(raw));
