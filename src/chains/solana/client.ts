import { base58 } from '@scure/base';
import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { askLast, fetchJson, inOrder } from '../../core/http.ts';
import { fieldsOf, isRecord } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { readBase, readList } from '../answers.ts';
import { comeInTime } from '../come-in-time.ts';
import { compareHosts } from '../compare-hosts.ts';
import { payRpc, readRpc } from '../json-rpc.ts';
import { LedgerError } from '../ledger-error.ts';
import { isValidSolAddress } from './address.ts';
import { isTokenProgram, SYSTEM_PROGRAM } from './programs.ts';

export type SolBlockhashInfo = {
  readonly blockhash: string;
  /** After this block, transactions with this blockhash are invalid. */
  readonly lastValidBlockHeight: number;
};

export type SolAccount = {
  readonly lamports: bigint;
  /** The program that controls the account. */
  readonly owner: string;
  /** The size of the account's data in bytes. */
  readonly space: number;
  /** For a token account: the key that can spend the tokens. It can differ from the first owner's key. */
  readonly tokenHolder: string;
  /** Only valid if `owner` is a token program. */
  readonly tokenAmount: bigint;
};

export type SolNonceAccount = {
  /** Used in place of a blockhash. It never expires, but is valid for only one transaction. */
  readonly durableNonce: string;
  /** The key that must sign to use the nonce. */
  readonly authority: string;
  readonly lamports: bigint;
};

/** "waiting": the transaction is in a block that may still be dropped. */
export type SolFate = 'landed' | 'failed' | 'waiting';

/** The fields that nodes return in a list of transactions. */
export type SolActivityRow = {
  readonly txid: string;
  readonly isFailed: boolean;
  readonly timeSec?: number;
  readonly memo?: string;
};

const TIMEOUT_MS = 8000;
/** Public nodes refuse requests for more accounts. */
const MOST_ADDRESSES = 10;
/** How long to wait for the answers of other nodes. */
const FATES_LIMIT_MS = 3000;
/** By default nodes answer with finalized data, which is about 15 seconds old. */
const CONFIRMED = { commitment: 'confirmed' };
const DOUBT_MS = 5 * 60_000;
/** In blocks. There are two or more a second. */
const USUAL_GAP = 60;
/** The data size of a nonce account. */
export const SOL_NONCE_SPACE = 80;
/** The position of the holder and the amount in the data of a token account. */
const HOLDING = { offset: 32, length: 40 };

/** Null for addresses without an account. */
export const getSolAccounts = (
  addresses: readonly string[],
): Promise<readonly (SolAccount | null)[]> =>
  readAccounts(addresses, HOLDING, ({ data, ...account }) => {
    const hasTokens = isTokenProgram(account.owner);
    if (hasTokens && data.length !== HOLDING.length) throw new Error('no token account');
    return {
      ...account,
      tokenHolder: hasTokens ? base58.encode(data.subarray(0, 32)) : '',
      tokenAmount: hasTokens ? new DataView(data.buffer).getBigUint64(32, true) : 0n,
    };
  });

/** Null for addresses without a nonce. */
export const getNonceAccounts = (
  addresses: readonly string[],
  hosts?: readonly string[],
): Promise<readonly (SolNonceAccount | null)[]> =>
  readAccounts(addresses, { offset: 0, length: SOL_NONCE_SPACE }, readNonceAccount, hosts);

/**
 * The position of the extensions in a token's data: after 165 bytes with a fixed layout, and one byte for
 * the account type.
 */
const RULES = { offset: 166, length: 10_000 };

/** The extensions of tokens; null for an address that isn't a token. */
export const getSolTokenRules = (
  mints: readonly string[],
  hosts?: readonly string[],
): Promise<readonly (Uint8Array | null)[]> => readAccounts(mints, RULES, ({ data }) => data, hosts);

/**
 * Must be called before a payment is signed, and when a payment isn't found. A node that has fallen behind
 * returns expired blockhashes, and doesn't pass transactions on.
 */
export const compareSolNodes = (): Promise<boolean> =>
  compareHosts({
    hosts: settings.solanaRpc,
    readNewest: async (host) => Number(await solRpcCall('getBlockHeight', [], [host])),
    usualGap: USUAL_GAP,
  });

/** Asks the first node last for a while, because it probably returned an expired blockhash. */
export function doubtFirstSolNode(): void {
  const [first] = inOrder(settings.solanaRpc);
  if (first) askLast(first, DOUBT_MS);
}

