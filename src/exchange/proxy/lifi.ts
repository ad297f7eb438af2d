import { fieldsOf, isFilled, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { readServiceAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { askProxy } from './ask-proxy.ts';
import { describeRoute, isBase, type QuotedCall, readQuotedCall, ZERO_ADDRESS } from './quoted.ts';

/** A quote of LI.FI, with the transaction that starts the trade. */
export type LifiStep = {
  readonly transactionRequest: QuotedCall;
  readonly estimate: {
    readonly toAmount: string;
    /** The lowest amount that arrives. */
    readonly toAmountMin: string;
    readonly fromAmount?: string;
    /** The contract that needs the token allowance; absent for a native coin. */
    readonly approvalAddress?: string;
    readonly executionDuration?: number;
  };
  readonly action: { readonly fromAmount?: string };
  /** The id of the bridge or market, and its name for the user. */
  readonly tool: string;
  readonly toolName: string;
};

type Answer = Readonly<Record<string, unknown>>;

type Route = {
  /** The asset that is sold, which also gives the chain. */
  readonly from: SendAsset;
  readonly toChain: number;
  /** The zero address stands for a chain's native coin. */
  readonly toToken: string;
  readonly fromAddress: string;
  readonly toAddress: string;
  /** A fraction of 1. */
  readonly slippage?: number;
};

const LIMITS = { timeoutMs: 20_000, retries: 1 };
const NO_ROUTE = en('No bridge route found');

export const fetchBridgeQuote = ({
  fromAmount,
  ...route
}: Route & { readonly fromAmount: string }): Promise<LifiStep> => {
  const { from, toChain, toToken, fromAddress, toAddress, slippage = 0.005 } = route;
  const to = { toChain, toToken, fromAddress, toAddress, slippage };
  return getStep('lifi-quote', { ...sourceOf(from), fromAmount, ...to });
};

/** A quote for an amount that has to arrive. `lifiReverseFromAmount` gives the amount that it costs. */
export const fetchBridgeQuoteReverse = ({
  toAmount,
  ...route
}: Route & { readonly toAmount: string }): Promise<LifiStep> => {
  const { from, toChain, toToken, slippage = 0.005 } = route;
  const [fromAddress, toAddress] = [route.fromAddress, route.toAddress].map((address) =>
    address.toLowerCase(),
  );
  const to = { toChain, toToken, toAmount, fromAddress, toAddress, slippage };
  return getStep('lifi-quote-reverse', { ...sourceOf(from), ...to });
};

type Swap = {
  readonly sell: SendAsset;
  readonly buy: SendAsset;
  readonly sellAmount: string;
  readonly address: string;
  readonly slippage?: number;
};

export const fetchSameChainLifi = ({ sell, buy, sellAmount, address, ...swap }: Swap) =>
  fetchBridgeQuote({
    ...swap,
    from: sell,
    fromAmount: sellAmount,
    toChain: sell.chainId,
    toToken: lifiTokenParam(buy),
    fromAddress: address,
    toAddress: address,
  });

export const lifiReverseFromAmount = ({ estimate, action, transactionRequest }: LifiStep): string =>
  estimate.fromAmount ?? action.fromAmount ?? String(BigInt(transactionRequest.value));

export const lifiTokenParam = ({ native, contract = '' }: SendAsset): string =>
  native ? ZERO_ADDRESS : contract;

const sourceOf = (from: SendAsset) => ({
  fromChain: from.chainId,
  fromToken: lifiTokenParam(from),
});

type Query = Parameters<typeof askProxy>[1] &
  Pick<Route, 'toChain' | 'toToken'> & { readonly fromChain: number };

async function getStep(action: string, query: Query): Promise<LifiStep> {
  const answer = readServiceAnswer(await askProxy(action, query, LIMITS), NO_ROUTE);
  const step = isAnswerTo(query, answer) ? readStep(answer) : null;
  if (step) return step;
  throw new ExchangeError(isFilled(answer.message) ? answer.message : NO_ROUTE);
}

/** False if the answer names other chains or another token than the request. */
function isAnswerTo(
  { fromChain, toChain, toToken }: Query,
  { transactionRequest, action }: Answer,
) {
  const { chainId = fromChain } = fieldsOf(transactionRequest);
  const { toChainId = toChain, toToken: bought } = fieldsOf(action);
  const { address } = fieldsOf(bought);
  // Services use several addresses for a native coin.
  const isToken = toToken !== ZERO_ADDRESS && isFilled(address);
  return (
    Number(chainId) === fromChain &&
    Number(toChainId) === toChain &&
    (!isToken || address.toLowerCase() === toToken.toLowerCase())
  );
}

function readStep(answer: Answer): LifiStep | null {
  const { transactionRequest, estimate, action, tool, toolDetails } = answer;
  const call = readQuotedCall(transactionRequest);
  if (!call || !isRecord(estimate)) return null;
  const { toAmount, toAmountMin, fromAmount, approvalAddress, executionDuration } = estimate;
  if (!isBase(toAmount) || !isBase(toAmountMin)) return null;
  const name = isRecord(toolDetails) ? toolDetails.name : null;
  const toolKey = isFilled(tool) ? tool : '';
  return {
    transactionRequest: call,
    estimate: {
      toAmount,
      toAmountMin,
      ...(isBase(fromAmount) && { fromAmount }),
      ...(isFilled(approvalAddress) && { approvalAddress }),
      ...(typeof executionDuration === 'number' && { executionDuration }),
    },
    action: isRecord(action) && isBase(action.fromAmount) ? { fromAmount: action.fromAmount } : {},
    tool: toolKey,
    toolName: describeRoute([isFilled(name) ? name : toolKey]),
  };
}
