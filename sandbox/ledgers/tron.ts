/*
 * Plays a TRON node and its history services on an in-memory ledger, for TRX and for tokens. A
 * payment takes two requests: the node builds an unsigned transaction with `write`, and the client
 * returns it signed to `broadcast`, which encodes it again, checks it, works out the fees and
 * gives it to the ledger. Token balances live in the same ledger as TRX, under account names made
 * by `holding`. The history lists and status calls then read the resulting payments. Bandwidth
 * points and seen ids are kept beside the ledger and must be updated in step with it.
 */
import { sha256 } from '@noble/hashes/sha2.js';
import { createBase58check } from '@scure/base';
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Ledger } from './ledger.ts';

const TRX = 1_000_000n;
/**
 * How far the solid block's time lies behind the newest, at one second per block: 19,000 ms.
 */
const BLOCKS_TO_SOLID = 19;
const LIFETIME_MS = 60_000;
const POINT_PRICE = 1000n;
const SIGNATURE_POINTS = 134;
/**
 * Replaces the bandwidth fee when the recipient's account isn't open yet; the two aren't added up.
 */
const NEW_ACCOUNT_FEE = 1_100_000n;
const ENERGY_PRICE = 100n;
/**
 * Four bytes of selector, 12 zero bytes, 20 bytes of address and 32 bytes of amount, 136
 * hexadecimal digits in all. Capital letters or extra digits don't match.
 */
const TOKEN_TRANSFER = /^a9059cbb0{24}([0-9a-f]{40})([0-9a-f]{64})$/;

type Fields = Readonly<Record<string, unknown>>;
type Call = (ledger: Tron, request: Fields, exchange: Exchange) => unknown;

/** The content of a transaction, without its signature. */
export type TronRecord = {
  readonly contract: readonly [{ readonly type: string; readonly parameter: { value: Fields } }];
  readonly ref_block_bytes: string;
  readonly ref_block_hash: string;
  readonly expiration: number;
  readonly timestamp: number;
  /**
   * The most that the energy of a contract call may burn. Where it is missing, `broadcast` counts
   * it as 0.
   */
  readonly fee_limit?: number;
  readonly data?: string;
};

class Tron extends Ledger {
  /** The bandwidth that an account has for free, one point per byte. Each further byte costs TRX. */
  freePoints = 600;
  /**
   * Grows only by transactions that fit into the free points. A transaction that was paid for in
   * TRX leaves it unchanged.
   */
  readonly usedPoints = new Map<string, number>();
  /** Tests can replace this, so that nodes build another transaction than they were asked for. */
  write = (record: TronRecord): TronRecord => record;
  /** Every transaction that the nodes were given, also the refused ones. */
  readonly seen = new Set<string>();
}

/** The account in which the ledger keeps an address's balance of a token. */
export const holding = (contract: string, address: string): string => `${contract}/${address}`;

/**
 * Accepts payments that the chain's own library encodes to the same bytes, and that the sender has signed.
 */
export function createTron(settings: Settings) {
  const ledger = new Tron({
    playAmount: 900n * TRX,
    firstHeight: 70_000_000,
    library: () => import('tronweb/utils'),
  });
  for (const url of settings.tronApi) {
    ledger.open(url, (path, exchange, seen) => {
      // This path contains an address, so it can't be a key in CALLS and has to be matched first.
      const [, owner] = /^\/v1\/accounts\/(\w+)\/transactions\/trc20$/.exec(path) ?? [];
      if (owner) return { success: true, data: listTokenTransfers(seen, owner, exchange) };
      const call = CALLS[path];
      if (!call) throw new Refusal(404, { Error: 'Not Found' });
      // An empty body is read as an empty object, since some calls need no fields.
      return call(seen, JSON.parse(exchange.body || '{}'), exchange);
    });
  }
  ledger.open(settings.tronHistoryApi, (_, exchange) => ({
    data: listTransfers(ledger, exchange),
  }));
  return ledger;
}

