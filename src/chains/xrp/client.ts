import { fetchJson } from '../../core/http.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notLimited, notNegative, readBase, readList } from '../answers.ts';
import { askForFee } from '../ask-for-fee.ts';
import type { CoinActivityRow } from '../coin-activity.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { LedgerError } from '../ledger-error.ts';
import { HostTrouble } from '../offer.ts';

export type XrpAccountInfo = {
  /** As decimal text; "0" for an account that isn't open yet. */
  readonly balanceDrops: string;
  /** The sequence number of the account's next transaction. */
  readonly sequence: number;
  readonly funded: boolean;
  /** The number of objects that the account owns in the ledger. Each one increases the reserve. */
  readonly ownerCount: number;
  /**
   * True if payments need a destination tag, for example because an exchange uses the account for many
   * customers.
   */
  readonly needsTag: boolean;
};

/** The ledger's times begin at 2000-01-01. */
const XRP_EPOCH_SECONDS = 946_684_800;

const NEEDS_TAG = 0x0002_0000;
const UNFUNDED: XrpAccountInfo = {
  balanceDrops: '0',
  sequence: 0,
  funded: false,
  ownerCount: 0,
  needsTag: false,
};

/** Calls a server. The XRP Ledger has its own variant of JSON-RPC. */
export async function xrpRpc(
  method: string,
  params: readonly unknown[] = [],
  hosts = settings.xrpRpc,
): Promise<Readonly<Record<string, unknown>>> {
  const isRead = method !== 'submit';
  const answer = await fetchJson({
    hosts,
    path: '/',
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ method, params }),
    ...(isRead && { retries: 1, isAnswer: isUsable }),
  });
  const result = fieldsOf(fieldsOf(notLimited(answer)).result);
  if (result.status !== 'error') return result;
  const { error = 'XRPL error', error_message = error, searched_all } = result;
  // For a payment the next server is asked. This one may have passed it on before the connection broke.
  if (!isRead && BUSY.includes(String(error))) {
    throw new HostTrouble(error === 'failedToForward' ? 'broken' : 'turned away', String(error));
  }
  if (searched_all === false) {
    throw new LedgerError('notSearched', 'the server has not all of these ledgers');
  }
  throw new LedgerError(String(error), String(error_message));
}

/** The "current" ledger also includes payments that aren't final yet. */
export async function getXrpAccount(
  account: string,
  ledger_index: 'validated' | 'current' = 'validated',
): Promise<XrpAccountInfo> {
  try {
    const { account_data } = await xrpRpc('account_info', [{ account, ledger_index }]);
    const { Balance, Sequence, OwnerCount, Flags } = fieldsOf(account_data);
    return {
      balanceDrops: String(readBase(Balance)),
      sequence: Number(Sequence),
      funded: true,
      ownerCount: Number(OwnerCount),
      needsTag: (Number(Flags) & NEEDS_TAG) !== 0,
    };
  } catch (error) {
    if (error instanceof LedgerError && error.code === 'actNotFound') return UNFUNDED;
    throw error;
  }
}

/** The balance without the reserve, which can't be spent. */
export async function getXrpBalance(address: string): Promise<bigint> {
  const { funded, balanceDrops, ownerCount } = await getXrpAccount(address);
  return funded ? notNegative(BigInt(balanceDrops) - (await getXrpReserveDrops(ownerCount))) : 0n;
}

/** The current fee of a payment. */
export async function getXrpFeeDrops(): Promise<bigint> {
  try {
    return await askForFee(settings.xrpRpc, async (host) => {
      const { drops } = await xrpRpc('fee', [], [host]);
      const fee = Math.ceil(Number(fieldsOf(drops).open_ledger_fee));
      return BigInt(Math.min(Math.max(fee, 10), 100_000));
    });
  } catch {
    return 12n;
  }
}

/** The reserve of an account that owns this many objects. */
export async function getXrpReserveDrops(ownerCount: number): Promise<bigint> {
  try {
    const { info } = await xrpRpc('server_info');
    const { reserve_base_xrp, reserve_inc_xrp } = fieldsOf(fieldsOf(info).validated_ledger);
    return toDrops(reserve_base_xrp) + toDrops(reserve_inc_xrp) * BigInt(ownerCount);
  } catch {
    return 1_000_000n;
  }
}

