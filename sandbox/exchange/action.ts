import type { Evm, EvmChain } from '../evm/evm.ts';
import { Refusal } from '../host.ts';

/** The request's parameters, each in the form that `FORMS` demands. */
export type Query = Readonly<Record<string, string>>;

/** One request type of the swap proxy. */
export type Action = {
  /** The names of the parameters. A question mark at the end marks an optional one. */
  readonly keys: readonly string[];
  readonly answer: (query: Query) => unknown;
};

const NUMBER = /^\d+$/;
const ADDRESS = /^0x[\da-f]{40}$/i;
const TOKEN = /^(ETH|0x[\da-f]{40})$/i;
const FORMS: Readonly<Record<string, RegExp>> = {
  chain: /^([a-z]+|\d+)$/,
  chainId: NUMBER,
  sellToken: TOKEN,
  buyToken: TOKEN,
  sellAmount: NUMBER,
  taker: ADDRESS,
  slippageBps: NUMBER,
  allowance: /^permit2$/,
  fromChain: NUMBER,
  fromToken: ADDRESS,
  fromAmount: NUMBER,
  toChain: NUMBER,
  toToken: ADDRESS,
  toAmount: NUMBER,
  fromAddress: ADDRESS,
  toAddress: ADDRESS,
  slippage: /^0\.\d+$/,
  txHash: /^0x[\da-f]{64}$/i,
  bridge: /^\w+$/,
  payToken: /^ETH$/,
  amount: /^\d+(\.\d{1,18})?$/,
  payer: ADDRESS,
};

/** Refuses unknown, missing and malformed parameters. */
export function readQuery(params: URLSearchParams, { keys }: Action): Query {
  const { action: _, ...query } = Object.fromEntries(params);
  const names = keys.map((key) => key.replace('?', ''));
  const odd = Object.keys(query).find((name) => !names.includes(name));
  const missing = keys.find((key) => !key.endsWith('?') && query[key] === undefined);
  const wrong = names.find((name) => query[name] !== undefined && !FORMS[name]?.test(query[name]));
  const fault = odd ?? missing ?? wrong;
  return fault === undefined ? query : refuse(`invalid ${fault}`);
}

/** Finds a chain by its ID, or by its name in the service's lists. */
export const chainOf = (evm: Evm, name = ''): EvmChain =>
  evm.chains.find(({ id, network }) => String(id) === name || network.slug === name) ??
  refuse('unknown chain');

export function refuse(error: string): never {
  throw new Refusal(400, { success: false, error });
}
