import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { type FetchOptions, fetchJson, HttpError } from '../../core/http.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { createTurns, type Urgency } from '../../core/turns.ts';
import { settings } from '../../settings.ts';
import { isRefusedByHost, notLimited, readBase, readList } from '../answers.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import { askDirectory } from '../directory.ts';
import { LedgerError } from '../ledger-error.ts';
import { HostTrouble, tellsOfBreakdown } from '../offer.ts';
import { spellTonAddress, tonFriendlyDecode } from './address.ts';
import { tonMessageHashOf } from './wallet.ts';

type TonAccount = {
  readonly balance: bigint;
  /** "uninit" until the first payment has installed the wallet contract. */
  readonly state: string;
  /** The current time on the chain. */
  readonly timeSec: number;
  /** The place of the account's newest transaction in the chain's order (logical time). */
  readonly newestAt: bigint;
};

type Transaction = Readonly<Record<string, unknown>>;

/** The rate limit of the public host. Payments go before other requests. */
const GAP_MS = 1200;
const takeTurn = createTurns(GAP_MS);

const PAGE = 20;
/** The largest page that the host returns. */
const LONG_PAGE = 100;

export async function getTonAccount(address: string, urgency: Urgency): Promise<TonAccount> {
  const path = `/getAddressInformation?address=${encodeURIComponent(address)}`;
  const account = fieldsOf(await read({ path }, urgency));
  const { balance, state, sync_utime } = account;
  return {
    balance: readBase(balance),
    state: state === 'uninitialized' ? 'uninit' : String(state),
    timeSec: Number(readBase(sync_utime)),
    newestAt: readNewestAt(account),
  };
}

export const getTonBalance = async (address: string): Promise<bigint> =>
  (await getTonAccount(address, 'asked')).balance;

/**
 * True if payments to this address need a comment, for example because an exchange uses it for many
 * customers. A public directory is asked, because the chain doesn't tell. Null if it is unknown.
 */
export async function needsTonComment(address: string): Promise<boolean | null> {
  const entry = await askDirectory(settings.tonDirectory, address.trim());
  return entry && entry.memo_required === true;
}

/** The sequence number that the wallet contract expects in its next message. */
export async function getTonSeqno(address: string): Promise<bigint> {
  const query = `address=${encodeURIComponent(address)}&method=seqno&stack=[]`;
  const call = post('/runGetMethod', { address, method: 'seqno', stack: [] });
  // Some hosts only support this request as a GET.
  const answer = await read(call, 'shown').catch(() =>
    read({ path: `/runGetMethod?${query}` }, 'shown'),
  );
  const [, seqno] = readList(readList(fieldsOf(answer).stack)[0]);
  if (typeof seqno === 'string' && /^0x[\da-f]+$/i.test(seqno)) return BigInt(seqno);
  throw new Error('wallet without a number');
}

/**
 * The wallet's next sequence number and its newest transaction, in one answer. A list of transactions that
 * ends before this transaction is older than the number.
 */
export async function getTonWallet(address: string) {
  const path = `/getWalletInformation?address=${encodeURIComponent(address)}`;
  const wallet = fieldsOf(await read({ path }, 'shown'));
  return { seqno: readBase(wallet.seqno), newestAt: readNewestAt(wallet) };
}

const readNewestAt = ({ last_transaction_id }: Transaction): bigint =>
  readBase(fieldsOf(last_transaction_id).lt ?? 0);

/** Sends a message. The code of a refusal is the exit code of the contract, such as "33". */
export async function sendTonBoc(base64: string): Promise<void> {
  await takeTurn('shown');
  try {
    const answer = await fetchJson({ ...post('/sendBoc', { boc: base64 }), hosts: HOSTS });
    if (fieldsOf(notLimited(answer)).ok === false) throw refusalOf(answer);
  } catch (error) {
    const answer = error instanceof HttpError ? parseJson(error.body) : null;
    const isRefusal = typeof fieldsOf(answer).error === 'string' && !isRefusedByHost(answer);
    throw isRefusal ? refusalOf(answer) : error;
  }
}

type Search = {
  /** Null if the message isn't in the list. */
  readonly fate: 'landed' | 'failed' | null;
  /** The place of the newest transaction in the list that was searched; see `TonAccount`. */
  readonly newestAt: bigint;
};

/** Searches by message: running ones, and those that have found the message. */
const searches = new Map<string, Promise<Search>>();

