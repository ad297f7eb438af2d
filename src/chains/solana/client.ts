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
  /** After this block nothing with that blockhash can land. */
  readonly lastValidBlockHeight: number;
};

export type SolAccount = {
  readonly lamports: bigint;
  /** The program that decides over it. */
  readonly owner: string;
  /** The size of its data. */
  readonly space: number;
  /** Of a token's account, by whose key it is spent: its first owner can have passed it on. */
  readonly tokenHolder: string;
  /** Only where a token program is the owner does it mean anything. */
  readonly tokenAmount: bigint;
};

export type SolNonceAccount = {
  /** Stands for the blockhash of one transaction, however late. */
  readonly durableNonce: string;
  /** Whose signature uses it up. */
  readonly authority: string;
  readonly lamports: bigint;
};

/** "waiting": some block has it, and may still be given up. */
export type SolFate = 'landed' | 'failed' | 'waiting';

/** All that nodes tell of a transaction without being asked for it alone. */
export type SolActivityRow = {
  readonly txid: string;
  readonly isFailed: boolean;
  readonly timeSec?: number;
  readonly memo?: string;
};

const TIMEOUT_MS = 8000;
/** Public nodes refuse to tell of more at once. */
const MOST_ADDRESSES = 10;
/** Nobody waits longer for a second opinion. */
const FATES_LIMIT_MS = 3000;
/** By default nodes tell what was true a quarter of a minute ago. */
const CONFIRMED = { commitment: 'confirmed' };
const DOUBT_MS = 5 * 60_000;
/** In blocks, of which there are two a second or more. */
const USUAL_GAP = 60;
/** The size of an account that holds a nonce. */
export const SOL_NONCE_SPACE = 80;
/** Where holder and amount stand in the data of a token's account. */
const HOLDING = { offset: 32, length: 40 };

/** Null for what nobody has opened. */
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

/** Null for an address that holds no nonce. */
export const getNonceAccounts = (
  addresses: readonly string[],
  hosts?: readonly string[],
): Promise<readonly (SolNonceAccount | null)[]> =>
  readAccounts(addresses, { offset: 0, length: SOL_NONCE_SPACE }, readNonceAccount, hosts);

/** What tokens say of themselves behind their first 165 bytes, which are the same for all, and one for their kind. */
const RULES = { offset: 166, length: 10_000 };

/** Null for what is no token. */
export const getSolTokenRules = (
  mints: readonly string[],
  hosts?: readonly string[],
): Promise<readonly (Uint8Array | null)[]> => readAccounts(mints, RULES, ({ data }) => data, hosts);

/**
 * To be asked before a payment is signed, and when one isn't found: a node that stands still gives blockhashes
 * that no block takes, and passes nothing on.
 */
export const compareSolNodes = (): Promise<boolean> =>
  compareHosts({
    hosts: settings.solanaRpc,
    readNewest: async (host) => Number(await solRpcCall('getBlockHeight', [], [host])),
    usualGap: USUAL_GAP,
  });

/** The node that most likely gave a blockhash that no block takes: the next one comes from another node. */
export function doubtFirstSolNode(): void {
  const [first] = inOrder(settings.solanaRpc);
  if (first) askLast(first, DOUBT_MS);
}

/** Whether no node has this nonce in the account any more: one that is behind may have an older one. */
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

/** What an account with so much data must hold, in lamports. */
export async function getSolRent(space: number): Promise<bigint> {
  return readLamports(await solRpcCall('getMinimumBalanceForRentExemption', [space]));
}

/** The number of the days-long round that the network is in. */
export const getSolEpoch = async (): Promise<bigint> =>
  readBase(fieldsOf(await solRpcCall('getEpochInfo', [])).epoch);

/** The newest first. */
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

/** What one node knows of a transaction, which another one may know better. */
export const peekAtSolTransaction = async (signature: string): Promise<SolFate | null> =>
  readFate(await solRpcCall('getSignatureStatuses', statusParams(signature)));

/** Null only when every node says that it doesn't know the transaction. */
export async function findSolTransaction(signature: string): Promise<SolFate | null> {
  const looks = settings.solanaRpc.map(async (host) => {
    const fate = await askForFate(signature, host);
    if (fate) return fate;
    throw UNKNOWN;
  });
  try {
    const fate = await Promise.any(looks);
    if (fate !== 'failed') return fate;
    // Whoever reads that his payment was undone pays again: that is no single node's decision.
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
 * Whether some node has every block up to the last that could hold the transaction, for good, and not the
 * transaction. One that is behind, or keeps no past, can't tell.
 */
export async function isSolTransactionLost(signature: string, lastBlock: number): Promise<boolean> {
  const looks = settings.solanaRpc.map(async (host) => {
    const height = readBase(await solRpcCall('getBlockHeight', [], [host]));
    return height > lastBlock && (await askForFate(signature, host)) === null;
  });
  return (await Promise.all(looks.map((look) => look.catch(() => false)))).includes(true);
}

/** Such a node has nothing to tell, unlike one that is busy or out of order. */
const keepsNoPast = (error: unknown): boolean =>
  error instanceof LedgerError && /history|archive|method/i.test(error.message);

/** With these a node itself turns a transaction down. Any other may be a gateway's, whose node has it. */
const REFUSALS = ['-32002', '-32003', '-32005', '-32600', '-32601', '-32602'];

/**
 * Hands the signed bytes to the first node that takes them: they land once, however many have them. A
 * `LedgerError` means that all have refused. Each further round begins with another node: some take
 * transactions and pass none on.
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

/** Nothing costs or holds less than nothing. */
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

/** A read: a node that refuses, or that has fallen behind, is left for the next one. */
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
