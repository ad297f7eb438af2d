import { type FetchOptions, fetchJson, fetchText } from '../../core/http.ts';
import { fieldsOf, isFilled } from '../../core/parse.ts';
import { notNegative, readBase, readList } from '../answers.ts';
import { comeInTime } from '../come-in-time.ts';
import { compareHosts, hostsInStep } from '../compare-hosts.ts';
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
  /** Of a payment from this address alone to a single recipient: what he got, without the fee. */
  readonly sent?: { readonly to: string; readonly sats: bigint };
};

/** By then the fee is made of what has come. */
const FEE_LIMIT_MS = 3000;
const USUAL_FEE_RATE = 10;
/** Explorers take some seconds for a new block. */
const USUAL_GAP = 1;

/** The client of equivalent explorers with the Esplora interface. Reads ask all of them at once. */
export function createEsplora(hosts: readonly string[]) {
  /** Without those that stand still. */
  async function findCurrent(): Promise<readonly string[]> {
    await compareHosts({ hosts, readNewest: readHeight, usualGap: USUAL_GAP });
    return hostsInStep(hosts);
  }
  const readAddress = (address: string, what: string, options: Partial<FetchOptions> = {}) =>
    fetchJson({
      hosts: hostsInStep(hosts),
      path: `/address/${encodeURIComponent(inSmall(address))}${what}`,
      timeoutMs: 10_000,
      raceHosts: true,
      ...options,
    });

  /** Payments are made of them: an explorer that stands still lists what is spent by now. */
  async function readOutputs(address: string, isConfirmed: boolean): Promise<readonly Utxo[]> {
    const outputs = readList(await readAddress(address, '/utxo', { hosts: await findCurrent() }));
    return outputs
      .filter(isUtxo)
      .filter((output) => (fieldsOf(fieldsOf(output).status).confirmed !== false) === isConfirmed);
  }

  return {
    /** Unconfirmed payments are counted in. */
    async getBalance(address: string): Promise<bigint> {
      const { chain_stats, mempool_stats } = fieldsOf(await readAddress(address, ''));
      return notNegative(balanceIn(chain_stats) + balanceIn(mempool_stats));
    },

    getUtxos: (address: string) => readOutputs(address, true),
    getWaiting: (address: string) => readOutputs(address, false),

    /** Base units per virtual byte: the lower middle of what the explorers say, as one alone may err. */
    async getFeeRate(): Promise<number> {
      const fees = await comeInTime((await findCurrent()).map(readFees), FEE_LIMIT_MS);
      // A fee for the next block counts only where nobody tells one for the next few.
      const rate =
        lowerMiddle(fees.map((fee) => fee?.halfHourFee)) ??
        lowerMiddle(fees.map((fee) => fee?.fastestFee));
      return rate ?? USUAL_FEE_RATE;
    },

    async getActivity(address: string, limit = 25): Promise<readonly BtcActivityRow[]> {
      const answer = await readAddress(address, '/txs', { emptyAsUndefined: true });
      const transactions = readList(answer ?? []);
      return transactions
        .slice(0, limit)
        .map((each) => describeTransaction(each, inSmall(address)));
    },

    /** One attempt at each explorer in turn, until one takes the transaction. */
    async broadcast(rawHex: string): Promise<string> {
      const current = await findCurrent();
      // One that stands still may take it, and pass it on to nobody.
      const others = hosts.filter((host) => !current.includes(host));
      return offerInTurn(
        rawHex,
        ...[...current, ...others].map((host) => () => offerTo(host, rawHex)),
      );
    },

    findTransaction: async (txid: string): Promise<Seen | null> =>
      findAnywhere((await findCurrent()).map((host) => findAt(host, txid))),

    async findSpender({ txid, vout }: Outpoint): Promise<string | null> {
      const path = `/tx/${txid}/outspend/${vout}`;
      const answer = await unlessUnknown(
        fetchJson({
          hosts: await findCurrent(),
          path,
          timeoutMs: LOOK_LIMIT_MS,
          isAnswer: tellsSpender,
        }),
      );
      const { spent, txid: spender } = fieldsOf(answer);
      return spent ? String(spender) : null;
    },
  };
}

async function readHeight(host: string): Promise<number> {
  const path = '/blocks/tip/height';
  const text = await fetchText({ hosts: [host], path, timeoutMs: 3000 });
  return Number(readBase(text.trim()));
}

const readFees = async (host: string) =>
  fieldsOf(await fetchJson({ hosts: [host], path: '/v1/fees/recommended', timeoutMs: 10_000 }));

function lowerMiddle(values: readonly unknown[]): number | undefined {
  const rates = values.filter(isRate).sort((one, other) => one - other);
  return rates[Math.floor((rates.length - 1) / 2)];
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

/** QR codes have the newer addresses in capitals, and explorers tell them in small letters. */
const inSmall = (address: string): string =>
  /^(BC|LTC)1/.test(address) ? address.toLowerCase() : address;

function balanceIn(stats: unknown): bigint {
  const { funded_txo_sum, spent_txo_sum } = fieldsOf(stats);
  return readBase(funded_txo_sum) - readBase(spent_txo_sum);
}

function describeTransaction(transaction: unknown, address: string): BtcActivityRow {
  const { txid, status, fee, vin, vout } = fieldsOf(transaction);
  const { confirmed, block_time } = fieldsOf(status);
  const spent = readList(vin).map((input) => fieldsOf(input).prevout);
  const netSats = sumFor(address, readList(vout)) - sumFor(address, spent);
  const feeSats = typeof fee === 'number' ? fee : 0;
  const to =
    readList(vout)
      .map((output) => fieldsOf(output).scriptpubkey_address)
      .filter(isFilled)
      .find((other) => other !== address) ?? '';
  const sats = sumFor(to, readList(vout));
  return {
    txid: String(txid),
    blockTime: typeof block_time === 'number' ? block_time : null,
    confirmed: confirmed === true,
    netSats,
    feeSats,
    // With a second recipient or a second payer, the sum is another one.
    ...(to !== '' && netSats + sats + BigInt(feeSats) === 0n && { sent: { to, sats } }),
  };
}

const sumFor = (address: string, outputs: readonly unknown[]): bigint =>
  outputs
    .map(fieldsOf)
    .filter((output) => output.scriptpubkey_address === address)
    .reduce((sum, { value }) => sum + readBase(value ?? 0), 0n);

const isRate = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;
