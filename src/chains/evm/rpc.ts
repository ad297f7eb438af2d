import { larger, smaller } from '../../core/bigint.ts';
import { type FetchOptions, fetchJson, HttpError, inOrder } from '../../core/http.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { tellsOfLimit } from '../answers.ts';
import { comeInTime } from '../come-in-time.ts';
import { compareHosts, hostsInStep, hostsThatAnswer } from '../compare-hosts.ts';

/** The price per unit of gas, in wei as hex quantities. */
export type EvmFeeQuote =
  | { readonly maxFeePerGas: string; readonly maxPriorityFeePerGas: string }
  | { readonly gasPrice: string };

/** The transaction for the wallet core, which takes it as JSON. Amounts are hex quantities. */
export type EvmTxRequest = {
  readonly from: string;
  readonly to: string;
  readonly value: string;
  readonly data: string;
  readonly nonce: string;
  readonly gas: string;
  /** Only set when signing offline. */
  readonly chainId?: number;
} & EvmFeeQuote;

/** A call for a gas estimate. Nodes also accept further fields of a transaction. */
export type EvmCall = {
  readonly from?: string;
  readonly to?: string;
  readonly value?: string;
  readonly data?: string;
  readonly input?: string;
};

/** An error that the node itself returned. Other nodes usually return the same. */
export class RpcError extends Error {
  override readonly name = 'RpcError';
  /** The node's own message. It may be shown to the user. */
  readonly reason: string;
  readonly code: number;

  constructor(method: string, reason: string, code: number) {
    super(`RPC ${method}: ${reason} (${code})`);
    this.reason = reason;
    this.code = code;
  }
}

/** The JSON-RPC error code for a reverted call. Other codes can also mean that the node is behind or busy. */
export const REVERTED = 3;

/**
 * JSON-RPC endpoints by chain id, for all EVM chains of the app. Reads try them in order. Fees come from
 * the first two that answer.
 */
export const CHAIN_RPC: Readonly<Record<number, readonly string[]>> = settings.evmRpc;

/** The highest price per unit of gas that the app ever pays: 1000 gwei. */
export const FEE_UNIT_CEILING_WEI = 1_000_000_000_000n;

const FEW_BLOCKS = 3;
/** Later fee quotes are ignored, unless there is no other. */
const QUOTES_LIMIT_MS = 3000;

/**
 * A node's priority fee is capped at the base fee, but never below this value, which costs almost nothing.
 * Rollups have base fees of a few wei, and refuse transactions whose tip is just as low.
 */
const SMALL_TIP_WEI = 100_000_000n;

/** Calls a node. Reads are retried and fail over to the next endpoint; a broadcast is sent only once. */
export async function rpcCall(
  chainId: number,
  method: string,
  params: readonly unknown[],
): Promise<unknown> {
  const hosts = endpointsOf(chainId);
  return method === 'eth_sendRawTransaction'
    ? callOnce(inOrder(hosts)[0] ?? '', method, params)
    : post(hosts, method, params, { retries: 1, minSpacingMs: 200, isAnswer: isUsable });
}

/** Sends the same call to each of these endpoints, and returns all answers. */
export const callEach = (
  hosts: readonly string[],
  method: string,
  params: readonly unknown[],
): readonly Promise<unknown>[] => hosts.map((host) => callOnce(host, method, params));

/** Sends the same call to all endpoints of the chain, in the order of the settings. */
export const callEveryNode = (
  chainId: number,
  method: string,
  params: readonly unknown[],
): readonly Promise<unknown>[] => callEach(endpointsOf(chainId), method, params);

/**
 * Broadcasts a signed transaction to the first of these endpoints and returns its hash. After an error the
 * transaction may still have reached the chain.
 */
export async function sendRawTransaction(
  chainId: number,
  raw: string,
  [host = '']: readonly string[] = inOrder(endpointsOf(chainId)),
): Promise<string> {
  const hash = await callOnce(host, 'eth_sendRawTransaction', [raw]);
  if (typeof hash === 'string' && /^0x[\da-f]{64}$/i.test(hash)) return hash;
  throw new Error(`Chain ${chainId} answered the broadcast without a transaction hash`);
}

/** The chain's endpoints without those that have fallen behind. */
export async function findNodesInStep(chainId: number): Promise<readonly string[]> {
  const hosts = endpointsOf(chainId);
  await compareHosts({
    hosts,
    readNewest: async (host) => Number(readQuantity(await callOnce(host, 'eth_blockNumber', []))),
    usualGap: FEW_BLOCKS,
    readTimeSec: async (host) => (await readNewestBlock(host)).timeSec,
  });
  return hostsInStep(hosts);
}

/**
 * The cheaper fee quote of two endpoints. A legacy gas price only counts if no endpoint returns a base fee. A
 * quote below the current base fee is not used, because it would not be mined.
 */
