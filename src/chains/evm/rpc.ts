import { type FetchOptions, fetchJson, HttpError, inOrder } from '../../core/http.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { tellsOfLimit } from '../answers.ts';
import { comeInTime } from '../come-in-time.ts';
import { compareHosts, hostsInStep, hostsThatAnswer } from '../compare-hosts.ts';

/** What a transaction pays per unit of gas, in wei as hex quantities. */
export type EvmFeeQuote =
  | { readonly maxFeePerGas: string; readonly maxPriorityFeePerGas: string }
  | { readonly gasPrice: string };

/** The transaction that the wallet core signs, handed over as JSON text; amounts are hex quantities. */
export type EvmTxRequest = {
  readonly from: string;
  readonly to: string;
  readonly value: string;
  readonly data: string;
  readonly nonce: string;
  readonly gas: string;
  /** Set only for signing without the network. */
  readonly chainId?: number;
} & EvmFeeQuote;

/** What a node estimates the gas of; it takes further fields of a transaction as well. */
export type EvmCall = {
  readonly from?: string;
  readonly to?: string;
  readonly value?: string;
  readonly data?: string;
  readonly input?: string;
};

/** A node's refusal: other nodes of the chain would refuse as well. */
export class RpcError extends Error {
  override readonly name = 'RpcError';
  /** The node's own words, which users may read. */
  readonly reason: string;
  readonly code: number;

  constructor(method: string, reason: string, code: number) {
    super(`RPC ${method}: ${reason} (${code})`);
    this.reason = reason;
    this.code = code;
  }
}

/**
 * JSON-RPC endpoints by chain id. Reads try them in order, and fees come from the first two. The keys are
 * the EVM chains that the app knows.
 */
export const CHAIN_RPC: Readonly<Record<number, readonly string[]>> = settings.evmRpc;

/** No fee that the app pays per unit of gas is above this: 1000 gwei. */
export const FEE_UNIT_CEILING_WEI = 1_000_000_000_000n;

const FEW_BLOCKS = 3;
/** Who is slower has nothing to say, unless he is the only one. */
const QUOTES_LIMIT_MS = 3000;

const PLAIN_TRANSFER_GAS = '0x5208';

/**
 * Rollups have base fees of a few wei and refuse who tips no more than that. A node's word counts up to
 * this, which costs nobody anything.
 */
const SMALL_TIP_WEI = 100_000_000n;

/** The node's answer to one call. A read moves on to the next endpoint, a payment doesn't. */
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

/** The same call to each of these endpoints, each with an answer of its own. */
export const callEach = (
  hosts: readonly string[],
  method: string,
  params: readonly unknown[],
): readonly Promise<unknown>[] => hosts.map((host) => callOnce(host, method, params));

/** The same to all of the chain's endpoints, in the order of the settings. */
export const callEveryNode = (
  chainId: number,
  method: string,
  params: readonly unknown[],
): readonly Promise<unknown>[] => callEach(endpointsOf(chainId), method, params);

/**
 * Broadcasts a signed transaction by the first of these endpoints, and gives its hash. A failure may still
 * have reached the chain.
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

/** The chain's endpoints without those that stand still, as their newest blocks tell. */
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
 * The cheaper quote of two endpoints; the first one wins a tie. A bare gas price counts only where none
 * tells a base fee, and a quote that blocks would leave out is no cheaper.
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
  // Who is right is worth a question only when one of the two must be wrong.
  if (2n * feeUnitOf(cheapest) >= feeUnitOf(other)) return cheapest;
  const baseFee = await readBaseFee(chainId);
  if (baseFee === null || feeUnitOf(cheapest) >= baseFee) return cheapest;
  // Blocks take no more than their base fee: only a tip could be too much.
  return { ...other, maxPriorityFeePerGas: cheapest.maxPriorityFeePerGas };
}

/** The highest that nodes say blocks charge for a unit of gas, in wei; null where none tells. */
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
  // One of them is wrong, or none has told: the blocks themselves are longer, and seldom lie.
  const charged = await askAll(async (host) => (await readNewestBlock(host)).baseFee);
  return charged.at(-1) ?? highest;
}

/** The most that a unit of gas can cost under this quote, in wei. */
export const feeUnitOf = (quote: EvmFeeQuote): bigint =>
  BigInt('maxFeePerGas' in quote ? quote.maxFeePerGas : quote.gasPrice);

