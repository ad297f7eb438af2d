/*
 * Answers the swap proxy's LI.FI requests from a simulated market and encodes the transaction for
 * the user to send. A quote request becomes a route in `readRoute`, gets its amounts from
 * `Market`, and ends in `quoteLifi`, which picks a swap or a bridge call by comparing the two
 * chains. A request without a route or a price gets `NO_ROUTE` as a normal answer. The market's
 * open state is read anew on every request that needs it, so closing it affects quotes,
 * connections and gas suggestions at once.
 */
import { encodeFunctionData, type Hex, pad, toHex, zeroAddress, zeroHash } from 'viem';
import type { Chain } from '../evm/chain.ts';
import { addressKey } from '../evm/contract.ts';
import type { Evm, EvmChain } from '../evm/evm.ts';
import { intrinsicGas } from '../evm/rules.ts';
import { type Action, chainOf, type Query } from './action.ts';
import { type ChainAsset, findAsset } from './assets.ts';
import { BRIDGE_ABI, wrappedOn } from './lifi-bridges.ts';
import { DIAMOND_ABI, DIAMOND_GAS, diamondOn } from './lifi-diamond.ts';
import { leastOf, type Market, mostOf } from './market.ts';

/**
 * `amount` is in base units of `sell`, `paid` in base units of `buy`. Neither is zero, because
 * `answerQuote` turns null and 0 into `NO_ROUTE`; `encodeBridge` relies on that when it divides by
 * `amount`.
 */
type LifiOrder = {
  readonly chain: Chain;
  readonly target: Chain;
  readonly sell: ChainAsset;
  readonly buy: ChainAsset;
  readonly amount: bigint;
  /** The amount that arrives at the current price. */
  readonly paid: bigint;
  readonly fromAddress: string;
  readonly toAddress: string;
  /** A fraction: 0.01 is 1 %. */
  readonly slippage: number;
};

/**
 * Goes into the calldata of swaps and bridge transfers. The proxy's `config` answer repeats this
 * text as `lifiIntegrator`, so change both together.
 */
const INTEGRATOR = 'reviv-swap';

const NO_ROUTE = { code: 1002, message: 'No available quotes for the requested transfer' };
const ROUTE = [
  ...['fromChain', 'fromToken', 'toChain', 'toToken'],
  ...['fromAddress', 'toAddress', 'slippage'],
];
/** Chains that no bridge serves. */
const ISLANDS = [5042, 81457];
/** The value of the gas that a new user needs on a chain, in US dollars. */
const FIRST_GAS_USD = 0.5;
const DOLLAR = { symbol: 'USDC', decimals: 6 };

type Follow = (chain: EvmChain, hash: string) => unknown;

/** The proxy's requests to LI.FI. */
export function lifiActions(
  evm: Evm,
  market: Market,
  follow: Follow,
): Readonly<Record<string, Action>> {
  const isJoined = (from: Chain, to: Chain) =>
    market.isOpen && ![from, to].some(({ id }) => ISLANDS.includes(id));

  // Returns null if a token is unknown, if both sides are the same token on the same chain, or if
  // two different chains aren't joined. A closed market doesn't stop a same-chain route here;
  // `market.pay` or `market.costOf` returns null for it later.
  function readRoute({ fromChain, fromToken = '', toChain, toToken = '', ...query }: Query) {
    const [chain, target] = [chainOf(evm, fromChain), chainOf(evm, toChain)];
    const [sell, buy] = [findAsset(chain, fromToken), findAsset(target, toToken)];
    const isSame = chain === target && sell?.address === buy?.address;
    if (!sell || !buy || isSame || (chain !== target && !isJoined(chain, target))) return null;
    const { fromAddress = '', toAddress = '', slippage } = query;
    return { chain, target, sell, buy, fromAddress, toAddress, slippage: Number(slippage) };
  }

  function answerQuote(query: Query) {
    const route = readRoute(query);
    if (!route) return NO_ROUTE;
    const { sell, buy, slippage } = route;
    // A missing `fromAmount` becomes 0n, which ends in `NO_ROUTE`. A reverse quote first raises
    // the wanted minimum by the slippage: 1,000,000 at 0.01 becomes 1,010,102, and `leastOf` later
    // brings that back to 1,000,000. `costOf` rounds up, so `paid` doesn't fall below the raised
    // amount.
    const amount =
      query.toAmount === undefined
        ? BigInt(query.fromAmount ?? '')
        : market.costOf(sell, buy, mostOf(BigInt(query.toAmount), toBps(slippage)));
    const paid = amount && market.pay(sell, buy, amount);
    return amount && paid ? quoteLifi({ ...route, amount, paid }) : NO_ROUTE;
  }

  return {
    'lifi-quote': { keys: [...ROUTE, 'fromAmount'], answer: answerQuote },
    'lifi-quote-reverse': { keys: [...ROUTE, 'toAmount'], answer: answerQuote },
    'lifi-status': {
      keys: ['txHash', 'fromChain', 'toChain', 'bridge?'],
      // Only the source chain and the hash decide the answer; `toChain` and `bridge` are accepted
      // but not used.
      answer: ({ txHash = '', fromChain }) => follow(chainOf(evm, fromChain), txHash),
    },
    'lifi-connections': {
      keys: ['fromChain', 'toChain'],
      answer({ fromChain, toChain }) {
        const [chain, target] = [chainOf(evm, fromChain), chainOf(evm, toChain)];
        const connection = { fromChainId: chain.id, toChainId: target.id };
        return { connections: isJoined(chain, target) ? [connection] : [] };
      },
    },
    'lifi-gas-suggestion': {
      keys: ['chain', 'fromChain?', 'fromToken?'],
      answer({ chain }) {
        const { network } = chainOf(evm, chain);
        const token = { symbol: network.symbol, decimals: 18 };
        // `DOLLAR` has 6 decimals, so half a dollar is 500,000 base units. At a coin price of
        // 2,500 dollars and a market fee of 60 basis points, the amount is 0.0001988 coins.
        const amount = market.pay(DOLLAR, token, BigInt(FIRST_GAS_USD * 1e6));
        // The price is the payout for one whole coin, so the market's fee lowers it too. A null
        // payout becomes 0 here instead of throwing.
        const priceUSD = Number(market.pay(token, DOLLAR, 10n ** 18n)) / 1e6;
        if (!amount) return { available: false };
        const recommended = { amount, token: { ...token, priceUSD: String(priceUSD) } };
        return { available: true, recommended };
      },
    },
  };
}

