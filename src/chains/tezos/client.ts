import { type FetchOptions, fetchJson, HttpError } from '../../core/http.ts';
import { fieldsOf, isFilled, parseJson } from '../../core/parse.ts';
import type { CoinActivityRow } from '../../outbox/families/account-coin.ts';
import { settings } from '../../settings.ts';
import { isRefusedByHost, orNull, readBase, readList, readTime } from '../answers.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { LedgerError } from '../ledger-error.ts';

export type TezosAccountInfo = {
  readonly balanceMutez: bigint;
  /** The number of its last operation. */
  readonly counter: bigint;
  /** Whether the chain knows its key. */
  readonly revealed: boolean;
};

export type TezosBlock = { readonly hash: string; readonly level: number };

export type TezosLimits = {
  /** How many blocks after the one it stands on an operation can still land. */
  readonly ttlBlocks: number;
  /** The least time between two blocks. */
  readonly blockDelayMs: number;
};

/** Null for an account that the node doesn't know. */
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

/** Operations are worth nothing without the block that they stand on, and the last ones may be replaced. */
export const getTezosBranch = (): Promise<TezosBlock> => readHeader('head~2');

async function readHeader(name: string, hosts = settings.tezosApi): Promise<TezosBlock> {
  const { hash, level } = fieldsOf(await readBlock(name, '/header', hosts));
  if (typeof hash === 'string' && typeof level === 'number') return { hash, level };
  throw new Error('block header without hash and level');
}

/** Longer than any protocol had it: too few blocks would call a payment dead that can still land. */
const LONGEST_TTL = 1000;

export async function getTezosLimits(): Promise<TezosLimits> {
  const constants = fieldsOf(await readBlock('head', '/context/constants'));
  return {
    ttlBlocks: Number(constants.max_operations_time_to_live) || LONGEST_TTL,
    blockDelayMs: Math.round(1000 * (Number(constants.minimal_block_delay) || 10)),
  };
}

/** Null while the indexer has seen it in no block. */
export async function findTezosOperation(hash: string): Promise<'landed' | 'failed' | null> {
  const steps = readList(await askIndexer(`/operations/${hash}`)).map(fieldsOf);
  const payment = steps.find(({ type }) => type === 'transaction');
  if (!payment) return null;
  return payment.status === 'applied' ? 'landed' : 'failed';
}

/** Up to which level the indexer knows the chain. */
export const getIndexedLevel = (): Promise<number> => readLevel('/head');

/** The level of any block, by its hash: nodes forget old ones. */
export const getLevelOf = (hash: string): Promise<number> => readLevel(`/blocks/${hash}`);

async function readLevel(path: string): Promise<number> {
  const { level } = fieldsOf(await askIndexer(path));
  if (typeof level === 'number') return level;
  throw new Error('indexer without a level');
}

/** Gives the operation's hash. A refusal's code holds the names of all the node's errors. */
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

/** The newest first. */
export async function getTezosActivity(
  address: string,
  limit = 25,
): Promise<readonly CoinActivityRow[]> {
  const account = encodeURIComponent(address);
  const path = `/accounts/${account}/operations?type=transaction&limit=${limit}&sort.desc=id`;
  return readList(await askIndexer(path)).map((operation) => {
    const { hash, timestamp, amount, sender } = fieldsOf(operation);
    return {
      txid: String(hash),
      direction: fieldsOf(sender).address === address ? 'out' : 'in',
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
  // Asked last: a block that comes in between must not leave a key unknown that its number has shown.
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

/** Nodes answer with a list of errors, from the outermost to the cause. */
function refusalOf(error: unknown): LedgerError | null {
  const body = error instanceof HttpError ? parseJson(error.body) : null;
  const errors = (Array.isArray(body) ? body : []).map(fieldsOf);
  const names = errors.flatMap(({ id }) => (typeof id === 'string' ? id.split('.').at(-1) : []));
  if (names.length === 0) return null;
  const cause = names.at(-1)?.replaceAll('_', ' ');
  const isFinal = errors.some(({ kind }) => kind === 'permanent');
  return new LedgerError(
    [...names, ...(isFinal ? ['permanent'] : [])].join(' '),
    `Tezos refused the operation: ${cause}`,
  );
}
