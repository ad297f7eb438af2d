import { notNegative } from '../../chains/answers.ts';
import { LedgerError } from '../../chains/ledger-error.ts';
import { isValidTrxAddress } from '../../chains/tron/address.ts';
import {
  broadcastTrx,
  createTrc20Transfer,
  createTrxTransfer,
  findTrxTransaction,
  getTrc20Activity,
  getTrxAccount,
  getTrxActivity,
  getTrxResources,
  isTrxTransactionOver,
  TRON_NODES,
  type TronBuiltTx,
} from '../../chains/tron/client.ts';
import {
  serializeTronTransaction,
  type TronAction,
  tokenTransferAction,
  transferAction,
} from '../../chains/tron/codec.ts';
import { bytesToHex, normHex } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { fieldsOf, parseJson } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { nodeRefusal, readRefusal } from '../engine/exec-result.ts';
import type { Signed } from '../engine/payment.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import type { CoinQuote } from './account-payments.ts';
import { createAccountPayments } from './account-payments.ts';
import { readTokenSender } from './tron-usdt.ts';

/** The bandwidth points that a transfer uses, and its cost in sun when no free points are left. */
const TRANSFER_POINTS = 300n;
const TRANSFER_FEE = 300_000n;
/** The charge for opening the recipient's account, in sun. Free bandwidth points don't cover it. */
const NEW_ACCOUNT_FEE = 1_100_000n;
/** The most that a token transfer may burn, in sun. */
const TOKEN_FEE_LIMIT = 100_000_000n;
const SIGNATURE_DIGITS = 130;

/**
 * TRX, and tokens such as USDT. There are no nonces: the same bytes are sent until they expire. A node
 * builds the transaction. Its record is stored in `own`, because it is sent back with the signature.
 */
export const tronFamily = createAccountPayments({
  family: 'tron',
  nodes: TRON_NODES,
  placeholder: en('Tron address (T...)'),
  isAddress: isValidTrxAddress,
  mostFee: NEW_ACCOUNT_FEE,
  refusesSelf: true,
  read: (address, { contract }, to) =>
    contract ? readTokenSender(address, contract, to) : readSender(address, to),

  async sign({ draft, amount, path, walletCore, sessionToken }) {
    const { raw, rawDataHex, txID } = await build(draft, amount);
    const { signature } = await walletCore.signTron(sessionToken, rawDataHex, path);
    return { txid: txID, raw: rawDataHex + normHex(signature), own: JSON.stringify(raw) };
  },

  send: (signed, hosts) =>
    broadcastTrx(recordOf(signed), signed.raw.slice(-SIGNATURE_DIGITS), hosts),

  judge({ code }) {
    if (DOUBTFUL.includes(code)) return 'used';
    return FINAL.includes(code) ? 'refused' : 'unanswered';
  },

  find: ({ txid }) => findTrxTransaction(txid),
  isOver: async (signed) =>
    (await isTrxTransactionOver(signed.txid, Number(recordOf(signed).expiration))) && 'expired',
  spell: (txid) => txid,
  getActivity: (address, { contract }) =>
    contract ? getTrc20Activity(address, contract) : getTrxActivity(address),
});

/** The node already had the transaction, or it has expired. Either way it may have landed. */
const DOUBTFUL = ['DUP_TRANSACTION_ERROR', 'TRANSACTION_EXPIRATION_ERROR'];
/** No node would take the transaction. */
const FINAL = ['SIGERROR', 'CONTRACT_VALIDATE_ERROR', 'BANDWITH_ERROR', 'TAPOS_ERROR'];

async function readSender(address: string, to?: string): Promise<CoinQuote> {
  const [{ balance }, { bandwidth }, recipient] = await Promise.all([
    getTrxAccount(address),
    getTrxResources(address),
    to ? getTrxAccount(to.trim()) : null,
  ]);
  const usualFee = bandwidth < TRANSFER_POINTS ? TRANSFER_FEE : 0n;
  const feeBase = recipient?.isOpen === false ? NEW_ACCOUNT_FEE : usualFee;
  return { feeBase, maxBase: notNegative(balance - feeBase) };
}

/** Asks a node to build the transaction. */
async function build(draft: OutboxDraft, amount: bigint): Promise<TronBuiltTx> {
  const { fromAddress: from, to, asset } = draft;
  const { contract } = asset;
  try {
    return contract
      ? checkBuilt(
          await createTrc20Transfer(from, contract, to, amount, TOKEN_FEE_LIMIT),
          tokenTransferAction(from, contract, to, amount),
        )
      : checkBuilt(await createTrxTransfer(from, to, amount), transferAction(from, to, amount));
  } catch (error) {
    throw error instanceof LedgerError ? nodeRefusal(error.message, 'refused') : readRefusal(error);
  }
}

/** Anybody can run a node, so a transaction is signed only if it does exactly what the app asked for. */
function checkBuilt(built: TronBuiltTx, action: TronAction): TronBuiltTx {
  const { raw, rawDataHex, txID } = built;
  const bytes = serializeTronTransaction(raw, action);
  const isAsked =
    bytesToHex(bytes) === rawDataHex &&
    bytesToHex(sha256(bytes)) === txID &&
    BigInt(Number(fieldsOf(raw).fee_limit ?? 0)) <= TOKEN_FEE_LIMIT;
  if (isAsked) return built;
  const reason = en('The network prepared another payment than yours, so nothing was signed.');
  throw new PaymentRefusal('refused', reason);
}

const recordOf = ({ own = '' }: Signed) => fieldsOf(parseJson(own));