/** Whether a contract has refused the call: on the chain it would cost its fee, and do nothing. */
export const isReverted = (error: unknown): boolean =>
  error instanceof RpcError && /execution reverted/i.test(error.reason);

/**
 * The gas limit as a hex quantity. A plain payment has one even where the node gives none, unless it goes to
 * a contract that refuses it.
 */
export async function estimateGas(chainId: number, call: EvmCall): Promise<string> {
  try {
    return toQuantity(readQuantity(await rpcCall(chainId, 'eth_estimateGas', [call])));
  } catch (error) {
    const data = call.data ?? call.input ?? '';
    if ((data !== '' && data !== '0x') || isReverted(error)) throw error;
    return PLAIN_TRANSFER_GAS;
  }
}

/** The next nonce as a hex quantity, with the waiting transactions counted in where nodes know them. */
export async function getNonce(chainId: number, address: string): Promise<string> {
  const count = (block: string) => rpcCall(chainId, 'eth_getTransactionCount', [address, block]);
  const nonce = await count('pending').catch((error) => {
    // Some nodes know the latest block alone. What waits of its own, the app knows by itself.
    if (error instanceof RpcError && /latest|pending/i.test(error.reason)) return count('latest');
    throw error;
  });
  readQuantity(nonce);
  return nonce as string;
}

/** In wei; null when nobody could tell. */
export const getNativeBalanceRaw = (chainId: number, address: string): Promise<string | null> =>
  orNull(readNativeBalance(chainId, address));

/** In the token's base units; null when nobody could tell, "0" where no such contract stands. */
export const getTokenBalance = (
  chainId: number,
  token: string,
  owner: string,
): Promise<string | null> => orNull(readTokenBalance(chainId, token, owner));

/** What the spender may still take from the owner; null and "0" as for a balance. */
export const getTokenAllowance = (
  chainId: number,
  token: string,
  owner: string,
  spender: string,
): Promise<string | null> =>
  orNull(readTokenAmount(chainId, token, `0xdd62ed3e${addressWord(owner)}${addressWord(spender)}`));

/** The balances for those who want to know why they can't be told. */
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

/** That of the next block, the last of the list. */
async function askBaseFee(host: string): Promise<bigint> {
  const history = await callOnce(host, 'eth_feeHistory', ['2', 'latest', []]);
  const fees = isRecord(history) ? history.baseFeePerGas : null;
  // Without a list the fee is unknown. Taken as 0, it would win as the cheapest and never be mined.
  if (!Array.isArray(fees)) throw new Error('fee history without base fees');
  return readQuantity(fees.at(-1));
}

const smaller = (a: bigint, b: bigint) => (a < b ? a : b);
const larger = (a: bigint, b: bigint) => (a > b ? a : b);
const capFee = (wei: bigint) => smaller(wei, FEE_UNIT_CEILING_WEI);

/** One attempt at one endpoint, past the line in which reads wait. */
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
  }).catch(readRefusal);
  if (!isAnswer(answer)) throw new Error(`RPC ${method}: no JSON-RPC answer`);
  const { error, result } = answer;
  if (!error) return result;
  const { message = 'no reason', code = 0 } = isRecord(error) ? error : { message: error };
  throw new RpcError(method, String(message), Number(code));
}

/** Some hosts give the node's refusal a status of its own. */
function readRefusal(error: unknown): unknown {
  const isRefusal = error instanceof HttpError && [400, 422].includes(error.status);
  const answer = isRefusal ? parseJson(error.body) : null;
  if (isAnswer(answer)) return answer;
  throw error;
}

/** A throttled node may say anything: read as a missing result, it would pass for a balance of 0. */
const isAnswer = (
  value: unknown,
): value is { readonly error?: unknown; readonly result?: unknown } =>
  isRecord(value) && (Boolean(value.error) || 'result' in value);

/** By EIP-1474. Outside EVM it may mean that a node is behind. */
const LIMIT_EXCEEDED = -32005;

/** The host says nothing of the chain: another one may answer. */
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

/** A whole number of at most 32 bytes; leading zeros are fine, as in a contract's answer. */
function readQuantity(value: unknown): bigint {
  if (typeof value === 'string' && /^0x[\da-f]{1,64}$/i.test(value)) return BigInt(value);
  throw new Error(`no hex number: ${String(value).slice(0, 80)}`);
}
