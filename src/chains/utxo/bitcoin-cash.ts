import { firstGood } from '../../core/first-good.ts';
import { fetchJson, fetchText } from '../../core/http.ts';
import { fieldsOf, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notNegative, readBase, readList } from '../answers.ts';
import { offersToProxy, readFromProxy } from '../chain-proxy.ts';
import { compareHosts, hostsInStep } from '../compare-hosts.ts';
import { firstOf, isTxid, isUtxo, type Outpoint, type Utxo } from './answers.ts';
import { offerInTurn } from './broadcast.ts';
import { findAnywhere, LOOK_LIMIT_MS, readSeen, type Seen, unlessUnknown } from './find.ts';
import type { UtxoExplorer } from './utxo-explorer.ts';

export type BchActivityRow = {
  readonly txid: string;
  readonly confirmed: boolean;
  readonly blockHeight: number | null;
};

const PREFIX = 'bitcoincash:';

/** The chain proxy, a public mirror and a public dashboard, in the order in which they are asked. */
const PROVIDERS = {
  proxy: settings.chainProxyOrigin,
  mirror: settings.bitcoinCashMirror,
  dashboard: settings.bitcoinCashDashboard,
} as const;
type Provider = keyof typeof PROVIDERS;

/** How long a comparison of the newest blocks is valid. The dashboard blocks clients that ask often. */
const HEIGHTS_FRESH_MS = 600_000;

/** The providers that are up to date. The mirror was once weeks behind. */
async function findCurrent(): Promise<readonly Provider[]> {
  const hosts = Object.values(PROVIDERS);
  await compareHosts({ hosts, readNewest: readHeight, usualGap: 1, freshMs: HEIGHTS_FRESH_MS });
  const inStep = hostsInStep(hosts);
  const providers = Object.keys(PROVIDERS) as Provider[];
  return providers.filter((provider) => inStep.includes(PROVIDERS[provider]));
}

async function readHeight(host: string): Promise<number> {
  if (host === PROVIDERS.mirror) {
    return Number(readBase(await readFromMirror('/blockchain/getBlockCount')));
  }
  if (host === PROVIDERS.proxy) throw new Error('the proxy tells no height');
  const { data } = fieldsOf(await fetchDashboard('/stats'));
  return Number(readBase(fieldsOf(data).best_block_height));
}

const readInTurn = async <T>(reads: Readonly<Record<Provider, () => Promise<T>>>): Promise<T> =>
  firstGood((await findCurrent()).map((provider) => reads[provider]));

export const getBchBalance = (address: string): Promise<bigint> =>
  readInTurn({
    async proxy() {
      const answer = await readFromProxy(`/bch/balance?address=${inQuery(address)}`);
      return notNegative(readBase(fieldsOf(answer).balanceSat));
    },
    async mirror() {
      const answer = await readFromMirror(`/address/details/${withPrefix(address)}`);
      return notNegative(readBase(fieldsOf(answer).balanceSat));
    },
    async dashboard() {
      const entry = entryIn(await readFromDashboard(address, 'limit=0'));
      // The dashboard uses either of these two names.
      const { balance } = { ...fieldsOf(entry.address), ...fieldsOf(entry.address_stats) };
      return notNegative(readBase(balance));
    },
  });

export const getBchUtxos = async (address: string): Promise<readonly Utxo[]> =>
  (await readOutputs(address)).confirmed;

/** Outputs count as confirmed if a provider doesn't return their block. */
const readOutputs = (address: string) =>
  readInTurn({
    async proxy() {
      const answer = await readFromProxy(`/bch/utxo?address=${inQuery(address)}`);
      return sortOutputs(
        readList(answer).map(fieldsOf),
        ({ txid, vout = 0, value = 0 }) => ({ txid, vout, value }),
        ({ confirmations }) => confirmations === 0,
      );
    },
    async mirror() {
      const answer = await readFromMirror(`/address/utxo/${withPrefix(address)}`);
      return sortOutputs(
        readList(fieldsOf(answer).utxos ?? answer).map(fieldsOf),
        ({ txid, vout = 0, satoshis, amount }) => ({
          txid,
          vout,
          value: satoshis ?? Math.round(Number(amount) * 1e8),
        }),
        ({ confirmations }) => confirmations === 0,
      );
    },
    async dashboard() {
      const answer = await readFromDashboard(address, 'utxo&limit=50');
      return sortOutputs(
        readList(fieldsOf(answer).utxo ?? entryIn(answer).utxo).map(fieldsOf),
        ({ txid, transaction_hash, vout, index, value }) => ({
          txid: txid ?? transaction_hash,
          vout: vout ?? index,
          value,
        }),
        ({ block_id }) => block_id === -1,
      );
    },
  });

