import { parseDecimalToBaseUnits } from '../../core/amount-input.ts';
import { firstGood } from '../../core/first-good.ts';
import { type FetchOptions, fetchJson, HttpError } from '../../core/http.ts';
import { fieldsOf, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notNegative, orNull, readBase, readList, readTime } from '../answers.ts';
import { readFromProxy } from '../chain-proxy.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import { comeInTime } from '../come-in-time.ts';
import { askDirectory } from '../directory.ts';
import { LedgerError } from '../ledger-error.ts';

export type XlmAccountInfo = {
  readonly balanceStroops: bigint;
  /** The sequence number of the account's last transaction. */
  readonly sequence: string;
  /** The number of entries for which the account must keep a reserve, besides the account itself. */
  readonly sponsoredEntries: number;
};

/** The minimum fee of a transaction with one operation, in stroops. */
export const XLM_BASE_FEE = 100;

/** 0.1 lumens. */
const HIGHEST_FEE = 1_000_000;

const BASE_RESERVE = 5_000_000n;

const ANSWERS_LIMIT_MS = 3000;

/** How many pages of an account's transactions are searched for one that it has sent. */
const MOST_PAGES = 5;

/** Null if the account isn't open yet. */
export const getXlmAccount = (address: string): Promise<XlmAccountInfo | null> =>
  firstGood([() => askProxy(address), () => askHorizon(address)]);

/** The account for a payment. Of two answers, the one with the higher sequence number is newer. */
export async function getXlmSender(address: string): Promise<XlmAccountInfo | null> {
  const answers = await comeInTime([askProxy(address), askHorizon(address)], ANSWERS_LIMIT_MS);
  const [newest = null] = answers
    .flatMap((account) => account ?? [])
    .sort((one, other) => (BigInt(one.sequence) > BigInt(other.sequence) ? -1 : 1));
  return newest;
}

/**
 * True if another transaction has used the sequence number. The public server is asked, because the
 * transaction is looked up there, too. It counts a transaction before it finds it, so this throws if its list
 * of transactions is too old to tell.
 */
export async function isXlmSequenceTaken(
  address: string,
  seqNum: bigint,
  txid: string,
): Promise<boolean> {
  const account = await askHorizon(address);
  if (account === null || BigInt(account.sequence) < seqNum) return false;
  let page = `/accounts/${address}/transactions?order=desc&limit=200&include_failed=true`;
  for (let pages = 0; pages < MOST_PAGES; pages += 1) {
    const { records } = fieldsOf(fieldsOf(await horizon({ path: page }))._embedded);
    const transactions = readList(records).map(fieldsOf);
    // Transactions of others, which pay this account, have sequence numbers of their own.
    const sent = transactions.filter(({ source_account }) => source_account === address);
    const [newest] = sent;
    if (newest) {
      const isNew = readBase(newest.source_account_sequence) >= seqNum;
      if (isNew && !sent.some(({ hash }) => hash === txid)) return true;
      break;
    }
    const last = transactions.at(-1);
    if (!last) break;
    page = page.replace(/(&cursor=.*)?$/, `&cursor=${last.paging_token}`);
  }
  throw new LedgerError('', 'the list is out of date');
}

/**
 * The fee to offer for a payment, in stroops: the base fee, or more if ledgers are full. The network only
 * charges as much as for other transactions.
 */
export async function getXlmFee(): Promise<number> {
  const { fee_charged } = fieldsOf(await horizon({ path: '/fee_stats' }).catch(() => null));
  const usual = Number(fieldsOf(fee_charged).mode);
  return usual > XLM_BASE_FEE ? Math.min(2 * usual, HIGHEST_FEE) : XLM_BASE_FEE;
}

/** The minimum balance of an account with this many entries. */
export const xlmMinBalanceStroops = (entries: number): bigint =>
  (2n + BigInt(entries)) * BASE_RESERVE;

/** The balance that the account can spend. */
export async function getXlmBalance(address: string): Promise<bigint> {
  const account = await getXlmAccount(address);
  if (!account) return 0n;
  return notNegative(account.balanceStroops - xlmMinBalanceStroops(account.sponsoredEntries));
}

/** The facts about a recipient that matter for a payment. */
export async function getXlmRecipient(address: string) {
  const account = await readAccount(address);
  return {
    isOpen: account !== null,
    /**
     * True if the account requires a memo (SEP-29), for example because an exchange uses it for many
     * customers.
     */
    needsMemo: fieldsOf(account?.data)['config.memo_required'] === 'MQ==',
  };
}

/**
 * Looks in a public directory whether the account requires a memo, because some exchanges don't follow
 * SEP-29. Null if unknown.
 */
export async function isXlmListedWithMemo(address: string): Promise<boolean | null> {
  const entry = await askDirectory(settings.stellarDirectory, address);
  return entry && Array.isArray(entry.tags) && entry.tags.includes('memo-required');
}

