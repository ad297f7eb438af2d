import { fetchJson } from '../../core/http.ts';
import { msSince } from '../../core/ms-since.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notNegative, readBase, readList } from '../answers.ts';
import { offersToProxy } from '../chain-proxy.ts';
import { isTxid, isUtxo, type Outpoint, type Utxo } from './answers.ts';
import { offerInTurn } from './broadcast.ts';
import { LOOK_LIMIT_MS, readSeen, type Seen, unlessUnknown } from './find.ts';
import { createValueFinder } from './proven-values.ts';
import type { UtxoExplorer } from './utxo-explorer.ts';

/** An output or an input of the address. A payment with change has two rows. */
export type DogeActivityRow = {
  readonly txid: string;
  readonly received: boolean;
  readonly value: bigint;
  readonly confirmed: boolean;
  readonly blockHeight: number | null;
};

const HOSTS = [settings.dogecoinApi];

/**
 * The explorer allows about 100 requests an hour and 3 a second. So the balance, the history and the home
 * tab share an answer for this time.
 */
const SHARED_MS = 60_000;
/** After an own payment, older answers would soon be wrong. */
const SHARED_AFTER_PAYMENT_MS = 3000;
const PAYMENT_SETTLES_MS = 120_000;
const SPACING_MS = 350;

const shared = new Map<string, { readonly askedAt: number; readonly answer: Promise<unknown> }>();
let paidAt = Number.NEGATIVE_INFINITY;

const read = (path: string) => fetchJson({ hosts: HOSTS, path, timeoutMs: 10_000, retries: 1 });

async function readAddress(address: string, query: string, sharedMs: number) {
  const path = `/addrs/${encodeURIComponent(address)}?${query}`;
  const last = shared.get(path);
  if (last && msSince(last.askedAt) < sharedMs) return fieldsOf(await last.answer);
  const answer = read(path);
  shared.set(path, { askedAt: Date.now(), answer });
  answer.catch(() => shared.delete(path));
  return fieldsOf(await answer);
}

function readOverview(address: string) {
  const hasJustPaid = msSince(paidAt) < PAYMENT_SETTLES_MS;
  return readAddress(address, 'limit=50', hasJustPaid ? SHARED_AFTER_PAYMENT_MS : SHARED_MS);
}

/** The balance, including unconfirmed payments. */
export async function getDogeBalance(address: string): Promise<bigint> {
  const { balance, unconfirmed_balance } = await readOverview(address);
  return notNegative(readBase(balance) + readBase(unconfirmed_balance ?? 0));
}

export const getDogeUtxos = (address: string): Promise<readonly Utxo[]> =>
  readOutputs(address, 'txrefs');

/** Requests as many outputs as the explorer lists at once. Any further ones can't be spent. */
async function readOutputs(
  address: string,
  list: 'txrefs' | 'unconfirmed_txrefs',
): Promise<readonly Utxo[]> {
  const { balance, [list]: outputs = [] } = await readAddress(
    address,
    'unspentOnly=true&limit=2000',
    // Confirmed and unconfirmed outputs are read at the same time.
    1000,
  );
  // An empty address has no lists, but always a balance. Without a balance the answer is invalid.
  readBase(balance);
  return readList(outputs)
    .map(fieldsOf)
    .filter(({ spent }) => !spent)
    .map(({ tx_hash, tx_output_n, value }) => ({ txid: tx_hash, vout: tx_output_n, value }))
    .filter(isUtxo);
}

/** The fee rate in koinu per byte. */
export async function getDogeFeeRate(): Promise<number> {
  const { medium_fee_per_kb, high_fee_per_kb } = fieldsOf(await read(''));
  const perKb = Number(medium_fee_per_kb ?? high_fee_per_kb ?? 1000);
  return Math.max(1, Math.ceil(perKb / 1000) || 1);
}

export async function getDogeActivity(address: string): Promise<readonly DogeActivityRow[]> {
  const { unconfirmed_txrefs, txrefs } = await readOverview(address);
  return [...readList(unconfirmed_txrefs ?? []), ...readList(txrefs ?? [])]
    .slice(0, 25)
    .map(fieldsOf)
    .map(({ tx_hash, tx_output_n, value, block_height }) => ({
      txid: String(tx_hash),
      received: typeof tx_output_n === 'number' && tx_output_n >= 0,
      value: readBase(value),
      confirmed: typeof block_height === 'number' && block_height > 0,
      blockHeight: typeof block_height === 'number' ? block_height : null,
    }));
}

/** Broadcasts the transaction to the chain proxy and, if that returns no id, to the explorer. */
export function broadcastDoge(rawHex: string): Promise<string> {
  paidAt = Date.now();
  shared.clear();
  return offerInTurn(rawHex, ...offersToProxy('/doge/broadcast', rawHex), async () => {
    const answer = await fetchJson({
      hosts: HOSTS,
      path: '/txs/push',
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ tx: rawHex }),
      timeoutMs: 10_000,
    });
    const { tx, hash } = fieldsOf(answer);
    const txid = fieldsOf(tx).hash ?? hash;
    if (isTxid(txid)) return txid;
    throw new Error('Broadcast returned no txid');
  });
}

const findTransaction = (txid: string): Promise<Seen | null> =>
  unlessUnknown(
    readTransaction(txid).then(({ hash, block_height }) =>
      readSeen(hash === txid, Number(block_height) > 0),
    ),
  );

async function findSpender(outpoint: Outpoint): Promise<string | null> {
  const output = await findOutput(outpoint);
  if (output === undefined) throw new Error('explorer answer without the output');
  const { spent_by } = fieldsOf(output);
  return isTxid(spent_by) ? spent_by : null;
}

const findValue = createValueFinder(async (txid) => {
  const path = `/txs/${txid}?includeHex=true`;
  const answer = await fetchJson({
    hosts: HOSTS,
    path,
    timeoutMs: LOOK_LIMIT_MS,
    minSpacingMs: SPACING_MS,
  });
  return fieldsOf(answer).hex;
});

/**
 * Null if the transaction is unknown. The limit is needed, because by default only the first 20 outputs are
 * listed.
 */
const findOutput = ({ txid, vout }: Outpoint): Promise<unknown> =>
  unlessUnknown(
    readTransaction(txid, `?limit=${vout + 1}`).then(({ outputs }) => readList(outputs)[vout]),
  );

const readTransaction = async (txid: string, query = '') =>
  fieldsOf(
    await fetchJson({ hosts: HOSTS, path: `/txs/${txid}${query}`, timeoutMs: LOOK_LIMIT_MS }),
  );

export const dogeExplorer: UtxoExplorer = {
  getUtxos: getDogeUtxos,
  getWaiting: (address) => readOutputs(address, 'unconfirmed_txrefs'),
  getFeeRate: getDogeFeeRate,
  broadcast: broadcastDoge,
  findTransaction,
  findSpender,
  findValue,
};
