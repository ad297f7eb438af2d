import { type FetchOptions, fetchJson, HttpError } from '../../core/http.ts';
import { fieldsOf, isFilled, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { isRefusedByHost, orNull, readBase, readList, readTime } from '../answers.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { LedgerError } from '../ledger-error.ts';

export type TezosAccountInfo = {
  readonly balanceMutez: bigint;
  /** The counter of the account's last operation. */
  readonly counter: bigint;
  /** True if the account's public key is known to the chain. */
  readonly revealed: boolean;
};

type TezosBlock = { readonly hash: string; readonly level: number };

export type TezosLimits = {
  /** How many blocks an operation stays valid after the block that it refers to. */
  readonly ttlBlocks: number;
  /** The minimum time between two blocks. */
  readonly blockDelayMs: number;
};

/** Null if the node doesn't know the account. */
export const getTezosAccount = (address: string): Promise<TezosAccountInfo | null> =>
  orNull(readAccount(address));

export async function getTezosBalance(address: string): Promise<bigint> {
  return (await getTezosAccount(address))?.balanceMutez ?? 0n;
}

export const getTezosHead = (): Promise<TezosBlock> => readHeader('head');

export const TEZOS_NODES: ChainHosts = {
  hosts: settings.tezosApi,
  readNewest: async (host) => (await readHeader('head', [host])).level,
  usualGap: 6,
};

/**
 * The block for a new operation to refer to. It is two blocks old, because a reorg would make the operation
 * invalid.
 */
export const getTezosBranch = (): Promise<TezosBlock> => readHeader('head~2');

async function readHeader(name: string, hosts = settings.tezosApi): Promise<TezosBlock> {
  const { hash, level } = fieldsOf(await readBlock(name, '/header', hosts));
  if (typeof hash === 'string' && typeof level === 'number') return { hash, level };
  throw new Error('block header without hash and level');
}

/**
 * The lifetime of an operation in blocks, if the node doesn't tell it. It is longer than in any protocol
 * version: if it were too short, a valid payment would count as expired.
 */
const LONGEST_TTL = 1000;

export async function getTezosLimits(): Promise<TezosLimits> {
  const constants = fieldsOf(await readBlock('head', '/context/constants'));
  return {
    ttlBlocks: Number(constants.max_operations_time_to_live) || LONGEST_TTL,
    blockDelayMs: Math.round(1000 * (Number(constants.minimal_block_delay) || 10)),
  };
}

/** The state of an operation; null if the indexer has found it in no block yet. */
export async function findTezosOperation(hash: string): Promise<'landed' | 'failed' | null> {
  const steps = readList(await askIndexer(`/operations/${hash}`)).map(fieldsOf);
  const payment = steps.find(({ type }) => type === 'transaction');
  if (!payment) return null;
  return payment.status === 'applied' ? 'landed' : 'failed';
}

/** The newest block level in the indexer. */
export const getIndexedLevel = (): Promise<number> => readLevel('/head');

/** The level of a block, by its hash. The indexer is asked, because nodes forget old blocks. */
export const getLevelOf = (hash: string): Promise<number> => readLevel(`/blocks/${hash}`);

async function readLevel(path: string): Promise<number> {
  const { level } = fieldsOf(await askIndexer(path));
  if (typeof level === 'number') return level;
  throw new Error('indexer without a level');
}

/** Submits an operation and returns its hash. The code of a refusal contains all error names of the node. */
export async function submitTezosOperation(
  signedHex: string,
  hosts = settings.tezosApi,
): Promise<string> {
  try {
    const hash = await fetchJson({
      hosts,
      path: '/injection/operation?chain=main',
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(signedHex),
    });
    if (isFilled(hash)) return hash;
  } catch (error) {
    throw refusalOf(error) ?? error;
  }
  throw new Error('injection returned no hash');
}

/**
 * The payments of an account, the newest first. The indexer also lists transfers between others that the
 * account has started, for example by calling a contract, and those that weren't applied.
 */
export async function getTezosActivity(
  address: string,
  limit = 25,
): Promise<readonly CoinActivityRow[]> {
  const account = encodeURIComponent(address);
  const path = `/accounts/${account}/operations?type=transaction&limit=${limit}&sort.desc=id`;
  return readList(await askIndexer(path)).flatMap((operation) => {
    const { hash, timestamp, amount, sender, target, status } = fieldsOf(operation);
    const isSent = fieldsOf(sender).address === address;
    const isOwn = isSent || fieldsOf(target).address === address;
    if (!isOwn || status !== 'applied') return [];
    return {
      txid: String(hash),
      direction: isSent ? 'out' : 'in',
      ...(amount !== undefined && { amount: readBase(amount) }),
      ...readTime(timestamp),
    } as const;
  });
}

async function readAccount(address: string): Promise<TezosAccountInfo> {
  const contract = `/context/contracts/${encodeURIComponent(address)}`;
  const [balance, counter] = await Promise.all([
    readBlock('head', `${contract}/balance`),
    readBlock('head', `${contract}/counter`),
  ]);
  // Requested last: if the first payment is mined in between, the counter must not be newer than the key.
  const key = await readBlock('head', `${contract}/manager_key`);
  if (key !== null && typeof key !== 'string') throw new Error('no word of the key');
  return {
    balanceMutez: readBase(balance),
    counter: readBase(counter),
    revealed: !!key,
  };
}

const read = (request: Omit<FetchOptions, 'retries'>) =>
  fetchJson({ ...request, isAnswer: (answer) => !isRefusedByHost(answer) });

const readBlock = (name: string, path: string, hosts = settings.tezosApi): Promise<unknown> =>
  read({ hosts, path: `/chains/main/blocks/${name}${path}` });

const askIndexer = (path: string) => read({ hosts: [settings.tezosHistoryApi], path });

/** An error that only wraps the node's real one. */
const WRAPPER = 'async_injection_failed';

/** Newer nodes call every error "failure", and describe it in a sentence. Older nodes give it these names. */
const NAMES: readonly (readonly [sentence: RegExp, name: string])[] = [
  [/already used for contract/i, 'counter_in_the_past'],
  [/not yet reached for contract/i, 'counter_in_the_future'],
  [/conflicting operation/i, 'operation_conflict'],
  [/is outdated/i, 'outdated_operation'],
  [/unrevealed/i, 'unrevealed_key'],
  [/empty implicit contract/i, 'empty_implicit_contract'],
  [/balance of contract \S+ too low/i, 'balance_too_low'],
];

/** Reads a refusal. Nodes return a list of errors, and the last one is the cause. */
function refusalOf(error: unknown): LedgerError | null {
  const body = error instanceof HttpError ? parseJson(error.body) : null;
  const errors = (Array.isArray(body) ? body : [])
    .map(fieldsOf)
    .filter(({ id }) => typeof id === 'string' && id !== WRAPPER);
  const last = errors.at(-1);
  if (!last) return null;
  const sentence = readSentence(last.msg);
  const [, known] = NAMES.find(([words]) => words.test(sentence)) ?? [];
  const names = errors.map(({ id }) => String(id).split('.').at(-1));
  const isFinal = errors.some(({ kind }) => kind === 'permanent');
  return new LedgerError(
    [...names, ...(known ? [known] : []), ...(isFinal ? ['permanent'] : [])].join(' '),
    `Tezos refused the operation: ${sentence || names.at(-1)?.replaceAll('_', ' ')}`,
  );
}

/** The cause in a message such as "Error while applying operation …: Error: Counter 936 already used …". */
const readSentence = (message: unknown): string =>
  typeof message === 'string' ? (message.split('Error:').at(-1)?.trim().split('\n')[0] ?? '') : '';