/**
 * Searches for an external message that the account received at or after this time. "failed" means that the
 * wallet accepted the message without sending the payment. With many later payments a search may take longer
 * than callers wait, so the next call continues with the same search.
 */
export function findTonMessage(
  address: string,
  bodyHash: string,
  sinceSec: number,
): Promise<Search> {
  const known = searches.get(bodyHash);
  if (known) return known;
  const search = searchMessages(address, bodyHash, sinceSec);
  searches.set(bodyHash, search);
  const forget = () => searches.delete(bodyHash);
  search.then(({ fate }) => fate ?? forget(), forget);
  return search;
}

async function searchMessages(
  address: string,
  bodyHash: string,
  sinceSec: number,
): Promise<Search> {
  let before = '';
  let newestAt: bigint | null = null;
  for (let limit = PAGE; ; limit = LONG_PAGE) {
    const page = await readTransactions(address, limit, 'shown', before);
    newestAt ??= readBase(fieldsOf(page[0]?.transaction_id).lt ?? 0);
    const found = page.find(({ in_msg }) => fieldsOf(in_msg).body_hash === bodyHash);
    if (found) return { fate: readList(found.out_msgs).length > 0 ? 'landed' : 'failed', newestAt };
    const last = page.at(-1);
    if (!last || page.length < limit || Number(last.utime) < sinceSec) {
      return { fate: null, newestAt };
    }
    const { lt, hash } = fieldsOf(last.transaction_id);
    before = `&lt=${lt}&hash=${encodeURIComponent(String(hash))}`;
  }
}

/** The payments of an account, the newest first. */
export async function getTonActivity(
  address: string,
  limit = 15,
): Promise<readonly CoinActivityRow[]> {
  const transactions = await readTransactions(address, limit, 'asked');
  const { accountHash: owner } = tonFriendlyDecode(spellTonAddress(address));
  return transactions.flatMap(({ in_msg, out_msgs, transaction_id, utime }) => {
    const { source, value, body_hash } = fieldsOf(in_msg);
    // A message without a source is the owner's own order to pay.
    const isOwn = source === '';
    const sums = isOwn ? readList(out_msgs).map((message) => fieldsOf(message).value) : [value];
    const amount = sums.reduce<bigint>((sum, one) => sum + readBase(one ?? 0), 0n);
    if (amount === 0n) return [];
    return {
      txid: String(fieldsOf(transaction_id).hash),
      direction: isOwn ? 'out' : 'in',
      amount,
      ...(typeof utime === 'number' && { timeSec: utime }),
      ...(isOwn && typeof body_hash === 'string' && { messageId: spellMessage(owner, body_hash) }),
    } as const;
  });
}

/** The id of the message, in the same form as in the app's payments. */
const spellMessage = (owner: Uint8Array, bodyHash: string): string =>
  b64encode(tonMessageHashOf(owner, b64decodeBytes(bodyHash)));

const HOSTS = [settings.tonApi];

async function readTransactions(
  address: string,
  limit: number,
  urgency: Urgency,
  before = '',
): Promise<readonly Transaction[]> {
  const path = `/getTransactions?address=${encodeURIComponent(address)}&limit=${limit}${before}`;
  const page = await read({ path }, urgency).catch((error) => {
    // Most nodes only store new transactions, and refuse a page with an older one.
    if (!(error instanceof HttpError) || error.status === 429) throw error;
    return read({ path: `${path}&archival=true` }, urgency);
  });
  // The first transaction of a further page is the last one of the page before.
  return readList(page).map(fieldsOf);
}

async function read(request: Omit<FetchOptions, 'hosts'>, urgency: Urgency): Promise<unknown> {
  await takeTurn(urgency);
  const again = { retries: 1, backoffMs: GAP_MS };
  const answer = fieldsOf(await fetchJson({ ...request, ...again, hosts: HOSTS, isAnswer }));
  return answer.result ?? answer;
}

const isAnswer = (value: unknown): boolean => isRecord(value) && value.ok === true;

const post = (path: string, body: object) => ({
  path,
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify(body),
});

/** A refusal by the wallet's contract has an exit code. Without one, only a breakdown is certain. */
function refusalOf(answer: unknown): Error {
  const { error = 'unknown error' } = fieldsOf(answer);
  const text = String(error);
  const [first = ''] = text.split('\n');
  const [, code = ''] = /exitcode=(\d+)/.exec(text) ?? [];
  if (!code && tellsOfBreakdown(text)) return new HostTrouble('broken', first);
  return new LedgerError(code, `TON broadcast rejected: ${first}`);
}
