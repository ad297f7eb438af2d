import { hexToBytes } from '../../core/bytes.ts';
import { firstGood } from '../../core/first-good.ts';
import { type FetchOptions, fetchJson, inOrder } from '../../core/http.ts';
import { fieldsOf, isRecord } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { isRefusedByHost, notLimited, notNegative, readBase, readList } from '../answers.ts';
import { askForFee } from '../ask-for-fee.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import { comeInTime } from '../come-in-time.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { LedgerError } from '../ledger-error.ts';
import { HostTrouble } from '../offer.ts';
import { trxAddressToHex } from './address.ts';
import { addressWord, transferParameter } from './codec.ts';

/** An unsigned transaction that a node has built. */
export type TronBuiltTx = {
  readonly txID: string;
  readonly rawDataHex: string;
  /** The same transaction as a JSON object. It is sent back with the signature. */
  readonly raw: unknown;
};

type TrxAccount = {
  readonly balance: bigint;
  /** False until the account has received its first payment. */
  readonly isOpen: boolean;
};

/** The free resources of an account. When they are used up, the fee is paid in TRX. */
type TrxResources = { readonly bandwidth: bigint; readonly energy: bigint };

const LOOK_LIMIT_MS = 5000;

export const TRON_NODES: ChainHosts = {
  hosts: settings.tronApi,
  async readNewest(host) {
    // Without the transactions, because a block has hundreds of them.
    const block = await ask('/wallet/getblock', { detail: false }, { hosts: [host] });
    return Number(readBase(fieldsOf(fieldsOf(block.block_header).raw_data).number));
  },
  usualGap: 20,
};

export async function getTrxAccount(address: string): Promise<TrxAccount> {
  const request = { address, owner_address: address };
  const answer = await ask('/wallet/getaccount', request, { isAnswer: isAccount });
  const { balance = 0, address: owner } = accountIn(answer);
  return { balance: readBase(balance), isOpen: owner !== undefined };
}

/** Some hosts return a list with one account. */
function accountIn(answer: unknown): Readonly<Record<string, unknown>> {
  const { data } = fieldsOf(answer);
  return fieldsOf(Array.isArray(data) ? data[0] : answer);
}

/**
 * For an unopened account the answer is exactly "{}". Any other answer without an account is an error, not
 * an empty account.
 */
const isAccount = (answer: unknown): boolean =>
  accountIn(answer).address !== undefined || (isRecord(answer) && Object.keys(answer).length === 0);

/** The balance in the token's base units. */
export async function trc20BalanceOf(owner: string, contract: string): Promise<bigint> {
  const { constant_result } = await simulate({
    owner_address: owner,
    contract_address: contract,
    function_selector: 'balanceOf(address)',
    parameter: addressWord(owner),
  });
  const [word] = readList(constant_result);
  if (typeof word !== 'string' || !/^[0-9a-f]{64}$/i.test(word)) throw new Error('no balance');
  return BigInt(`0x${word}`);
}

export async function getTronBalance(address: string, { contract }: SendAsset): Promise<bigint> {
  return contract ? trc20BalanceOf(address, contract) : (await getTrxAccount(address)).balance;
}

/** If the resources are unknown, zero is returned, so that the fee estimate is the highest possible one. */
export async function getTrxResources(address: string): Promise<TrxResources> {
  try {
    const request = { address, owner_address: address };
    const answer = await ask('/wallet/getaccountresource', request);
    const left = (limit: string, used: string) =>
      notNegative(readBase(answer[limit] ?? 0) - readBase(answer[used] ?? 0));
    return {
      bandwidth: left('freeNetLimit', 'freeNetUsed'),
      energy: left('EnergyLimit', 'EnergyUsed'),
    };
  } catch {
    return { bandwidth: 0n, energy: 0n };
  }
}

/** The price in sun per unit of energy. */
export async function getTrxEnergyPrice(): Promise<bigint> {
  try {
    return await askForFee(settings.tronApi, async (host) => {
      const { prices } = fieldsOf(await read({ hosts: [host], path: '/wallet/getenergyprices' }));
      // The answer is a history with the start time of each price, such as "0:100,1726747200000:210". The
      // last one is current.
      return readBase(String(prices).split(':').at(-1));
    });
  } catch {
    return 420n;
  }
}

/** The energy that a token transfer needs. */
export async function getTrc20TransferEnergy(
  owner: string,
  contract: string,
  to: string,
): Promise<bigint> {
  const { energy_used } = await simulate(transferCall(owner, contract, to, 1n));
  return readBase(energy_used);
}

