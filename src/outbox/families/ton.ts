import { notNegative } from '../../chains/answers.ts';
import { LedgerError } from '../../chains/ledger-error.ts';
import { isValidTonAddress, tonFriendlyDecode } from '../../chains/ton/address.ts';
import { hashCell, serializeBoc } from '../../chains/ton/cell.ts';
import {
  findTonMessage,
  getTonAccount,
  getTonActivity,
  getTonSeqno,
  getTonWallet,
  needsTonComment,
  sendTonBoc,
} from '../../chains/ton/client.ts';
import {
  buildTonBody,
  buildTonExternal,
  buildTonSigningMessage,
  tonMessageHash,
} from '../../chains/ton/wallet.ts';
import { larger } from '../../core/bigint.ts';
import { b64encode, bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { parseJson } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { Answer, Signed } from '../engine/payment.ts';
import { createAccountPayments } from './account-payments.ts';
import { cautionMemo, warnOfMemo } from './cautions.ts';

/** How long the wallet's contract accepts a message. */
const VALID_SEC = 60;
/** A message with less time left is signed again. */
const TIME_TO_SEND_SEC = 20;
/** The fee of the first payment, in nanotons. It also deploys the wallet's contract. */
const FIRST_FEE = 30_000_000n;
/** Shards of the chain may be behind by this much. */
const LAG_SEC = 15;

/**
 * The exit codes of the wallet's contract. It answers 33 if the seqno was already used, maybe by this very
 * message, and 36 if the message has expired.
 */
const REFUSALS: Readonly<Record<string, Answer['kind']>> = { 33: 'used', 36: 'outdated' };

/** Stored with the bytes: the hash that finds the message, from when on to search for it, and its expiry. */
type Note = { readonly bodyHash: string; readonly since: number; readonly until: number };

/** The nonce is the wallet's own seqno. The id is the message's id, because its transaction comes later. */
export const tonFamily = createAccountPayments({
  family: 'ton',
  placeholder: en('TON address (EQ.../UQ...)'),
  isAddress: isValidTonAddress,
  warnOfUnknown: warnOfMemo,
  mostFee: FIRST_FEE,
  read: readSender,
  findCautions: async ({ to }) => cautionMemo(await needsTonComment(to)),
  nextNonce: ({ seqno }) => seqno,
  isOneByOne: true,
  isFresh: (signed, { timeSec }) => readNote(signed).until - timeSec > TIME_TO_SEND_SEC,

  async sign({ draft, amount, state, nonce, publicKey, path, walletCore, sessionToken }) {
    const { accountHash: from } = tonFriendlyDecode(draft.fromAddress);
    const until = state.timeSec + VALID_SEC;
    const message = buildTonSigningMessage({
      ...{ from, to: tonFriendlyDecode(draft.to).accountHash, valueNano: amount },
      ...{ bounce: state.bounce, seqno: nonce, timeoutSec: until },
    });
    const hash = b64encode(hashCell(message));
    const signature = await walletCore.signEd25519AtPath(sessionToken, path, hash);
    const body = buildTonBody(message, hexToBytes(normHex(signature)));
    const newOwner = state.isNew ? hexToBytes(publicKey) : undefined;
    const note: Note = { bodyHash: b64encode(hashCell(body)), since: state.timeSec, until };
    return {
      txid: bytesToHex(tonMessageHash(from, body)),
      raw: bytesToHex(serializeBoc(buildTonExternal(from, body, newOwner))),
      own: JSON.stringify(note),
    };
  },

  send: ({ raw }) => sendTonBoc(b64encode(hexToBytes(raw))),
  judge: ({ code }) => REFUSALS[code] ?? 'unanswered',
  find: async (signed, from) => (await search(signed, from)).fate,

  async isOver(signed, from = '') {
    const { state, timeSec, newestAt } = await getTonAccount(from, 'shown');
    const wallet = state === 'active' ? await getTonWallet(from) : { seqno: 0n, newestAt };
    const isUsed = wallet.seqno > BigInt(signed.slots[0] ?? 0);
    const isExpired = timeSec > readNote(signed).until + LAG_SEC;
    if (!isUsed && !isExpired) return false;
    // Each answer may come from another machine, and any of them may be behind. A missing transaction may be
    // this very payment.
    const { fate, newestAt: listedAt } = await search(signed, from);
    if (!fate && listedAt < larger(newestAt, wallet.newestAt)) {
      throw new LedgerError('', 'the list is out of date');
    }
    return isUsed || 'expired';
  },

  spell: (txid) => b64encode(hexToBytes(txid)),
  getActivity: (address) => getTonActivity(address),
});

async function readSender(address: string, _: unknown, to?: string) {
  const { state, balance, timeSec } = await getTonAccount(address, 'shown');
  const isNew = state === 'uninit';
  const [seqno, bounce] = await Promise.all([
    isNew ? 0n : getTonSeqno(address),
    to !== undefined && canBounce(to),
  ]);
  const feeBase = isNew ? FIRST_FEE : 10_000_000n;
  const feeNote = isNew ? t('~0.03 TON (first send also deploys your wallet)') : '~0.01 TON';
  const maxBase = notNegative(balance - feeBase);
  return { feeBase, feeNote, maxBase, seqno, isNew, bounce, timeSec };
}

/**
 * Whether the payment may bounce. From an address without a contract the money would come back, less the
 * fees.
 */
const canBounce = async (to: string): Promise<boolean> =>
  tonFriendlyDecode(to).bounceable && (await getTonAccount(to.trim(), 'shown')).state === 'active';

function search(signed: Signed, from = '') {
  const { bodyHash, since } = readNote(signed);
  return findTonMessage(from, bodyHash, since - LAG_SEC);
}

const readNote = ({ own }: Signed): Note => parseJson(own ?? null) as Note;
