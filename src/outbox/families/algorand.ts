import { base32nopad } from '@scure/base';
import { decodeAlgoAddress, isValidAlgoAddress } from '../../chains/algorand/address.ts';
import {
  ALGO_MIN_BALANCE,
  ALGORAND_NODES,
  findAlgoTransaction,
  getAlgoAccount,
  getAlgoActivity,
  getAlgoNetwork,
  getIndexedRound,
  submitAlgoTransaction,
} from '../../chains/algorand/client.ts';
import { algoSignableBytes, serializeSignedAlgoTxn } from '../../chains/algorand/codec.ts';
import { notNegative } from '../../chains/answers.ts';
import { larger, smaller } from '../../core/bigint.ts';
import { b64encode, bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { sha512_256Hex } from '../../core/digest/sha512.ts';
import { en } from '../../core/text.ts';
import { checkFirstPayment, createAccountPayments } from './account-payments.ts';

/** The usual fee, in microAlgos. Nodes ask for more while the network is busy. */
const USUAL_FEE = 1000n;
/** No payment costs more, whatever a node says. */
const HIGHEST_FEE = 10_000n;
const ROUNDS_TO_LAND = 1000;
/** The indexer may list a transaction this many rounds after it has counted the round: some minutes. */
const ROUNDS_TO_LIST = 120;

/** Algorand has no nonces: the same bytes are sent until their last valid round, which is stored in `own`. */
export const algorandFamily = createAccountPayments({
  family: 'algorand',
  nodes: ALGORAND_NODES,
  placeholder: en('Algorand address (58 chars)'),
  isAddress: isValidAlgoAddress,
  mostFee: HIGHEST_FEE,

  async read(address) {
    const [account, network] = await Promise.all([getAlgoAccount(address), getAlgoNetwork()]);
    const feeBase = smaller(larger(network.minFee, USUAL_FEE), HIGHEST_FEE);
    const maxBase = notNegative(account.amount - account.minBalance - feeBase);
    return { feeBase, maxBase, round: network.round };
  },

  async checkRecipient(draft) {
    const { amount } = await getAlgoAccount(draft.to);
    if (amount === 0n) checkFirstPayment(draft, ALGO_MIN_BALANCE);
  },

  async sign({ draft, amount, state, path, walletCore, sessionToken }) {
    const { round, feeBase } = state;
    const payment = {
      from: keyOf(draft.fromAddress),
      to: keyOf(draft.to),
      amountMicroAlgos: amount,
      feeMicroAlgos: feeBase,
      firstValid: round,
      lastValid: round + ROUNDS_TO_LAND,
    };
    const message = algoSignableBytes(payment);
    const signature = await walletCore.signEd25519AtPath(sessionToken, path, b64encode(message));
    const signed = serializeSignedAlgoTxn(payment, hexToBytes(normHex(signature)));
    return {
      txid: sha512_256Hex(message),
      raw: bytesToHex(signed),
      own: String(payment.lastValid),
    };
  },

  send: ({ raw }, hosts) => submitAlgoTransaction(hexToBytes(raw), hosts),

  judge({ message }) {
    if (message.includes('already in ledger')) return 'taken';
    // The transaction may have landed before it expired.
    if (message.includes('txn dead')) return 'used';
    // After other errors some node may have the transaction.
    return /overspend|below (min|threshold)|reached capacity/.test(message)
      ? 'refused'
      : 'unanswered';
  },

  find: ({ txid }) => findAlgoTransaction(spell(txid)),
  // The transaction may have landed so long ago that only the indexer knows it.
  isOver: async ({ own }) => (await getIndexedRound()) > Number(own) + ROUNDS_TO_LIST && 'expired',
  spell,
  getActivity: (address) => getAlgoActivity(address),
});

function keyOf(address: string): Uint8Array {
  const key = decodeAlgoAddress(address);
  if (!key) throw new Error('invalid algorand address');
  return key;
}

function spell(txid: string): string {
  return base32nopad.encode(hexToBytes(txid));
}