/**
 * True if no node has this nonce in the account any more. All are asked, because a node that is behind may
 * still have it.
 */
export async function isNonceGone(account: string, durableNonce: string): Promise<boolean> {
  const looks = settings.solanaRpc.map((host) => getNonceAccounts([account], [host]));
  const answers = await Promise.all(looks);
  return answers.every(([found]) => found?.durableNonce !== durableNonce);
}

export async function getLatestBlockhash(): Promise<SolBlockhashInfo> {
  const latest = fieldsOf(await readValue('getLatestBlockhash', [CONFIRMED]));
  const { blockhash, lastValidBlockHeight } = latest;
  if (typeof blockhash !== 'string') throw new Error('no blockhash');
  return { blockhash, lastValidBlockHeight: Number(readBase(lastValidBlockHeight)) };
}

/** The minimum balance of an account with this data size, in lamports (rent exemption). */
export async function getSolRent(space: number): Promise<bigint> {
  return readLamports(await solRpcCall('getMinimumBalanceForRentExemption', [space]));
}

/** The current epoch. An epoch lasts some days. */
export const getSolEpoch = async (): Promise<bigint> =>
  readBase(fieldsOf(await solRpcCall('getEpochInfo', [])).epoch);

/** The transactions of an address, the newest first. */
export async function getSolSignatures(
  address: string,
  limit = 25,
): Promise<readonly SolActivityRow[]> {
  const options = { ...CONFIRMED, limit };
  const rows = (await solRpcCall('getSignaturesForAddress', [address, options])) ?? [];
  return readList(rows).flatMap((row) => {
    const { signature, err, blockTime, memo } = fieldsOf(row);
    if (typeof signature !== 'string') return [];
    return {
      txid: signature,
      isFailed: !!err,
      ...(typeof blockTime === 'number' && { timeSec: blockTime }),
      ...(typeof memo === 'string' && { memo }),
    };
  });
}

/** The state of a transaction according to one node. Another node may know more. */
export const peekAtSolTransaction = async (signature: string): Promise<SolFate | null> =>
  readFate(await solRpcCall('getSignatureStatuses', statusParams(signature)));

/** The state of a transaction; null only if every node that answers doesn't know it. */
export async function findSolTransaction(signature: string): Promise<SolFate | null> {
  const looks = settings.solanaRpc.map(async (host) => {
    const fate = await askForFate(signature, host);
    if (fate) return fate;
    throw UNKNOWN;
  });
  try {
    const fate = await Promise.any(looks);
    if (fate !== 'failed') return fate;
    // The user would pay again after a "failed", so a single node can't decide that.
    return (await comeInTime(looks, FATES_LIMIT_MS)).includes('landed') ? 'landed' : 'failed';
  } catch (error) {
    const { errors } = error as AggregateError;
    const trouble = errors.find((one) => one !== UNKNOWN && !keepsNoPast(one));
    if (!trouble && errors.includes(UNKNOWN)) return null;
    throw trouble ?? errors[0];
  }
}

const UNKNOWN = new Error('unknown transaction');

/**
 * True if a node has all blocks in which the transaction could be, and it is in none of them. A node that
 * is behind or keeps no history can't tell.
 */
export async function isSolTransactionLost(signature: string, lastBlock: number): Promise<boolean> {
  const looks = settings.solanaRpc.map(async (host) => {
    const height = readBase(await solRpcCall('getBlockHeight', [], [host]));
    return height > lastBlock && (await askForFate(signature, host)) === null;
  });
  return (await Promise.all(looks.map((look) => look.catch(() => false)))).includes(true);
}

/** True for a node without transaction history. It can never answer, unlike a busy node. */
const keepsNoPast = (error: unknown): boolean =>
  error instanceof LedgerError && /history|archive|method/i.test(error.message);

/**
 * Error codes with which a node itself refuses a transaction. Other codes may come from a gateway, and the
 * node may have it.
 */
const REFUSALS = ['-32002', '-32003', '-32005', '-32600', '-32601', '-32602'];

/**
 * Broadcasts the transaction to the first node that accepts it. A `LedgerError` means that all nodes have
 * refused. Each further round starts with another node, because some accept transactions without passing
 * them on. Broadcasting it more than once is safe.
 */
