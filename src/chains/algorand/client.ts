import { larger } from '../../core/bigint.ts';
import { firstGood } from '../../core/first-good.ts';
import { type FetchOptions, fetchJson, HttpError, inOrder } from '../../core/http.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import {
  isRefusedByHost,
  notLimited,
  notNegative,
  orNull,
  readBase,
  readList,
} from '../answers.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { LedgerError } from '../ledger-error.ts';

/** Both amounts are in microAlgos. */
type AlgoAccount = {
  readonly amount: bigint;
  /** The minimum balance, which can't be spent. */
  readonly minBalance: bigint;
};

type AlgoNetwork = {
  /** The number of the newest round. */
  readonly round: number;
  /** The lowest fee of a payment that nodes take now, in microAlgos. */
  readonly minFee: bigint;
};

/**
 * The most bytes that a signed payment has. While the network is busy, nodes ask for a fee per byte, and "min-fee"
 * stays as it is.
 */
const LONGEST_PAYMENT = 256n;

/** The minimum balance of an account. */
export const ALGO_MIN_BALANCE = 100_000n;

export const ALGORAND_NODES: ChainHosts = {
  hosts: settings.algorandApi,
  readNewest: async (host) => (await getAlgoNetwork([host])).round,
  usualGap: 20,
};

/** Also works for an account that isn't open yet: its amount is 0. */
export async function getAlgoAccount(address: string): Promise<AlgoAccount> {
  const account = fieldsOf(
    await read({
      hosts: settings.algorandApi,
      path: `/v2/accounts/${encodeURIComponent(address)}`,
      isAnswer: (answer) => isRecord(answer) && answer.amount !== undefined,
    }),
  );
  const { amount, 'min-balance': minBalance = String(ALGO_MIN_BALANCE) } = account;
  return { amount: readBase(amount), minBalance: readBase(minBalance) };
}

/** The amount that the account can spend. */
export async function getAlgoBalance(address: string): Promise<bigint> {
  const { amount, minBalance } = await getAlgoAccount(address);
  return notNegative(amount - minBalance);
}

export async function getAlgoNetwork(hosts = settings.algorandApi): Promise<AlgoNetwork> {
  const answer = fieldsOf(await read({ hosts, path: '/v2/transactions/params' }));
  const { 'last-round': round, 'min-fee': least = 0, fee: perByte = 0 } = answer;
  if (!Number.isSafeInteger(round)) throw new Error('no round in the answer');
  const minFee = larger(readBase(least), readBase(perByte) * LONGEST_PAYMENT);
  return { round: Number(round), minFee };
}

/** The state of a transaction; null if no host knows it. */
export async function findAlgoTransaction(id: string): Promise<'waiting' | 'landed' | null> {
  const path = `/v2/transactions/pending/${id}`;
  // The first answer counts, also "unknown". If the search went on until a host knows the transaction, a
  // host that has fallen behind could show it as waiting for ever.
  const recent = await firstGood(
    inOrder(settings.algorandApi).map((host) => () => orNull(read({ hosts: [host], path }))),
  );
  if (recent !== null) {
    const { 'confirmed-round': round, 'pool-error': error } = fieldsOf(recent);
    // Without this check, a gateway's error page would look like a payment that is on its way.
    if (typeof error !== 'string') throw new Error('algod: no transaction');
    if (round) return 'landed';
    if (error === '') return 'waiting';
  }
  // Nodes only know the transactions of the last 1000 rounds. The indexer has all.
  const old = await orNull(askIndexer(`/v2/transactions/${id}`));
  if (old === null) return null;
  if (fieldsOf(fieldsOf(old).transaction).id === id) return 'landed';
  throw new Error('indexer: no transaction');
}

/** The newest round in the indexer. */
export async function getIndexedRound(): Promise<number> {
  const { 'current-round': round } = fieldsOf(await askIndexer('/v2/transactions?limit=1'));
  if (typeof round === 'number') return round;
  throw new Error('indexer without a round');
}

/** Submits a transaction. A refusal has the node's own message. */
export async function submitAlgoTransaction(
  signed: Uint8Array<ArrayBuffer>,
  hosts = settings.algorandApi,
): Promise<void> {
  try {
    const answer = await fetchJson({
      hosts,
      path: '/v2/transactions',
      method: 'POST',
      headers: { 'Content-Type': 'application/x-binary' },
      body: signed,
    });
    notLimited(answer);
  } catch (error) {
    if (!(error instanceof HttpError) || error.status !== 400) throw error;
    const { message } = fieldsOf(parseJson(error.body));
    throw new LedgerError('', String(message ?? error.message));
  }
}

/** Payments of ALGO from and to the account, the newest first. */
export async function getAlgoActivity(
  address: string,
  limit = 25,
): Promise<readonly CoinActivityRow[]> {
  const path = `/v2/accounts/${encodeURIComponent(address)}/transactions?limit=${limit}`;
  const { transactions } = fieldsOf(await askIndexer(path));
  return readList(transactions).flatMap((entry) => {
    const { id, sender, 'tx-type': type, 'round-time': timeSec, ...more } = fieldsOf(entry);
    if (type !== 'pay') return [];
    const { amount } = fieldsOf(more['payment-transaction']);
    return {
      txid: String(id),
      direction: sender === address ? 'out' : 'in',
      ...(amount !== undefined && { amount: readBase(amount) }),
      ...(typeof timeSec === 'number' && timeSec > 0 && { timeSec }),
    } as const;
  });
}

const askIndexer = (path: string) => read({ hosts: [settings.algorandHistoryApi], path });

const read = (request: Pick<FetchOptions, 'hosts' | 'path' | 'isAnswer'>): Promise<unknown> =>
  fetchJson({ retries: 1, isAnswer: isUsable, ...request });

const isUsable = (answer: unknown): boolean => isRecord(answer) && !isRefusedByHost(answer);