/** The state of a transaction; null if it is in no ledger. */
export async function findXlmTransaction(hash: string): Promise<'landed' | 'failed' | null> {
  const transaction = await orNull(horizon({ path: `/transactions/${hash}` }));
  if (transaction === null) return null;
  const { successful } = fieldsOf(transaction);
  // The answer may come from a gateway. If it counted as "failed", the user would pay again.
  if (typeof successful !== 'boolean') throw new Error('horizon: no transaction');
  return successful ? 'landed' : 'failed';
}

/** Resolves once the transaction is in a ledger. A refusal contains the network's result codes. */
export async function submitXlmEnvelope(envelope: string): Promise<void> {
  const answer = await horizon({
    path: '/transactions',
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: `tx=${encodeURIComponent(envelope)}`,
  });
  if (fieldsOf(answer).successful !== true) throw refusalOf(answer) ?? new Error('no answer');
}

/** Payments of lumens from and to the account, the newest first. */
export async function getXlmActivity(
  address: string,
  limit = 25,
): Promise<readonly CoinActivityRow[]> {
  const path = `/accounts/${encodeURIComponent(address)}/payments?order=desc&limit=${limit}`;
  const history = await orNull(horizon({ path }));
  // An account that isn't open yet has no history.
  if (history === null) return [];
  const { records } = fieldsOf(fieldsOf(history)._embedded);
  return readList(records).flatMap((record) => {
    const { id, transaction_hash = id, created_at, ...payment } = fieldsOf(record);
    // The operation that opens an account has other fields. Payments in other assets and merged accounts are
    // left out.
    const isFirst = payment.type === 'create_account';
    const amount = isFirst ? payment.starting_balance : payment.amount;
    if (typeof amount !== 'string' || !(isFirst || payment.asset_type === 'native')) return [];
    const payer = isFirst ? payment.funder : payment.from;
    return {
      txid: String(transaction_hash),
      amount: toStroops(amount),
      direction: payer === address ? 'out' : 'in',
      ...readTime(created_at),
    } as const;
  });
}

async function askProxy(address: string): Promise<XlmAccountInfo | null> {
  const answer = await readFromProxy(`/xlm/account?address=${encodeURIComponent(address)}`);
  const { unfunded, balanceStroops, sequence, entries = 0 } = fieldsOf(answer);
  if (unfunded === true) return null;
  if (typeof sequence !== 'string') throw new Error('chain proxy: no account');
  const sponsoredEntries = Number(entries);
  return { balanceStroops: readBase(balanceStroops), sequence, sponsoredEntries };
}

async function askHorizon(address: string): Promise<XlmAccountInfo | null> {
  const account = await readAccount(address);
  if (!account) return null;
  const { balances, sequence, subentry_count, num_sponsoring = 0, num_sponsored = 0 } = account;
  const native = readList(balances)
    .map(fieldsOf)
    .find(({ asset_type }) => asset_type === 'native');
  // Every account has this row. If it is missing, the answer is invalid, and the account isn't empty.
  if (typeof native?.balance !== 'string') throw new Error('horizon: account without lumens');
  return {
    // Lumens that are offered for sale can't be spent.
    balanceStroops: toStroops(native.balance) - toStroops(String(native.selling_liabilities ?? 0)),
    sequence: String(readBase(sequence)),
    // The reserve for sponsored entries is paid by the sponsor.
    sponsoredEntries: Number(subentry_count) + Number(num_sponsoring) - Number(num_sponsored),
  };
}

async function readAccount(address: string) {
  const account = await orNull(horizon({ path: `/accounts/${encodeURIComponent(address)}` }));
  return account === null ? null : fieldsOf(account);
}

async function horizon(request: Omit<FetchOptions, 'hosts'>): Promise<unknown> {
  try {
    return await fetchJson({
      hosts: [settings.stellarApi],
      ...(request.method !== 'POST' && { retries: 1 }),
      ...request,
    });
  } catch (error) {
    if (!(error instanceof HttpError)) throw error;
    throw refusalOf(parseJson(error.body)) ?? error;
  }
}

/**
 * Reads the result codes of a refusal. Without them the answer says nothing about the transaction, so it
 * returns null.
 */
function refusalOf(answer: unknown): LedgerError | null {
  const { transaction, operations = [] } = fieldsOf(fieldsOf(fieldsOf(answer).extras).result_codes);
  if (typeof transaction !== 'string') return null;
  const codes = [transaction, ...readList(operations)].filter(Boolean).join(', ');
  return new LedgerError(transaction, `XLM transaction failed on-chain: ${codes}`);
}

const toStroops = (lumens: string): bigint => BigInt(parseDecimalToBaseUnits(lumens, 7));
