import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { type FetchOptions, fetchJson, HttpError } from '../../core/http.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { createTurns, type Urgency } from '../../core/turns.ts';
import type { CoinActivityRow } from '../../outbox/families/account-coin.ts';
import { settings } from '../../settings.ts';
import { notLimited, readBase, readList } from '../answers.ts';
import { askDirectory } from '../directory.ts';
import { LedgerError } from '../ledger-error.ts';
import { spellTonAddress, tonFriendlyDecode } from './address.ts';
import { tonMessageHashOf } from './wallet.ts';

export type TonAccount = {
  readonly balance: bigint;
  /** "uninit" until its contract came with a first payment. */
  readonly state: string;
  /** What time it is on the chain. */
  readonly timeSec: number;
};

type Transaction = Readonly<Record<string, unknown>>;

/** The public host takes no more; whoever pays goes before those who read. */
const GAP_MS = 1200;
const takeTurn = createTurns(GAP_MS);

const PAGE = 20;
/** The most that the host gives at once. */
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
 * Whether the address has many users, and only a comment says whose a payment is. The chain itself doesn't
 * tell; null when nobody could.
 */
export async function needsTonComment(address: string): Promise<boolean | null> {
  const entry = await askDirectory(settings.tonDirectory, address.trim());
  return entry && entry.memo_required === true;
}

/** The number that the wallet's contract wants of its next message. */
export async function getTonSeqno(address: string): Promise<bigint> {
  const query = `address=${encodeURIComponent(address)}&method=seqno&stack=[]`;
  const call = post('/runGetMethod', { address, method: 'seqno', stack: [] });
  // Some hosts take this question in the other form alone.
  const answer = await read(call, 'shown').catch(() =>
    read({ path: `/runGetMethod?${query}` }, 'shown'),
  );
  const [, seqno] = readList(readList(fieldsOf(answer).stack)[0]);
  if (typeof seqno === 'string' && /^0x[\da-f]+$/i.test(seqno)) return BigInt(seqno);
  throw new Error('wallet without a number');
}

/** A refusal has the contract's exit code, such as "33", as its code. */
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

/** By message: searches under way, and those that have found it. */
const searches = new Map<string, Promise<Fate>>();

/**
 * What became of a message that the account got from outside at this time or later; null when it isn't
 * there. A wallet takes messages whose payment it then leaves out. After many other payments a search takes longer than
 * callers wait: the next call goes on waiting for the same one.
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

/** The newest first. */
export async function getTonActivity(
  address: string,
  limit = 15,
): Promise<readonly CoinActivityRow[]> {
  const transactions = await readTransactions(address, limit, 'asked');
  const { accountHash: owner } = tonFriendlyDecode(spellTonAddress(address));
  return transactions.flatMap(({ in_msg, out_msgs, transaction_id, utime }) => {
    const { source, value, body_hash } = fieldsOf(in_msg);
    // What comes from nobody is the owner's own order to pay.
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

/** As payments name it. */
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
  // The one from which a further page starts comes again.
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