export const XRP_SERVERS: ChainHosts = {
  hosts: settings.xrpRpc,
  readNewest: (host) => getXrpLedgerIndex([host]),
  usualGap: 8,
};

/** The index of the newest final ledger. */
export async function getXrpLedgerIndex(hosts = settings.xrpRpc): Promise<number> {
  const { ledger_index } = await xrpRpc('ledger', [{ ledger_index: 'validated' }], hosts);
  if (Number.isSafeInteger(ledger_index)) return ledger_index as number;
  throw new Error('ledger answer without an index');
}

/**
 * The state of a transaction; null if the server doesn't know it. Some servers lack old ledgers. With a
 * range of at most 1000 ledgers, null means that the transaction is in none of them.
 */
export async function findXrpTransaction(
  hash: string,
  range: { min_ledger?: number; max_ledger?: number } = {},
): Promise<'waiting' | 'landed' | 'failed' | null> {
  try {
    const { validated, meta } = await xrpRpc('tx', [{ transaction: hash.toUpperCase(), ...range }]);
    if (validated !== true) return 'waiting';
    return fieldsOf(meta).TransactionResult === 'tesSUCCESS' ? 'landed' : 'failed';
  } catch (error) {
    if (error instanceof LedgerError && error.code === 'txnNotFound') return null;
    throw error;
  }
}

/** Follows the code of a refusal if the server has neither kept the transaction nor passed it on. */
export const NOT_KEPT = ' (not kept)';

/** Submits a transaction. The code of a refusal is the engine's result. */
export async function submitXrpBlob(blobHex: string, hosts = settings.xrpRpc): Promise<string> {
  const answer = await xrpRpc('submit', [{ tx_blob: blobHex }], hosts);
  const { tx_json, engine_result } = answer;
  const code = typeof engine_result === 'string' ? engine_result : 'no engine result';
  if (!TAKEN.includes(code)) {
    const isNotKept = ['applied', 'broadcast', 'kept', 'queued'].every(
      (name) => answer[name] === false,
    );
    throw new LedgerError(
      isNotKept ? code + NOT_KEPT : code,
      `XRPL rejected the transaction: ${code}`,
    );
  }
  const { hash } = fieldsOf(tx_json);
  if (typeof hash !== 'string') throw new Error('submit returned no hash');
  return hash;
}

/**
 * Payments of XRP from and to the account, the newest first. The server also lists payments between others that
 * used the account's offer on the exchange, and those that failed.
 */
export async function getXrpActivity(
  account: string,
  limit = 25,
): Promise<readonly CoinActivityRow[]> {
  const range = { ledger_index_min: -1, ledger_index_max: -1 };
  const { transactions } = await xrpRpc('account_tx', [
    { account, ...range, limit, forward: false },
  ]);
  return readList(transactions ?? []).flatMap((entry) => {
    const { tx, meta } = fieldsOf(entry);
    const { hash, date, Account, Destination } = fieldsOf(tx);
    const { delivered_amount, TransactionResult } = fieldsOf(meta);
    const isOwn = Account === account || Destination === account;
    if (!isOwn || TransactionResult !== 'tesSUCCESS') return [];
    // The amount of any other currency is an object, not a text.
    if (typeof delivered_amount !== 'string' || !/^\d+$/.test(delivered_amount)) return [];
    return {
      txid: String(hash),
      direction: Account === account ? 'out' : 'in',
      amount: BigInt(delivered_amount),
      ...(typeof date === 'number' && { timeSec: date + XRP_EPOCH_SECONDS }),
    } as const;
  });
}

/** Results that mean that the server has the transaction, applied or queued. */
const TAKEN = ['tesSUCCESS', 'terQUEUED', 'tefALREADY'];

/** Errors of a server that is temporarily unavailable. Another server may answer. */
const BUSY = [
  ...['slowDown', 'tooBusy', 'noNetwork', 'noCurrent', 'noClosed'],
  ...['notReady', 'failedToForward', 'amendmentBlocked'],
];

function isUsable(answer: unknown): boolean {
  const { result } = fieldsOf(answer);
  const { status, error } = fieldsOf(result);
  return status === 'success' || (status === 'error' && !BUSY.includes(String(error)));
}

const toDrops = (xrp: unknown): bigint => BigInt(Math.round(Number(xrp) * 1e6));