const CALLS: Readonly<Record<string, Call>> = {
  '/wallet/getaccount'(ledger, { address }) {
    const { isOpen, balance } = ledger.account(String(address));
    return isOpen ? { address, balance: Number(balance) } : {};
  },

  '/wallet/getaccountresource': ({ freePoints, usedPoints }, { address }) => ({
    freeNetLimit: freePoints,
    freeNetUsed: usedPoints.get(String(address)) ?? 0,
  }),

  '/wallet/getenergyprices': () => ({
    prices: `0:100,1634961600000:420,1756454400000:${ENERGY_PRICE}`,
  }),

  '/wallet/triggerconstantcontract'(ledger, request) {
    const { contract_address, function_selector, parameter } = request;
    // The first argument fills 64 digits: 24 of padding, then the 40 of the address.
    const address = addressOf(String(parameter).slice(24, 64));
    const { balance } = ledger.account(holding(String(contract_address), address));
    // Any function other than `balanceOf` is answered with an energy estimate. The address is then
    // taken as the recipient, whose token balance decides the amount.
    return function_selector === 'balanceOf(address)'
      ? { constant_result: [balance.toString(16).padStart(64, '0')], energy_used: 541 }
      : { constant_result: [''], energy_used: Number(energyFor(balance)) };
  },

  '/wallet/createtransaction'(ledger, { owner_address, to_address, amount }) {
    const value = { owner_address, to_address, amount };
    // The bandwidth fee is left at 0 here, because the transaction's size isn't known before it is
    // built. `broadcast` checks again with the fee.
    const trouble = findTrouble(ledger, value);
    if (!trouble) return write(ledger, 'TransferContract', value);
    return { Error: `class org.tron.core.exception.ContractValidateException : ${trouble}` };
  },

  async '/wallet/triggersmartcontract'(ledger, request) {
    const { owner_address, contract_address, function_selector, parameter, fee_limit } = request;
    const { sha3 } = await import('tronweb/utils');
    // The selector is the first 4 bytes of the signature's hash, thus 8 digits. With two arguments
    // of 64 digits each, this makes the 136 that TOKEN_TRANSFER expects.
    const data = sha3(String(function_selector), false).slice(0, 8) + parameter;
    const value = { owner_address, contract_address, data };
    const limit = { fee_limit: Number(fee_limit) };
    const transaction = await write(ledger, 'TriggerSmartContract', value, limit);
    return { result: { result: true }, transaction };
  },

  '/wallet/broadcasttransaction': broadcast,

  '/wallet/gettransactioninfobyid'(ledger, { value: id }, exchange) {
    const payment = ledger.found(exchange).find((one) => one.id === id);
    // A payment that is waiting, dropped or unknown gives the same empty answer. Only
    // `gettransactionfrompending` tells a waiting one apart.
    if (payment?.state !== 'landed' && payment?.state !== 'failed') return {};
    return {
      id,
      blockNumber: payment.height,
      ...(payment.state === 'failed' && { result: 'FAILED' }),
    };
  },

  '/wallet/gettransactionfrompending'(ledger, { value: id }) {
    return ledger.payment(String(id))?.state === 'waiting' ? { txID: id } : {};
  },

  '/wallet/getblock': ({ height, nowMs }) => ({
    block_header: { raw_data: { number: height, timestamp: nowMs } },
  }),

  '/walletsolidity/getnowblock': ({ nowMs }) => ({
    block_header: { raw_data: { timestamp: nowMs - BLOCKS_TO_SOLID * 1000 } },
  }),
};

