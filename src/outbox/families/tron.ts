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
import type { CoinQuote } from './account-coin.ts';
import { createAccountFamily } from './account-family.ts';
import { readTokenSender } from './tron-usdt.ts';

/** What a transfer uses of the points that an account has for nothing, and what it costs without, in sun. */
const TRANSFER_POINTS = 300n;
const TRANSFER_FEE = 300_000n;
/** The network opens the recipient's account, and takes no points for that. */
const NEW_ACCOUNT_FEE = 1_100_000n;
/** The most that a token's transfer may burn. */
const TOKEN_FEE_LIMIT = 100_000_000n;
const SIGNATURE_DIGITS = 130;

/**
 * TRX, and tokens such as USDT. Nothing is numbered: the same bytes go out until their time is over. The
 * note is the record of the node that wrote the transaction: it goes back with the signature.
 */
export const tronFamily = createAccountFamily({
  family: 'tron',
  nodes: TRON_NODES,
  placeholder: en('Tron address (T...)'),
  isAddress: isValidTrxAddress,
  mostFee: NEW_ACCOUNT_FEE,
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

/** The node was given it before, and took or refused it; or it has landed in time, or not at all. */
const DOUBTFUL = ['DUP_TRANSACTION_ERROR', 'TRANSACTION_EXPIRATION_ERROR'];
/** No node would take it. */
const FINAL = ['SIGERROR', 'CONTRACT_VALIDATE_ERROR', 'BANDWITH_ERROR'];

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

/** Has a node write the transaction. */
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

/** Anybody may run a node. What it wrote is signed only if it does what was asked, and nothing else. */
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