export async function sendSolTransaction(signed: Uint8Array, round = 0): Promise<void> {
  const options = { encoding: 'base64', preflightCommitment: CONFIRMED.commitment };
  const params = [b64encode(signed), options];
  const failures: unknown[] = [];
  const { solanaRpc } = settings;
  const hosts = inOrder(solanaRpc);
  const first = round % hosts.length;
  for (const host of [...hosts.slice(first), ...hosts.slice(0, first)]) {
    try {
      await payRpc({ hosts: [host], method: 'sendTransaction', params });
      return;
    } catch (error) {
      const isDoubtful = error instanceof LedgerError && !REFUSALS.includes(error.code);
      failures.push(isDoubtful ? new Error(error.message) : error);
    }
  }
  throw failures.find((error) => !(error instanceof LedgerError)) ?? failures[0];
}

async function askForFate(signature: string, host: string): Promise<SolFate | null> {
  const params = statusParams(signature);
  return readFate(await readRpc({ hosts: [host], method: 'getSignatureStatuses', params }));
}

const statusParams = (signature: string) => [[signature], { searchTransactionHistory: true }];

function readFate(answer: unknown): SolFate | null {
  const [status] = readList(fieldsOf(answer).value);
  if (status === null) return null;
  const { err, confirmationStatus } = fieldsOf(status);
  if (confirmationStatus === 'processed') return 'waiting';
  const isKnown = confirmationStatus === 'confirmed' || confirmationStatus === 'finalized';
  if (!isKnown || err === undefined) throw new Error('no status');
  return err ? 'failed' : 'landed';
}

async function readAccounts<T>(
  addresses: readonly string[],
  dataSlice: { readonly offset: number; readonly length: number },
  read: (account: RawAccount) => T | null,
  hosts?: readonly string[],
): Promise<readonly (T | null)[]> {
  if (addresses.length > MOST_ADDRESSES) {
    const [first, others] = [addresses.slice(0, MOST_ADDRESSES), addresses.slice(MOST_ADDRESSES)];
    return [
      ...(await readAccounts(first, dataSlice, read, hosts)),
      ...(await readAccounts(others, dataSlice, read, hosts)),
    ];
  }
  if (addresses.length === 0) return [];
  const options = { ...CONFIRMED, encoding: 'base64', dataSlice };
  const accounts = readList(await readValue('getMultipleAccounts', [addresses, options], hosts));
  if (accounts.length !== addresses.length) throw new Error('not the accounts that were asked for');
  return accounts.map((account) => {
    if (account === null) return null;
    const { lamports, owner, space, data } = fieldsOf(account);
    if (typeof owner !== 'string' || !isValidSolAddress(owner)) throw new Error('no account');
    const bytes = b64decodeBytes(String(readList(data)[0]));
    return read({
      lamports: readLamports(lamports),
      owner,
      space: Number(space),
      data: bytes,
    });
  });
}

type RawAccount = Omit<SolAccount, 'tokenHolder' | 'tokenAmount'> & {
  readonly data: Uint8Array<ArrayBuffer>;
};

function readNonceAccount({ owner, lamports, data }: RawAccount): SolNonceAccount | null {
  const isReady = owner === SYSTEM_PROGRAM && data.length === SOL_NONCE_SPACE && data[4] === 1;
  if (!isReady) return null;
  return {
    authority: base58.encode(data.slice(8, 40)),
    durableNonce: base58.encode(data.slice(40, 72)),
    lamports,
  };
}

/** Reads an amount in lamports. Throws if it is negative. */
function readLamports(value: unknown): bigint {
  const lamports = readBase(value);
  if (lamports < 0n) throw new Error('a negative amount');
  return lamports;
}

const readValue = async (
  method: string,
  params: readonly unknown[],
  hosts?: readonly string[],
): Promise<unknown> => fieldsOf(await solRpcCall(method, params, hosts)).value;

/** Sends a read request. If a node refuses it or has fallen behind, the next one is asked. */
async function solRpcCall(
  method: string,
  params: readonly unknown[],
  hosts = settings.solanaRpc,
): Promise<unknown> {
  const answer = await fetchJson({
    hosts,
    path: '/',
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ jsonrpc: '2.0', id: 1, method, params }),
    timeoutMs: TIMEOUT_MS,
    retries: 1,
    isAnswer: (value) => isRecord(value) && 'result' in value,
  });
  return fieldsOf(answer).result;
}
