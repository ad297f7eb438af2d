import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { type FetchOptions, fetchJson, HttpError } from '../../core/http.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { createTurns, type Urgency } from '../../core/turns.ts';
import { settings } from '../../settings.ts';
import { notLimited, readBase, readList } from '../answers.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import { askDirectory } from '../directory.ts';
import { LedgerError } from '../ledger-error.ts';
import { spellTonAddress, tonFriendlyDecode } from './address.ts';
import { tonMessageHashOf } from './wallet.ts';

type TonAccount = {
  readonly balance: bigint;
  /** "uninit" until the first payment has installed the wallet contract. */
  readonly state: string;
  /** The current time on the chain. */
  readonly timeSec: number;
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
  const { balance, state, sync_utime } = fieldsOf(await read({ path }, urgency));
  return {
    balance: readBase(balance),
    state: state === 'uninitialized' ? 'uninit' : String(state),
    timeSec: Number(readBase(sync_utime)),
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

/** Sends a message. The code of a refusal is the exit code of the contract, such as "33". */
export async function sendTonBoc(base64: string): Promise<void> {
  await takeTurn('shown');
  try {
    const answer = await fetchJson({ ...post('/sendBoc', { boc: base64 }), hosts: HOSTS });
    if (fieldsOf(notLimited(answer)).ok === false) throw refusalOf(answer);
  } catch (error) {
    const answer = error instanceof HttpError ? parseJson(error.body) : null;
    throw typeof fieldsOf(answer).error === 'string' ? refusalOf(answer) : error;
  }
}

type Fate = 'landed' | 'failed' | null;

/** Searches by message: running ones, and those that have found the message. */
const searches = new Map<string, Promise<Fate>>();

/**
 * The state of an external message that the account received at or after this time; null if it isn't found.
 * "failed" means that the wallet accepted the message without sending the payment. With many later payments
 * a search may take longer than callers wait, so the next call continues with the same search.
 */
export function findTonMessage(address: string, bodyHash: string, sinceSec: number): Promise<Fate> {
  const known = searches.get(bodyHash);
  if (known) return known;
  const search = searchMessages(address, bodyHash, sinceSec);
  searches.set(bodyHash, search);
  const forget = () => searches.delete(bodyHash);
  search.then((fate) => fate ?? forget(), forget);
  return search;
}

async function searchMessages(address: string, bodyHash: string, sinceSec: number): Promise<Fate> {
  let before = '';
  for (let limit = PAGE; ; limit = LONG_PAGE) {
    const page = await readTransactions(address, limit, 'shown', before);
    const found = page.find(({ in_msg }) => fieldsOf(in_msg).body_hash === bodyHash);
    if (found) return readList(found.out_msgs).length > 0 ? 'landed' : 'failed';
    const last = page.at(-1);
    if (!last || page.length < limit || Number(last.utime) < sinceSec) return null;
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
  // The first transaction of a further page is the last one of the page before.
  return readList(await read({ path }, urgency)).map(fieldsOf);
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

function refusalOf(answer: unknown): LedgerError {
  const { error = 'unknown error' } = fieldsOf(answer);
  const text = String(error);
  const [first = ''] = text.split('\n');
  return new LedgerError(
    /exitcode=(\d+)/.exec(text)?.[1] ?? '',
    `TON broadcast rejected: ${first}`,
  );
}