async function write(ledger: Tron, type: string, value: Fields, limit = {}) {
  const { txJsonToPb, txPbToRawDataHex, txPbToTxID } = await import('tronweb/utils');
  // Height 70,000,000 becomes '00000000042c1d80', whose last four digits, '1d80', go into
  // `ref_block_bytes`.
  const block = ledger.height.toString(16).padStart(16, '0');
  const parameter = { value, type_url: `type.googleapis.com/protocol.${type}` };
  // The replaceable hook runs before the encoding, so the id and the hex below belong to the
  // record that is really returned, even if a test changed it.
  const raw_data = ledger.write({
    contract: [{ type, parameter }],
    ref_block_bytes: block.slice(-4),
    ref_block_hash: block,
    expiration: ledger.nowMs + LIFETIME_MS,
    timestamp: ledger.nowMs,
    ...limit,
  });
  const message = txJsonToPb({ raw_data, visible: true });
  const txID = txPbToTxID(message).replace('0x', '');
  return { txID, raw_data, raw_data_hex: txPbToRawDataHex(message).toLowerCase(), visible: true };
}

async function broadcast(ledger: Tron, request: Fields, exchange: Exchange) {
  const { ecRecover, toHex, txJsonToPb, txPbToRawDataHex, txPbToTxID } = await import(
    'tronweb/utils'
  );
  const record = request.raw_data as TronRecord;
  const [signature = ''] = request.signature as readonly string[];
  const [{ type, parameter }] = record.contract;
  const { value } = parameter;
  const from = String(value.owner_address);
  const message = txJsonToPb({ raw_data: record, visible: true });
  // Calculated from the record itself; an id sent along isn't read. The signature is thus checked
  // against the very content that is carried out.
  const id = txPbToTxID(message).replace('0x', '');
  const refuse = (code: string, reason: string) => ({
    ...{ code, txid: id },
    message: Buffer.from(reason).toString('hex'),
  });

  if (ledger.seen.has(id)) return refuse('DUP_TRANSACTION_ERROR', 'Dup transaction.');
  if (ecRecover(id, signature).toLowerCase() !== toHex(from).toLowerCase()) {
    return refuse('SIGERROR', 'Validate signature error');
  }
  // Comes after the signature check, so that a badly signed copy can't block the right one. From
  // here on, a refusal leaves the id in the set, and sending the same transaction again gives the
  // duplicate error.
  ledger.seen.add(id);
  const lifeMs = record.expiration - ledger.nowMs;
  if (lifeMs <= 0) return refuse('TRANSACTION_EXPIRATION_ERROR', 'Transaction expired');

  // Two hexadecimal digits make one byte. A record of 211 bytes takes 211 + 134 = 345 points.
  const points = txPbToRawDataHex(message).length / 2 + SIGNATURE_POINTS;
  const used = (ledger.usedPoints.get(from) ?? 0) + points;
  // A transaction is either free or paid in full. With 600 free points, a second one of 345 would
  // reach 690, so all 345 are charged: 345,000 units, or 0.345 TRX.
  const pointFee = used > ledger.freePoints ? BigInt(points) * POINT_PRICE : 0n;
  const { balance } = ledger.pending(from);
  if (balance < pointFee) return refuse('BANDWITH_ERROR', 'Account resource insufficient');

  const terms = { id, last: ledger.height + Math.floor(lifeMs / 1000) };
  if (type === 'TriggerSmartContract') {
    const { energyFee, ...transfer } = readTokenTransfer(ledger, value);
    const most = [energyFee, balance - pointFee, BigInt(record.fee_limit ?? 0)];
    // The smallest of the three is burnt: the energy needed, what the sender has left, and the fee
    // limit. A new holder needs 130,285 × 100 = 13,028,500. With a limit of 10,000,000, just that
    // much is burnt, and the transfer is in vain.
    const burnt = most.reduce((least, fee) => (fee < least ? fee : least));
    const isVain = burnt < energyFee || ledger.pending(transfer.from).balance < transfer.amount;
    // The fee is 0 because `from` is a token account here, and fees are paid in TRX. The next line
    // takes them from the sender's own account.
    ledger.take({ ...terms, ...transfer, fee: 0n, isVain }, exchange);
    ledger.setBalance(from, balance - pointFee - burnt);
  } else {
    const trouble = findTrouble(ledger, value, pointFee);
    if (trouble) return refuse('CONTRACT_VALIDATE_ERROR', trouble);
    const to = String(value.to_address);
    // Must follow the same rule as in `findTrouble`, or the balance would be checked against
    // another fee than the one charged.
    const fee = ledger.pending(to).isOpen ? pointFee : NEW_ACCOUNT_FEE;
    ledger.take({ ...terms, from, to, amount: BigInt(Number(value.amount)), fee }, exchange);
  }
  if (pointFee === 0n) ledger.usedPoints.set(from, used);
  // A node that didn't take the payment has also forgotten that it saw the payment.
  if (!ledger.payment(id)) ledger.seen.delete(id);
  return { result: true, txid: id };
}

