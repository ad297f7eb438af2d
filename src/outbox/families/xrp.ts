import { notNegative } from '../../chains/answers.ts';
import { isValidXrpAddress } from '../../chains/xrp/address.ts';
import {
  findXrpTransaction,
  getXrpAccount,
  getXrpActivity,
  getXrpFeeDrops,
  getXrpLedgerIndex,
  getXrpReserveDrops,
  NOT_KEPT,
  submitXrpBlob,
  XRP_SERVERS,
} from '../../chains/xrp/client.ts';
import {
  readSignedPayment,
  serializePayment,
  serializeSignedPayment,
} from '../../chains/xrp/codec.ts';
import { xrpTxHashHex } from '../../chains/xrp/hash.ts';
import { bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import type { Signed } from '../engine/payment.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import {
  checkFirstPayment,
  createAccountPayments,
  type PaymentToSign,
} from './account-payments.ts';
import { NEEDS_TAG } from './cautions.ts';
import { loadCode } from './load-code.ts';

/** A payment has to land within this many ledgers: one or two minutes. */
const LEDGERS_TO_LAND = 20;
/** A payment with fewer ledgers left is signed again. */
const LEDGERS_TO_SEND = 5;

/** The first bytes of every payment that this app signs, up to the sequence number. */
const PAYMENT_START = '12000024';

/** The XRP Ledger calls the nonce a sequence number. `own` is the last ledger that can take the payment. */
export const xrpFamily = createAccountPayments({
  family: 'ripple',
  nodes: XRP_SERVERS,
  placeholder: en('XRP address (r...)'),
  isAddress: isValidXrpAddress,
  warnOfUnknown: () =>
    t(
      "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.",
    ),
  read: readSender,
  refusesSelf: true,
  checkRecipient,
  nextNonce: ({ nonce }) => BigInt(nonce),
  isOneByOne: true,
  isFresh: (signed, { ledgerIndex }) => ledgerIndex + LEDGERS_TO_SEND < limitsOf(signed).last,

  async sign(payment) {
    const last = payment.state.ledgerIndex + LEDGERS_TO_LAND;
    return { ...(await signXrpPayment(payment, last)), own: String(last) };
  },

  send: ({ raw }, hosts) => submitXrpBlob(raw, hosts),
  tooEarly: /^terPRE_SEQ/,

  judge({ code }) {
    if (code.startsWith('tefPAST_SEQ')) return 'used';
    // After "ter" codes a later ledger may still take the payment.
    const isFinal = code.startsWith('tem') || (code.endsWith(NOT_KEPT) && !code.startsWith('ter'));
    return isFinal ? 'refused' : 'unanswered';
  },

  find: ({ txid }) => findXrpTransaction(txid),

  async isOver(signed, from) {
    const { account, nonce, last } = limitsOf(signed, from);
    const [ledgerIndex, next] = await Promise.all([getXrpLedgerIndex(), getXrpAccount(account)]);
    const isPast = ledgerIndex > last || next.sequence > nonce;
    if (isPast && signed.own) {
      // Fails if the server lacks some of the ledgers that could hold the payment.
      const [min_ledger, max_ledger] = [last - 2 * LEDGERS_TO_LAND, Math.min(last, ledgerIndex)];
      await findXrpTransaction(signed.txid, { min_ledger, max_ledger });
    }
    // A server may find the payment that has used the sequence number only later: it may be this one.
    return isPast && (next.sequence > nonce ? 'doubtful' : 'expired');
  },

  async readBytes(raw) {
    if (!raw.startsWith(PAYMENT_START)) throw new Error('no XRP payment');
    const bytes = hexToBytes(raw);
    const { account, sequence } = readSignedPayment(bytes);
    const { isSignedBySender } = await loadCode(
      () => import('../../chains/xrp/is-signed-by-sender.ts'),
    );
    const from = isSignedBySender(bytes) && { from: account };
    return { raw, txid: xrpTxHashHex(bytes), slots: [String(sequence)], ...from };
  },

  spell: (txid) => txid.toUpperCase(),
  getActivity: (address) => getXrpActivity(address),
});

/** Without a last ledger the payment stays valid for as long as its nonce is free. */
export async function signXrpPayment(
  {
    draft,
    amount,
    state,
    nonce,
    publicKey,
    path,
    ...wallet
  }: PaymentToSign<{ readonly feeBase: bigint }>,
  lastLedgerSequence?: number,
) {
  const payment = {
    account: draft.fromAddress,
    destination: draft.to,
    amountDrops: amount,
    feeDrops: state.feeBase,
    sequence: Number(nonce),
    ...(lastLedgerSequence !== undefined && { lastLedgerSequence }),
    signingPubKey: publicKey,
  };
  const unsigned = bytesToHex(serializePayment(payment));
  const { der } = await wallet.walletCore.signXrp(wallet.sessionToken, unsigned, path);
  const bytes = serializeSignedPayment(payment, der);
  return { txid: xrpTxHashHex(bytes), raw: bytesToHex(bytes) };
}

async function readSender(address: string) {
  const [account, feeBase, ledgerIndex] = await Promise.all([
    getXrpAccount(address, 'current'),
    getXrpFeeDrops(),
    getXrpLedgerIndex(),
  ]);
  const { funded, balanceDrops, ownerCount, sequence } = account;
  const reserve = funded ? await getXrpReserveDrops(ownerCount) : 0n;
  const maxBase = notNegative(BigInt(balanceDrops) - reserve - feeBase);
  return { feeBase, maxBase, nonce: sequence, ledgerIndex };
}

async function checkRecipient(draft: OutboxDraft): Promise<void> {
  const { funded, needsTag } = await getXrpAccount(draft.to);
  if (needsTag) throw new PaymentRefusal('invalid', NEEDS_TAG);
  if (!funded) checkFirstPayment(draft, await getXrpReserveDrops(0));
}

/** The nonce and the last ledger of a payment. A payment from another phone has only its bytes. */
function limitsOf({ raw, slots, own }: Signed, from = '') {
  if (own !== undefined) return { account: from, nonce: Number(slots[0]), last: Number(own) };
  const { lastLedgerSequence: last = Number.POSITIVE_INFINITY, ...payment } = readSignedPayment(
    hexToBytes(raw),
  );
  return { account: payment.account, nonce: payment.sequence, last };
}