type Fields = Readonly<Record<string, unknown>>;

function sortOutputs(
  rows: readonly Fields[],
  read: (row: Fields) => Fields,
  isWaiting: (row: Fields) => boolean,
): { readonly confirmed: readonly Utxo[]; readonly waiting: readonly Utxo[] } {
  const money = rows.filter((row) => !holdsToken(row));
  const list = (waits: boolean) => money.filter((row) => isWaiting(row) === waits).map(read);
  return { confirmed: list(false).filter(isUtxo), waiting: list(true).filter(isUtxo) };
}

/**
 * Whether an output carries a token (CashTokens or SLP), which a payment would destroy. Each host has its own name
 * for the field, such as "tokenData", "token_data" or "tokenId".
 */
const holdsToken = (row: Fields): boolean =>
  Object.entries(row).some(([name, value]) => /^(is_?)?token/i.test(name) && !!value);

/** The fee rate in satoshis per byte. It never rejects. */
export const getBchFeeRate = (): Promise<number> =>
  firstOf(
    async () => wholeRate(fieldsOf(await readFromProxy('/bch/fee')).satVb),
    async () => {
      const { data } = fieldsOf(await fetchDashboard('/stats'));
      return wholeRate(fieldsOf(data).suggested_transaction_fee_per_byte_sat ?? 1);
    },
    async () => 2,
  );

export const getBchActivity = (address: string, limit = 25): Promise<readonly BchActivityRow[]> =>
  readInTurn({
    async proxy() {
      const answer = await readFromProxy(`/bch/txs?address=${inQuery(address)}&limit=${limit}`);
      return describeRows(answer);
    },
    async mirror() {
      const answer = await readFromMirror(`/address/transactions/${withPrefix(address)}`);
      return describeRows(fieldsOf(answer).txs ?? answer).slice(0, limit);
    },
    async dashboard() {
      const { transactions } = entryIn(await readFromDashboard(address, `limit=${limit}`));
      return readList(transactions)
        .filter(isTxid)
        .map((txid) => ({ txid, confirmed: true, blockHeight: null }));
    },
  });

/** Broadcasts the transaction to one provider after the other, until one returns its id. */
export function broadcastBch(rawHex: string): Promise<string> {
  let mirrorFailure: unknown;
  return offerInTurn(
    rawHex,
    ...offersToProxy('/bch/broadcast', rawHex),
    () =>
      broadcastAtMirror(rawHex).catch((error) => {
        mirrorFailure = error;
        throw error;
      }),
    async () => {
      const answer = await fetchJson({
        hosts: [PROVIDERS.dashboard],
        path: '/push/transaction',
        method: 'POST',
        headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
        body: `data=${rawHex}`,
        timeoutMs: 10_000,
      });
      const { transaction_hash } = fieldsOf(fieldsOf(answer).data);
      if (isTxid(transaction_hash)) return transaction_hash;
      throw mirrorFailure ?? new Error('Dashboard broadcast returned no txid');
    },
  );
}

async function broadcastAtMirror(rawHex: string): Promise<string> {
  const answer = await fetchText({
    hosts: [PROVIDERS.mirror],
    path: `/rawtransactions/sendRawTransaction/${rawHex}`,
    timeoutMs: 12_000,
  });
  // The id may be plain text, a JSON string or in an object. As JSON, an id of digits only would become a
  // number.
  const txid = /^"?([\da-f]{64})"?$/i.exec(answer.trim())?.[1] ?? fieldsOf(parseJson(answer)).txid;
  if (isTxid(txid)) return txid;
  throw new Error('Mirror broadcast returned no txid');
}

/** Asks the mirror and the dashboard, because the proxy only knows addresses. */
async function findTransaction(txid: string): Promise<Seen | null> {
  const current = await findCurrent();
  return findAnywhere([
    ...(current.includes('mirror') ? [findAtMirror(txid)] : []),
    ...(current.includes('dashboard') ? [findAtDashboard(txid)] : []),
  ]);
}

async function findAtMirror(name: string): Promise<Seen> {
  const { txid, confirmations } = await lookAtMirror(name);
  return readSeen(txid === name, Number(confirmations) > 0);
}