/** Why every node would refuse a payment in TRX. */
function findTrouble(
  ledger: Tron,
  { owner_address, to_address, amount }: Fields,
  pointFee = 0n,
): string | null {
  if (owner_address === to_address) return 'Cannot transfer TRX to yourself.';
  const fee = ledger.pending(String(to_address)).isOpen ? pointFee : NEW_ACCOUNT_FEE;
  // Sending 1 TRX to an address that isn't open takes a balance of 2.1 TRX.
  const isCovered = ledger.pending(String(owner_address)).balance >= BigInt(Number(amount)) + fee;
  return isCovered ? null : 'Validate TransferContract error, balance is not sufficient.';
}

/**
 * Turns the call's data into a payment between two token accounts. Both names carry the contract,
 * so balances of different tokens can't mix. Data of any other shape ends the request.
 */
function readTokenTransfer(ledger: Tron, { owner_address, contract_address, data }: Fields) {
  const [, account, amount] = TOKEN_TRANSFER.exec(String(data)) ?? [];
  if (!account) throw new Refusal(500, { Error: 'not a transfer' });
  const [from, to] = [String(owner_address), addressOf(account)].map((address) =>
    holding(String(contract_address), address),
  ) as [string, string];
  const energyFee = energyFor(ledger.account(to).balance) * ENERGY_PRICE;
  return { from, to, amount: BigInt(`0x${amount}`), energyFee };
}

/** The energy of a token transfer. It costs more if the recipient has none of the token yet. */
const energyFor = (balance: bigint): bigint => (balance > 0n ? 64_285n : 130_285n);

/**
 * Puts the byte 41 before the 20 bytes of the account, then adds the checksum and encodes in
 * base58, which gives TRON's usual spelling.
 */
const addressOf = (account: string): string =>
  createBase58check(sha256).encode(Buffer.from(`41${account}`, 'hex'));

/**
 * Token transfers don't show up here, because their accounts are named with a contract and a
 * slash, which a bare address doesn't equal.
 */
function listTransfers(ledger: Tron, exchange: Exchange) {
  const address = exchange.url.searchParams.get('address') ?? '';
  return landed(ledger, address, exchange).map(({ id, atSec, from, to, amount }) => ({
    hash: id,
    timestamp: atSec * 1000,
    contractData: { owner_address: from, to_address: to, amount: Number(amount) },
  }));
}

function listTokenTransfers(ledger: Tron, owner: string, exchange: Exchange) {
  const contract = exchange.url.searchParams.get('contract_address') ?? '';
  return landed(ledger, holding(contract, owner), exchange).map((payment) => ({
    transaction_id: payment.id,
    block_timestamp: payment.atSec * 1000,
    from: payment.from.slice(contract.length + 1),
    to: payment.to.slice(contract.length + 1),
    value: String(payment.amount),
  }));
}

/**
 * Reverses before it cuts, so that the limit keeps the newest payments. Without a limit the list
 * is empty, because Number(null) is 0.
 */
const landed = (ledger: Tron, account: string, exchange: Exchange) =>
  ledger
    .found(exchange)
    .filter(({ from, to, state }) => state === 'landed' && [from, to].includes(account))
    .toReversed()
    .slice(0, Number(exchange.url.searchParams.get('limit')));