/** A quote in LI.FI's format, with the transaction for the user to send. */
function quoteLifi(order: LifiOrder) {
  const { chain, target, sell, amount, paid, fromAddress, toAddress, slippage } = order;
  // The same minimum goes into the calldata and into `toAmountMin`, so the quote shows the bound
  // that the transaction carries.
  const least = leastOf(paid, toBps(slippage));
  const isSwap = chain === target;
  const data = isSwap ? encodeSwap(order, least) : encodeBridge(order, least);
  // Intrinsic gas depends on the calldata, so the encoding has to come first. The factor 13/10
  // adds 30 % in whole numbers: 200,000 becomes 260,000.
  const gas = ((intrinsicGas(data) + chain.network.extraGas + DIAMOND_GAS) * 13n) / 10n;
  const tool = isSwap ? 'sushiswap' : 'across';
  // Only tokens get an `approvalAddress`. A native coin needs no allowance and travels as the
  // transaction's `value`, which is 0 for tokens.
  return {
    type: 'lifi',
    tool,
    toolDetails: { key: tool, name: isSwap ? 'SushiSwap Aggregator' : 'Across' },
    action: {
      ...{ fromChainId: chain.id, toChainId: target.id, fromAmount: String(amount) },
      ...{ fromAddress, toAddress, slippage },
    },
    estimate: {
      ...{ fromAmount: String(amount), toAmount: String(paid), toAmountMin: String(least) },
      ...(sell.token && { approvalAddress: diamondOn(chain) }),
      executionDuration: isSwap ? 30 : 180,
    },
    transactionRequest: {
      ...{ from: fromAddress, to: diamondOn(chain), chainId: chain.id, data, gasLimit: toHex(gas) },
      value: toHex(sell.token ? 0n : amount),
    },
  };
}

/**
 * `leastOf` and `mostOf` build a BigInt from the result, which throws on fractions, hence the
 * rounding: 0.005 gives 50, and 0.00126 gives 13.
 */
const toBps = (share: number): number => Math.round(share * 10_000);

const newId = () => toHex(crypto.getRandomValues(new Uint8Array(32)));

function encodeSwap(order: LifiOrder, least: bigint): Hex {
  const { chain, sell, buy, amount, toAddress } = order;
  const diamond = diamondOn(chain);
  const [from, to] = [sell, buy].map(({ token }) => (token ? 'ERC20' : 'Native'));
  const swap = {
    callTo: diamond,
    approveTo: diamond,
    sendingAssetId: sell.address,
    receivingAssetId: buy.address,
    fromAmount: amount,
    callData: '0x',
    requiresDeposit: true,
  } as const;
  // The function is looked up by its name at run time, for example
  // `swapTokensSingleV3ERC20ToNative`. The cast only gives the compiler one fixed signature, so
  // all variants must take the same arguments.
  return encodeFunctionData({
    abi: DIAMOND_ABI,
    functionName: `swapTokensSingleV3${from}To${to}` as 'swapTokensSingleV3ERC20ToERC20',
    args: [newId(), INTEGRATOR, '', addressKey(toAddress), least, swap],
  });
}

function encodeBridge(order: LifiOrder, least: bigint): Hex {
  const { target, sell, buy, amount, fromAddress, toAddress } = order;
  const bridge = {
    transactionId: newId(),
    bridge: 'across',
    integrator: INTEGRATOR,
    referrer: zeroAddress,
    sendingAssetId: sell.address,
    receiver: addressKey(toAddress),
    minAmount: amount,
    destinationChainId: BigInt(target.id),
    hasSourceSwaps: false,
    hasDestinationCall: false,
  };
  const nowSec = Math.floor(Date.now() / 1000);
  // Addresses are padded to 32 bytes here. A native coin to receive is replaced by the target
  // chain's wrapped coin. The multiplier is the minimum output per unit of input, scaled by 10^18
  // and in raw base units: 985,000 for 1,000,000 gives 985,000,000,000,000,000.
  const way = {
    receiverAddress: pad(addressKey(toAddress)),
    refundAddress: pad(addressKey(fromAddress)),
    sendingAssetId: pad(sell.address),
    receivingAssetId: pad(buy.token ? buy.address : wrappedOn(target)),
    outputAmount: least,
    outputAmountMultiplier: (least * 10n ** 18n) / amount,
    exclusiveRelayer: zeroHash,
    quoteTimestamp: nowSec,
    fillDeadline: nowSec + 3600,
    exclusivityParameter: 0,
    message: '0x',
  } as const;
  return encodeFunctionData({
    abi: BRIDGE_ABI,
    functionName: 'startBridgeTokensViaAcrossV4',
    args: [bridge, way],
  });
}
