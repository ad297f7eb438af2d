import { hexToBytes } from '../../core/bytes.ts';
import { firstGood } from '../../core/first-good.ts';
import { type FetchOptions, fetchJson, inOrder } from '../../core/http.ts';
import { fieldsOf, isRecord } from '../../core/parse.ts';
import type { CoinActivityRow } from '../../outbox/families/account-coin.ts';
import { settings } from '../../settings.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { isRefusedByHost, notLimited, notNegative, readBase, readList } from '../answers.ts';
import { askForFee } from '../ask-for-fee.ts';
import { comeInTime } from '../come-in-time.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { LedgerError } from '../ledger-error.ts';
import { trxAddressToHex } from './address.ts';
import { addressWord, transferParameter } from './codec.ts';

/** A transaction as a node wrote it, not signed yet. */
export type TronBuiltTx = {
  readonly txID: string;
  readonly rawDataHex: string;
  /** The same once more, as the record that goes back with the signature. */
  readonly raw: unknown;
};

export type TrxAccount = {
  readonly balance: bigint;
  /** False until somebody has paid it. */
  readonly isOpen: boolean;
};

/** What a transaction uses, and what burns TRX once it is used up. */
export type TrxResources = { readonly bandwidth: bigint; readonly energy: bigint };

const LOOK_LIMIT_MS = 5000;

export const TRON_NODES: ChainHosts = {
  hosts: settings.tronApi,
  async readNewest(host) {
    // Without its transactions, of which a block has hundreds.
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

/** Some hosts give a list in its place. */
function accountIn(answer: unknown): Readonly<Record<string, unknown>> {
  const { data } = fieldsOf(answer);
  return fieldsOf(Array.isArray(data) ? data[0] : answer);
}

/** One that nobody has paid is exactly "{}": whatever else a host says would make an account look empty. */
const isAccount = (answer: unknown): boolean =>
  accountIn(answer).address !== undefined || (isRecord(answer) && Object.keys(answer).length === 0);

/** In the token's base units. */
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

/** None when nobody tells: the fee is then the highest there can be. */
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

/** In sun. */
export async function getTrxEnergyPrice(): Promise<bigint> {
  try {
    return await askForFee(settings.tronApi, async (host) => {
      const { prices } = fieldsOf(await read({ hosts: [host], path: '/wallet/getenergyprices' }));
      // All there ever were, with the time since when: "0:100,1726747200000:210".
      return readBase(String(prices).split(':').at(-1));
    });
  } catch {
    return 420n;
  }
}

/** How much energy the transfer of a token would use. */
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
 * What became of a transaction; null when the network doesn't know it. All nodes are asked: nothing is
 * numbered here, so that a payment which only one of them has lost would be made twice.
 */
export async function findTrxTransaction(
  id: string,
): Promise<'waiting' | 'landed' | 'failed' | null> {
  const looks = settings.tronApi.map((host) => findInBlock(id, host));
  const fates = await comeInTime(looks, LOOK_LIMIT_MS);
  const fate = fates.find((one) => one === 'landed') ?? fates.find((one) => one);
  if (fate) return fate;
  // Not every node tells what it has beyond its blocks.
  const waiting = await ask('/wallet/gettransactionfrompending', { value: id }).catch(() =>
    fieldsOf(null),
  );
  return waiting.txID === undefined ? null : 'waiting';
}

async function findInBlock(id: string, host: string): Promise<'landed' | 'failed' | null> {
  const info = await ask('/wallet/gettransactioninfobyid', { value: id }, { hosts: [host] });
  if (Object.keys(info).length === 0) return null;
  // Whatever a gateway says in its place would pass for a payment that is lost, or has landed.
  if (info.id !== id) throw new Error('no word of the transaction');
  return info.result === 'FAILED' ? 'failed' : 'landed';
}

/**
 * Whether a transaction that can land until this time never will. One node has to know both, the blocks of
 * that time and no such transaction: others may be behind.
 */
export const isTrxTransactionOver = (id: string, expirationMs: number): Promise<boolean> =>
  firstGood(
    inOrder(settings.tronApi).map((host) => async () => {
      const timeOf = (block: unknown) =>
        Number(fieldsOf(fieldsOf(fieldsOf(block).block_header).raw_data).timestamp);
      const isBlock = (answer: unknown) => timeOf(answer) > 0;
      const options = { hosts: [host], isAnswer: isBlock };
      // The newest block that can't change any more.
      const time = timeOf(await ask('/walletsolidity/getnowblock', {}, options));
      if (time < expirationMs) return false;
      return (await findInBlock(id, host)) === null;
    }),
  );

/** Fails with the node's code. */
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
  const words = message === undefined ? '' : ` (${wordsOf(message)})`;
  throw new LedgerError(String(code), `Tron broadcast failed: ${code}${words}`);
}

/** What moved TRX into the account or out of it, the newest first. */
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
    // Calls of contracts have no amount, and that of older tokens is none of TRX.
    if (amount === undefined || asset_name !== undefined) return [];
    const direction = owner_address === address ? 'out' : 'in';
    return describe(hash, timestamp, amount, direction);
  });
}

/** The same by a node that also keeps the past: the explorer answers some only with a key. */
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

/** What moved a token into the account or out of it, the newest first. */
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

/** What a call would give and cost. */
const simulate = (call: Readonly<Record<string, unknown>>) =>
  ask('/wallet/triggerconstantcontract', call, {
    isAnswer: (answer) => Array.isArray(fieldsOf(answer).constant_result),
  });

function readBuilt(transaction: unknown, trouble: string): TronBuiltTx {
  const { txID, raw_data_hex: rawDataHex, raw_data: raw } = fieldsOf(transaction);
  if (typeof txID === 'string' && typeof rawDataHex === 'string') return { txID, rawDataHex, raw };
  throw new LedgerError('', trouble);
}

/** Nodes write texts as they are or in hex, and begin them with the name of a class. */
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

/** Addresses are spelled as users know them. */
const post = (path: string, body: Readonly<Record<string, unknown>>) => ({
  path,
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify({ ...body, visible: true }),
});

/** Its `Error` is then about the payment. */
const isBuilt = (answer: unknown): boolean => isRecord(answer) && !isRefusedByHost(answer);

/** Nodes answer their own trouble with status 200, and so do gateways. */
const isUsable = (answer: unknown): boolean =>
  isRecord(answer) && answer.Error === undefined && !isRefusedByHost(answer);