export async function estimateFee(chainId: number): Promise<EvmFeeQuote> {
  const hosts = hostsThatAnswer(await findNodesInStep(chainId)).slice(0, 2);
  const calls = hosts.map((host) => quoteFee(chainId, host));
  const quotes = (await comeInTime(calls, QUOTES_LIMIT_MS)).filter((quote) => quote !== undefined);
  const withBase = quotes.filter((quote) => 'maxFeePerGas' in quote);
  const [cheapest, other] = (withBase.length > 0 ? withBase : quotes).toSorted((one, next) =>
    Number(feeUnitOf(one) - feeUnitOf(next)),
  );
  if (!cheapest) throw new Error(`Chain ${chainId} told no fee`);
  if (!other || !('maxFeePerGas' in cheapest) || !('maxFeePerGas' in other)) return cheapest;
  // If one quote is more than twice the other, one of them must be wrong. Only then the base fee is checked.
  if (2n * feeUnitOf(cheapest) >= feeUnitOf(other)) return cheapest;
  const baseFee = await readBaseFee(chainId);
  if (baseFee === null || feeUnitOf(cheapest) >= baseFee) return cheapest;
  // The unused part of the maximum fee is never charged. Only the priority fee could be too high, so the
  // lower one is taken.
  return { ...other, maxPriorityFeePerGas: cheapest.maxPriorityFeePerGas };
}

/** The highest current base fee that a node reports, in wei; null if none does. */
export async function readBaseFee(chainId: number): Promise<bigint | null> {
  const hosts = hostsThatAnswer(await findNodesInStep(chainId));
  const askAll = async (ask: (host: string) => Promise<bigint | null>) => {
    const answers = await comeInTime(hosts.map(ask), QUOTES_LIMIT_MS).catch(() => []);
    return answers.flatMap((fee) => fee ?? []).sort((one, other) => (one < other ? -1 : 1));
  };
  const told = await askAll(askBaseFee);
  const [lowest = 0n] = told;
  const highest = told.at(-1) ?? null;
  if (highest !== null && highest <= 2n * lowest) return highest;
  // The nodes disagree or don't answer, so the base fee is read from their newest blocks.
  const charged = await askAll(async (host) => (await readNewestBlock(host)).baseFee);
  return charged.at(-1) ?? highest;
}

/** The maximum price per unit of gas under this quote, in wei. */
export const feeUnitOf = (quote: EvmFeeQuote): bigint =>
  BigInt('maxFeePerGas' in quote ? quote.maxFeePerGas : quote.gasPrice);

/** The next nonce as a hex quantity. Pending transactions are included if the node knows them. */
export async function getNonce(chainId: number, address: string): Promise<string> {
  const count = (block: string) => rpcCall(chainId, 'eth_getTransactionCount', [address, block]);
  const nonce = await count('pending').catch((error) => {
    // Some nodes only know the latest block. The app itself keeps track of its own pending transactions.
    if (error instanceof RpcError && /latest|pending/i.test(error.reason)) return count('latest');
    throw error;
  });
  readQuantity(nonce);
  return nonce as string;
}

/** The balance in wei; null if it is unknown. */
export const getNativeBalanceRaw = (chainId: number, address: string): Promise<string | null> =>
  orNull(readNativeBalance(chainId, address));

/** The balance in the token's base units; null if it is unknown, "0" if there is no such contract. */
export const getTokenBalance = (
  chainId: number,
  token: string,
  owner: string,
): Promise<string | null> => orNull(readTokenBalance(chainId, token, owner));

/**
 * The amount that the spender may still take from the owner; null if it is unknown, "0" if there is no such
 * contract.
 */
export const getTokenAllowance = (
  chainId: number,
  token: string,
  owner: string,
  spender: string,
): Promise<string | null> =>
  orNull(readTokenAmount(chainId, token, `0xdd62ed3e${addressWord(owner)}${addressWord(spender)}`));

/** Like `getNativeBalanceRaw`, but rejects with the reason if the balance is unknown. */
export async function readNativeBalance(chainId: number, address: string): Promise<string> {
  return String(readQuantity(await rpcCall(chainId, 'eth_getBalance', [address, 'latest'])));
}

export const readTokenBalance = (chainId: number, token: string, owner: string): Promise<string> =>
  readTokenAmount(chainId, token, `0x70a08231${addressWord(owner)}`);

async function readTokenAmount(chainId: number, to: string, data: string): Promise<string> {
  const result = await rpcCall(chainId, 'eth_call', [{ to, data }, 'latest']);
  return String(readQuantity(result === null || result === '' || result === '0x' ? '0x0' : result));
}

const orNull = <T>(read: Promise<T>): Promise<T | null> => read.catch(() => null);

const addressWord = (address: string) => address.slice(2).toLowerCase().padStart(64, '0');

