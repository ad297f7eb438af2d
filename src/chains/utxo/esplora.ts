import { type FetchOptions, fetchJson, fetchText } from '../../core/http.ts';
import { fieldsOf, isFilled, isFiniteNumber } from '../../core/parse.ts';
import { notNegative, readBase, readList } from '../answers.ts';
import { comeInTime } from '../come-in-time.ts';
import { compareHosts, hostsInStep } from '../compare-hosts.ts';
import { isTxid, isUtxo, type Outpoint, type Utxo } from './answers.ts';
import { offerInTurn } from './broadcast.ts';
import { findAnywhere, LOOK_LIMIT_MS, readSeen, type Seen, unlessUnknown } from './find.ts';

export type BtcActivityRow = {
  readonly txid: string;
  /** Unix time of the block; null for an unconfirmed transaction. */
  readonly blockTime: number | null;
  readonly confirmed: boolean;
  /** The change of the address's balance. It is negative for a payment. */
  readonly netSats: bigint;
  readonly feeSats: number;
  /**
   * Only for a payment from this address alone to a single recipient: the recipient and his amount, without
   * the fee.
   */
  readonly sent?: { readonly to: string; readonly sats: bigint };
};

/** After this time the fee is computed from the answers so far. */
const FEE_LIMIT_MS = 3000;
const USUAL_FEE_RATE = 10;
/** Explorers need some seconds to process a new block. */
const USUAL_GAP = 1;

/** A client for equivalent explorers with the Esplora API. Reads are sent to all of them at the same time. */
export function createEsplora(hosts: readonly string[]) {
  /** The explorers that are up to date. */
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

  /**
   * Only explorers that are up to date are asked. Others may list spent outputs, which a payment can't use.
   */
  async function readOutputs(address: string, isConfirmed: boolean): Promise<readonly Utxo[]> {
    const outputs = readList(await readAddress(address, '/utxo', { hosts: await findCurrent() }));
    return outputs
      .filter(isUtxo)
      .filter((output) => (fieldsOf(fieldsOf(output).status).confirmed !== false) === isConfirmed);
  }

  return {
    /** The balance, including unconfirmed payments. */
    async getBalance(address: string): Promise<bigint> {
      const { chain_stats, mempool_stats } = fieldsOf(await readAddress(address, ''));
      return notNegative(balanceIn(chain_stats) + balanceIn(mempool_stats));
    },

    getUtxos: (address: string) => readOutputs(address, true),
    getWaiting: (address: string) => readOutputs(address, false),

    /**
     * The fee rate in base units per virtual byte. It is the lower median of all explorers, because a
     * single one may be wrong.
     */
    async getFeeRate(): Promise<number> {
      const fees = await comeInTime((await findCurrent()).map(readFees), FEE_LIMIT_MS);
      // The fee for the next block is only used if no explorer returns the fee for the next few blocks.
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

    /** Broadcasts a transaction to one explorer after the other, until one accepts it. */
    async broadcast(rawHex: string): Promise<string> {
      const current = await findCurrent();
      // Explorers that are behind come last, because they may accept the transaction without passing it on.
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

/** QR codes may contain segwit addresses in capitals, but explorers return them in lower case. */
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
    // The sum only matches if there is one recipient and one payer.
    ...(to !== '' && netSats + sats + BigInt(feeSats) === 0n && { sent: { to, sats } }),
  };
}

const sumFor = (address: string, outputs: readonly unknown[]): bigint =>
  outputs
    .map(fieldsOf)
    .filter((output) => output.scriptpubkey_address === address)
    .reduce((sum, { value }) => sum + readBase(value ?? 0), 0n);

const isRate = (value: unknown): value is number => isFiniteNumber(value) && value > 0;