async function findAtDashboard(txid: string): Promise<Seen | null> {
  const entry = await lookAtDashboard(txid);
  const { hash, block_id } = fieldsOf(entry?.transaction);
  return entry && readSeen(hash === txid, Number(block_id) > 0);
}

const findSpender = ({ txid, vout }: Outpoint): Promise<string | null> =>
  unlessUnknown(
    readInTurn({
      proxy: () => Promise.reject(new Error('the proxy knows addresses only')),
      async mirror() {
        const outputs = readList((await lookAtMirror(txid)).vout).map(fieldsOf);
        return readSpender(outputs.find(({ n }) => n === vout)?.spentTxId);
      },
      async dashboard() {
        const entry = await lookAtDashboard(txid);
        // An unknown transaction has no spent outputs.
        if (!entry) return null;
        const outputs = readList(entry.outputs ?? []).map(fieldsOf);
        return readSpender(outputs.find(({ index }) => index === vout)?.spending_transaction_hash);
      },
    }),
  );

/** Throws if the field is missing, because that doesn't mean that the output is unspent. */
function readSpender(spender: unknown): string | null {
  if (spender === null || isTxid(spender)) return spender;
  throw new Error('explorer answer without a spender');
}

const lookAtMirror = async (txid: string) =>
  fieldsOf(
    await fetchJson({
      hosts: [PROVIDERS.mirror],
      path: `/transaction/details/${txid}`,
      timeoutMs: LOOK_LIMIT_MS,
    }),
  );

/** Null if the dashboard doesn't know the transaction. */
async function lookAtDashboard(txid: string) {
  const path = `/dashboards/transaction/${txid}`;
  const answer = await fetchJson({ hosts: [PROVIDERS.dashboard], path, timeoutMs: LOOK_LIMIT_MS });
  const { data, context } = fieldsOf(answer);
  if (fieldsOf(context).error) throw new Error('the dashboard refuses to tell');
  const entry = fieldsOf(data)[txid];
  return entry === undefined ? null : fieldsOf(entry);
}

const readFromMirror = (path: string) =>
  fetchJson({
    hosts: [PROVIDERS.mirror],
    path,
    timeoutMs: 12_000,
    minSpacingMs: 300,
    cooldownMs: 300_000,
  });

const fetchDashboard = (path: string) =>
  fetchJson({
    hosts: [PROVIDERS.dashboard],
    path,
    timeoutMs: 10_000,
    retries: 1,
    minSpacingMs: 600,
    cooldownMs: 900_000,
  });

const readFromDashboard = (address: string, query: string) =>
  fetchDashboard(`/dashboards/address/${encodeURIComponent(withoutPrefix(address))}?${query}`);

/** The dashboard's answer has an entry for each requested address. Here it is always one. */
const entryIn = (answer: unknown) => fieldsOf(Object.values(fieldsOf(fieldsOf(answer).data))[0]);

const describeRows = (list: unknown): readonly BchActivityRow[] =>
  readList(list).flatMap((row) => {
    // The proxy and the mirror use different names for the block height. For unconfirmed transactions the
    // mirror returns -1.
    const { txid, confirmations, blockheight, block = blockheight } = fieldsOf(row);
    if (!isTxid(txid)) return [];
    const blockHeight = typeof block === 'number' && block > 0 ? block : null;
    return [{ txid, confirmed: Number(confirmations) > 0, blockHeight }];
  });

function wholeRate(perByte: unknown): number {
  if (typeof perByte !== 'number') throw new Error('no fee rate');
  return Math.max(1, Math.ceil(perByte));
}

/**
 * Removes the prefix. An address with a prefix in capitals becomes lower case, because mixed case is
 * invalid.
 */
const withoutPrefix = (address: string) => {
  const lower = address.toLowerCase();
  return lower.startsWith(PREFIX) ? lower.slice(PREFIX.length) : address;
};
const withPrefix = (address: string) => PREFIX + encodeURIComponent(withoutPrefix(address));
const inQuery = (address: string) => encodeURIComponent(PREFIX + withoutPrefix(address));

export const bchExplorer: UtxoExplorer = {
  getUtxos: getBchUtxos,
  getWaiting: async (address) => (await readOutputs(address)).waiting,
  getFeeRate: getBchFeeRate,
  broadcast: broadcastBch,
  findTransaction,
  findSpender,
};