export async function createTrxTransfer(
  owner: string,
  to: string,
  amountSun: bigint,
): Promise<TronBuiltTx> {
  const request = { owner_address: owner, to_address: to, amount: Number(amountSun) };
  const answer = await ask('/wallet/createtransaction', request, { isAnswer: isBuilt });
  return readBuilt(answer, wordsOf(answer.Error ?? 'createtransaction returned no tx'));
}

export async function createTrc20Transfer(
  owner: string,
  contract: string,
  to: string,
  amount: bigint,
  feeLimitSun: bigint,
): Promise<TronBuiltTx> {
  const call = transferCall(owner, contract, to, amount);
  const request = { ...call, fee_limit: Number(feeLimitSun), call_value: 0 };
  const answer = await ask('/wallet/triggersmartcontract', request, { isAnswer: isBuilt });
  const { message = 'no transaction' } = fieldsOf(answer.result);
  return readBuilt(answer.transaction, `TRC-20 build failed: ${wordsOf(message)}`);
}

/**
 * The state of a transaction; null if no node knows it. All nodes are asked. Tron has no nonces, so if a
 * single node had lost the transaction, the user would pay twice.
 */
export async function findTrxTransaction(
  id: string,
): Promise<'waiting' | 'landed' | 'failed' | null> {
  const looks = settings.tronApi.map((host) => findInBlock(id, host));
  const fates = await comeInTime(looks, LOOK_LIMIT_MS);
  const fate = fates.find((one) => one === 'landed') ?? fates.find((one) => one);
  if (fate) return fate;
  // Some nodes don't support requests for pending transactions.
  const waiting = await ask('/wallet/gettransactionfrompending', { value: id }).catch(() =>
    fieldsOf(null),
  );
  return waiting.txID === undefined ? null : 'waiting';
}

async function findInBlock(id: string, host: string): Promise<'landed' | 'failed' | null> {
  const info = await ask('/wallet/gettransactioninfobyid', { value: id }, { hosts: [host] });
  if (Object.keys(info).length === 0) return null;
  // The answer may come from a gateway. It must not count as a lost or successful payment.
  if (info.id !== id) throw new Error('no word of the transaction');
  return info.result === 'FAILED' ? 'failed' : 'landed';
}

/** Nodes may find a transaction this long after they have shown its block. */
const FINDS_LATE_MS = 120_000;

/**
 * True if the transaction has expired without being mined. A single node must have both, a final block well
 * after the expiry and no such transaction, because other nodes may be behind.
 */
export const isTrxTransactionOver = (id: string, expirationMs: number): Promise<boolean> =>
  firstGood(
    inOrder(settings.tronApi).map((host) => async () => {
      const timeOf = (block: unknown) =>
        Number(fieldsOf(fieldsOf(fieldsOf(block).block_header).raw_data).timestamp);
      const isBlock = (answer: unknown) => timeOf(answer) > 0;
      const options = { hosts: [host], isAnswer: isBlock };
      // The newest final block.
      const time = timeOf(await ask('/walletsolidity/getnowblock', {}, options));
      if (time < expirationMs + FINDS_LATE_MS) return false;
      return (await findInBlock(id, host)) === null;
    }),
  );

/**
 * Codes of a node that takes no transactions now, so the next node is asked. The last one may have passed the
 * transaction on.
 */
const HOST_TROUBLES: Readonly<Record<string, HostTrouble['kind']>> = {
  SERVER_BUSY: 'turned away',
  BLOCK_UNSOLIDIFIED: 'turned away',
  NO_CONNECTION: 'turned away',
  NOT_ENOUGH_EFFECTIVE_CONNECTION: 'broken',
};

/** Broadcasts a transaction. A refusal has the node's error code. */
export async function broadcastTrx(
  raw: unknown,
  signatureHex: string,
  hosts = settings.tronApi,
): Promise<void> {
  const answer = await fetchJson({
    hosts,
    ...post('/wallet/broadcasttransaction', { raw_data: raw, signature: [signatureHex] }),
  });
  const { result, code = 'unknown', message } = fieldsOf(notLimited(answer));
  if (result === true) return;
  const trouble = HOST_TROUBLES[String(code)];
  if (trouble) throw new HostTrouble(trouble, String(code));
  const words = message === undefined ? '' : ` (${wordsOf(message)})`;
  throw new LedgerError(String(code), `Tron broadcast failed: ${code}${words}`);
}

/** Payments of TRX from and to the account, the newest first. */
export const getTrxActivity = (address: string, limit = 25): Promise<readonly CoinActivityRow[]> =>
  firstGood([() => askExplorer(address, limit), () => askForTransfers(address, limit)]);