async function readNewestBlock(host: string) {
  const block = await callOnce(host, 'eth_getBlockByNumber', ['latest', false]);
  const { timestamp, baseFeePerGas } = fieldsOf(block);
  const baseFee = baseFeePerGas === undefined ? null : readQuantity(baseFeePerGas);
  return { timeSec: Number(readQuantity(timestamp)), baseFee };
}

async function quoteFee(chainId: number, host: string): Promise<EvmFeeQuote> {
  try {
    const nodeTip = readQuantity(await callOnce(host, 'eth_maxPriorityFeePerGas', []));
    const base = capFee(await askBaseFee(host));
    const lowestTip = settings.lowestTipWei[chainId] ?? null;
    const tip =
      lowestTip === null
        ? smaller(nodeTip, larger(base, SMALL_TIP_WEI))
        : capFee(larger(nodeTip, lowestTip));
    return { maxFeePerGas: toQuantity(2n * base + tip), maxPriorityFeePerGas: toQuantity(tip) };
  } catch {
    const gasPrice = readQuantity(await callOnce(host, 'eth_gasPrice', []));
    return { gasPrice: toQuantity(capFee(gasPrice)) };
  }
}

/** The base fee of the next block, which is the last one in the list. */
async function askBaseFee(host: string): Promise<bigint> {
  const history = await callOnce(host, 'eth_feeHistory', ['2', 'latest', []]);
  const fees = isRecord(history) ? history.baseFeePerGas : null;
  // Without the list the fee is unknown. Read as 0, this quote would be the cheapest, and never be mined.
  if (!Array.isArray(fees)) throw new Error('fee history without base fees');
  return readQuantity(fees.at(-1));
}

const capFee = (wei: bigint) => smaller(wei, FEE_UNIT_CEILING_WEI);

/** Calls one endpoint once, without waiting in the queue for reads. */
const callOnce = (host: string, method: string, params: readonly unknown[]) =>
  post([host], method, params, {});

async function post(
  hosts: readonly string[],
  method: string,
  params: readonly unknown[],
  options: Pick<FetchOptions, 'retries' | 'minSpacingMs' | 'isAnswer'>,
): Promise<unknown> {
  const answer = await fetchJson({
    ...options,
    hosts,
    path: '/',
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ jsonrpc: '2.0', id: 1, method, params }),
    timeoutMs: 8000,
  }).catch((error) => readRefusal(error, method));
  if (!isAnswer(answer)) throw new Error(`RPC ${method}: no JSON-RPC answer`);
  const { error, result } = answer;
  if (!error) return result;
  const { message = 'no reason', code = 0 } = isRecord(error) ? error : { message: error };
  throw new RpcError(method, String(message), Number(code));
}

/** Some hosts return a node's error with status 400 or 422, and the refusal of a payment also with 500. */
function readRefusal(error: unknown, method: string): unknown {
  const statuses = method === 'eth_sendRawTransaction' ? [400, 422, 500] : [400, 422];
  const isRefusal = error instanceof HttpError && statuses.includes(error.status);
  const answer = isRefusal ? parseJson(error.body) : null;
  if (isAnswer(answer)) return answer;
  throw error;
}

/**
 * True for a JSON-RPC answer. A throttled host may send any other JSON; read as an empty result, it would
 * look like a balance of 0.
 */
const isAnswer = (
  value: unknown,
): value is { readonly error?: unknown; readonly result?: unknown } =>
  isRecord(value) && (Boolean(value.error) || 'result' in value);

/** The code for "limit exceeded" (EIP-1474). Outside EVM the same code may mean that a node is behind. */
const LIMIT_EXCEEDED = -32005;

/** True for a rate limit. It says nothing about the chain, so another host may answer. */
export const isThrottled = ({ code, reason }: Pick<RpcError, 'code' | 'reason'>): boolean =>
  code === LIMIT_EXCEEDED || tellsOfLimit(reason);

function isUsable(value: unknown): boolean {
  if (!isAnswer(value)) return false;
  const { code, message } = fieldsOf(value.error);
  return !isThrottled({ code: Number(code), reason: String(message) });
}

export function endpointsOf(chainId: number): readonly [string, ...string[]] {
  const [first, ...others] = CHAIN_RPC[chainId] ?? [];
  if (first === undefined) throw new Error(`Chain ${chainId} has no configured RPC endpoint`);
  return [first, ...others];
}

const toQuantity = (value: bigint) => `0x${value.toString(16)}`;

/** Reads a whole number of at most 32 bytes. Contracts return leading zeros. */
function readQuantity(value: unknown): bigint {
  if (typeof value === 'string' && /^0x[\da-f]{1,64}$/i.test(value)) return BigInt(value);
  throw new Error(`no hex number: ${String(value).slice(0, 80)}`);
}
