import { fetchJson, fetchText } from '../../core/http.ts';
import { fieldsOf, notNegative, readBase, readList } from '../answers.ts';
import { isTxid, isUtxo, type Outpoint, type Utxo } from './answers.ts';
import { offerInTurn } from './broadcast.ts';
import { findAnywhere, LOOK_LIMIT_MS, readSeen, type Seen, unlessUnknown } from './find.ts';

export type BtcActivityRow = {
  readonly txid: string;
  /** Unix time of the block; null while unconfirmed. */
  readonly blockTime: number | null;
  readonly confirmed: boolean;
  /** What the address got minus what it spent: negative for a payment. */
  readonly netSats: bigint;
  readonly feeSats: number;
};

/** The client of equivalent explorers with the Esplora interface. Reads ask all of them at once. */
export function createEsplora(hosts: readonly string[]) {
  const read = (path: string) =>
    fetchJson({ hosts, path, timeoutMs: 10_000, raceHosts: true, emptyAsUndefined: true });
  const readAddress = (address: string, what = '') =>
    read(`/address/${encodeURIComponent(address)}${what}`);

  return {
    /** Unconfirmed payments are counted in. */
    async getBalance(address: string): Promise<bigint> {
      const { chain_stats, mempool_stats } = fieldsOf(await readAddress(address));
      return notNegative(balanceIn(chain_stats) + balanceIn(mempool_stats));
    },

    /** Only confirmed outputs: the others may still vanish. */
    async getUtxos(address: string): Promise<readonly Utxo[]> {
      const outputs = readList((await readAddress(address, '/utxo')) ?? []);
      return outputs
        .filter(isUtxo)
        .filter((output) => fieldsOf(fieldsOf(output).status).confirmed !== false);
    },

    /** Base units per virtual byte. */
    async getFeeRate(): Promise<number> {
      const { halfHourFee, fastestFee } = fieldsOf(await read('/v1/fees/recommended'));
      return [halfHourFee, fastestFee].find(isRate) ?? 10;
    },

    async getActivity(address: string, limit = 25): Promise<readonly BtcActivityRow[]> {
      const transactions = readList((await readAddress(address, '/txs')) ?? []);
      return transactions.slice(0, limit).map((each) => describeTransaction(each, address));
    },

    /** One attempt at each explorer in turn, until one takes the transaction. */
    broadcast: (rawHex: string): Promise<string> =>
      offerInTurn(...hosts.map((host) => () => offerTo(host, rawHex))),

    findTransaction: (txid: string): Promise<Seen | null> =>
      findAnywhere(hosts.map((host) => findAt(host, txid))),

    async findSpender({ txid, vout }: Outpoint): Promise<string | null> {
      const path = `/tx/${txid}/outspend/${vout}`;
      const answer = await unlessUnknown(
        fetchJson({ hosts, path, timeoutMs: LOOK_LIMIT_MS, isAnswer: tellsSpender }),
      );
      const { spent, txid: spender } = fieldsOf(answer);
      return spent ? String(spender) : null;
    },
  };
}

const tellsSpender = (answer: unknown): boolean => {
  const { spent, txid } = fieldsOf(answer);
  return spent === false || (spent === true && isTxid(txid));
};

async function findAt(host: string, txid: string): Promise<Seen> {
  const path = `/tx/${txid}`;
  const answer = await fetchJson({ hosts: [host], path, timeoutMs: LOOK_LIMIT_MS });
  const { txid: told, status } = fieldsOf(answer);
  return readSeen(told === txid, fieldsOf(status).confirmed === true);
}

async function offerTo(host: string, rawHex: string): Promise<string> {
  const answer = await fetchText({
    hosts: [host],
    path: '/tx',
    method: 'POST',
    headers: { 'Content-Type': 'text/plain' },
    body: rawHex,
    timeoutMs: 15_000,
  });
  const txid = answer.trim();
  if (/^[\da-f]{64}$/.test(txid)) return txid;
  throw new Error(`Broadcast failed: ${txid.slice(0, 120)}`);
}

function balanceIn(stats: unknown): bigint {
  const { funded_txo_sum, spent_txo_sum } = fieldsOf(stats);
  return readBase(funded_txo_sum) - readBase(spent_txo_sum);
}

function describeTransaction(transaction: unknown, address: string): BtcActivityRow {
  const { txid, status, fee, vin, vout } = fieldsOf(transaction);
  const { confirmed, block_time } = fieldsOf(status);
  const spent = readList(vin).map((input) => fieldsOf(input).prevout);
  return {
    txid: String(txid),
    blockTime: typeof block_time === 'number' ? block_time : null,
    confirmed: confirmed === true,
    netSats: sumFor(address, readList(vout)) - sumFor(address, spent),
    feeSats: typeof fee === 'number' ? fee : 0,
  };
}

const sumFor = (address: string, outputs: readonly unknown[]): bigint =>
  outputs
    .map(fieldsOf)
    .filter((output) => output.scriptpubkey_address === address)
    .reduce((sum, { value }) => sum + readBase(value ?? 0), 0n);

const isRate = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;