async function askExplorer(address: string, limit: number): Promise<readonly CoinActivityRow[]> {
  const query = `sort=-timestamp&count=true&limit=${limit}&start=0`;
  const answer = await read({
    hosts: [settings.tronHistoryApi],
    path: `/api/transaction?${query}&address=${encodeURIComponent(address)}`,
  });
  return readList(fieldsOf(answer).data).flatMap((entry) => {
    const { hash, timestamp, contractData } = fieldsOf(entry);
    const { amount, asset_name, owner_address } = fieldsOf(contractData);
    // Contract calls have no amount, and transfers of older tokens (TRC-10) have an asset name.
    if (amount === undefined || asset_name !== undefined) return [];
    const direction = owner_address === address ? 'out' : 'in';
    return describe(hash, timestamp, amount, direction);
  });
}

/** Payments of TRX from a node with a history, because the explorer may require a key. */
async function askForTransfers(
  address: string,
  limit: number,
): Promise<readonly CoinActivityRow[]> {
  const path = `/v1/accounts/${encodeURIComponent(address)}/transactions?limit=${limit}`;
  const owner = `41${trxAddressToHex(address)}`;
  return readList(fieldsOf(await read({ path })).data).flatMap((entry) => {
    const { txID, block_timestamp, raw_data } = fieldsOf(entry);
    const { type, parameter } = fieldsOf(readList(fieldsOf(raw_data).contract ?? [])[0]);
    if (type !== 'TransferContract') return [];
    const { amount, owner_address } = fieldsOf(fieldsOf(parameter).value);
    return describe(txID, block_timestamp, amount, owner_address === owner ? 'out' : 'in');
  });
}

/** Transfers of a token from and to the account, the newest first. */
export async function getTrc20Activity(
  address: string,
  contract: string,
  limit = 25,
): Promise<readonly CoinActivityRow[]> {
  const query = `limit=${limit}&contract_address=${encodeURIComponent(contract)}`;
  const answer = await read({
    path: `/v1/accounts/${encodeURIComponent(address)}/transactions/trc20?${query}`,
  });
  return readList(fieldsOf(answer).data).map((entry) => {
    const { transaction_id, block_timestamp, value, from } = fieldsOf(entry);
    return describe(transaction_id, block_timestamp, value, from === address ? 'out' : 'in');
  });
}

function describe(
  txid: unknown,
  timeMs: unknown,
  amount: unknown,
  direction: 'in' | 'out',
): CoinActivityRow {
  return {
    txid: String(txid),
    amount: readBase(amount),
    direction,
    ...(typeof timeMs === 'number' && { timeSec: Math.floor(timeMs / 1000) }),
  };
}

const transferCall = (owner: string, contract: string, to: string, amount: bigint) => ({
  owner_address: owner,
  contract_address: contract,
  function_selector: 'transfer(address,uint256)',
  parameter: transferParameter(to, amount),
});

/** Runs a contract call without a transaction, to get its result and energy. */
const simulate = (call: Readonly<Record<string, unknown>>) =>
  ask('/wallet/triggerconstantcontract', call, {
    isAnswer: (answer) => Array.isArray(fieldsOf(answer).constant_result),
  });

function readBuilt(transaction: unknown, trouble: string): TronBuiltTx {
  const { txID, raw_data_hex: rawDataHex, raw_data: raw } = fieldsOf(transaction);
  if (typeof txID === 'string' && typeof rawDataHex === 'string') return { txID, rawDataHex, raw };
  throw new LedgerError('', trouble);
}

/** Reads a node's message. Some nodes encode it in hex, and it may begin with the name of a Java class. */
function wordsOf(message: unknown): string {
  const text = String(message);
  const isHex = /^([0-9a-f]{2})+$/.test(text);
  const words = isHex ? new TextDecoder().decode(hexToBytes(text)) : text;
  return words.replace(/^class \S+ : /, '');
}

const ask = async (
  path: string,
  body: Readonly<Record<string, unknown>>,
  options: Partial<FetchOptions> = {},
): Promise<Readonly<Record<string, unknown>>> =>
  fieldsOf(await read({ ...post(path, body), ...options }));

const read = (request: Omit<FetchOptions, 'hosts'> & Partial<FetchOptions>): Promise<unknown> =>
  fetchJson({ hosts: settings.tronApi, retries: 1, isAnswer: isUsable, ...request });

/** With `visible`, nodes use the addresses that users know, not hex. */
const post = (path: string, body: Readonly<Record<string, unknown>>) => ({
  path,
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify({ ...body, visible: true }),
});

/** For a new transaction, an answer with `Error` is valid, too: it tells why the payment is impossible. */
const isBuilt = (answer: unknown): boolean => isRecord(answer) && !isRefusedByHost(answer);

/** Nodes and gateways report their own errors with status 200. */
const isUsable = (answer: unknown): boolean =>
  isRecord(answer) && answer.Error === undefined && !isRefusedByHost(answer);
