/*
 * Answers the proxy's 0x requests with prices and ready transactions. Both requests first check
 * the pair and price it on the market; a swap then also gets a minimum payout, a deadline and
 * calldata. That calldata takes one of three routes: native coins straight to the settler, tokens
 * with a signed permit, or a call through the allowance contract. The settler reads the same
 * encoding back, so the two sides must change together.
 */
import {
  type Address,
  encodeFunctionData,
  getTypesForEIP712Domain,
  type Hex,
  pad,
  toHex,
  zeroAddress,
} from 'viem';
import type { Chain } from '../evm/chain.ts';
import type { Evm } from '../evm/evm.ts';
import { intrinsicGas } from '../evm/rules.ts';
import { type Action, chainOf, type Query } from './action.ts';
import { type ChainAsset, COIN, findAsset } from './assets.ts';
import { leastOf, type Market } from './market.ts';
import { type Permit, permitData } from './permit2.ts';
import {
  ACTIONS_ABI,
  allowanceHolderOn,
  encodeUnsigned,
  HOLDER_ABI,
  SETTLER,
  SETTLER_ABI,
  TRADE_GAS,
} from './zerox-contracts.ts';

type ZeroxOrder = {
  readonly chain: Chain;
  readonly sell: ChainAsset;
  readonly buy: ChainAsset;
  readonly amount: bigint;
  /** The payout at the current price. */
  readonly paid: bigint;
  readonly taker: Address;
  readonly slippageBps: number;
};

/**
 * Limits native trades too, since their check carries the same deadline as a permit.
 */
const LIFETIME_SEC = 300;
const PAIR = ['chainId', 'sellToken', 'buyToken', 'sellAmount'];
const NO_LIQUIDITY = { liquidityAvailable: false };

/** The proxy's requests to 0x. */
export function zeroxActions(evm: Evm, market: Market): Readonly<Record<string, Action>> {
  /** Null if the market doesn't trade this pair. */
  function readTrade({ chainId, sellToken, buyToken, sellAmount = '' }: Query) {
    const chain = chainOf(evm, chainId);
    const [sell, buy] = [sellToken, buyToken].map((name = '') =>
      findAsset(chain, name === 'ETH' ? COIN : name),
    );
    const amount = BigInt(sellAmount);
    // A chain without an allowance contract has no 0x, so its pairs count as not traded.
    if (!sell || !buy || sell.address === buy.address || !allowanceHolderOn(chain)) return null;
    const paid = market.pay(sell, buy, amount);
    return paid ? { chain, sell, buy, amount, paid } : null;
  }

  return {
    'zerox-quote': {
      keys: PAIR,
      answer(query) {
        const trade = readTrade(query);
        return trade ? { buyAmount: trade.paid, liquidityAvailable: true } : NO_LIQUIDITY;
      },
    },
    'zerox-swap': {
      keys: [...PAIR, 'taker', 'slippageBps', 'allowance?'],
      answer(query) {
        const trade = readTrade(query);
        if (!trade) return NO_LIQUIDITY;
        const order = { taker: query.taker as Address, slippageBps: Number(query.slippageBps) };
        return quoteZerox({ ...trade, ...order }, query.allowance !== undefined);
      },
    },
  };
}

/** A quote with a transaction for the taker to send. With a permit, he must sign that first. */
function quoteZerox(order: ZeroxOrder, withPermit: boolean) {
  const { chain, sell, buy, amount, paid, slippageBps } = order;
  const least = leastOf(paid, slippageBps);
  // Permit2 accepts a nonce once per owner. A random one of 256 bits lets several quotes be open
  // at once without a shared counter. The deadline is in seconds, as on the chain.
  const permit: Permit = {
    permitted: { token: sell.address, amount },
    nonce: BigInt(toHex(crypto.getRandomValues(new Uint8Array(32)))),
    deadline: BigInt(Math.floor(Date.now() / 1000) + LIFETIME_SEC),
  };
  const terms = { recipient: order.taker, buyToken: buy.address, minAmountOut: least };
  const holder = allowanceHolderOn(chain);
  const quote = {
    buyAmount: String(paid),
    minBuyAmount: String(least),
    buyTokenAddress: buy.address,
    sources: ['Uniswap_V3', 'Curve'],
    value: sell.token ? '0' : String(amount),
  };
  // Native coins need no permit.
  if (withPermit && !sell.token) {
    return { ...quote, to: SETTLER, data: encodeTrade(order, terms, permit), permit2: null };
  }
  // The signature names the settler as spender, so the transaction must go there and not to the
  // allowance contract. The domain's type is added because wallets that get typed data as JSON
  // expect it among the types. The calldata isn't complete until the signature is appended.
  if (withPermit) {
    const data = permitData(chain.id, permit, SETTLER);
    const types = { EIP712Domain: getTypesForEIP712Domain(data), ...data.types };
    const eip712 = { ...data, types };
    const call = encodeUnsigned(terms, permit, [TRADE]);
    return { ...quote, to: SETTLER, data: call, permit2: { type: 'Permit2', eip712 } };
  }
  // The allowance contract checks the permit's token, amount and deadline but no signature, so the
  // empty one from encodeTrade is enough here.
  const data = encodeFunctionData({
    abi: HOLDER_ABI,
    functionName: 'exec',
    args: [
      ...([SETTLER, sell.token ? sell.address : zeroAddress, amount] as const),
      ...([SETTLER, encodeTrade(order, terms, permit)] as const),
    ],
  });
  // These are bigints, so the reserve multiplies before it divides: 230,001 becomes 299,001, while
  // 13n / 10n alone would be 1n and add nothing.
  const gas = intrinsicGas(data) + chain.network.extraGas + TRADE_GAS;
  return {
    ...quote,
    to: holder,
    data,
    // The estimate has a reserve, because the trade may take another route by then.
    gas: String((gas * 13n) / 10n),
    ...(sell.token && { allowanceTarget: holder }),
  };
}

/** The settler's second action. The sandbox's settler ignores it. */
const TRADE = encodeFunctionData({
  abi: ACTIONS_ABI,
  functionName: 'UNISWAPV3',
  args: [SETTLER, 10_000n, '0x', 0n],
});

function encodeTrade(
  { sell, amount }: ZeroxOrder,
  terms: { readonly recipient: Address; readonly buyToken: Address; readonly minAmountOut: bigint },
  permit: Permit,
): Hex {
  // The settler decides by its first action what is sold, so this one must come before the trade.
  // For native coins, the amount must equal the value sent with the transaction, or the settler
  // reverts.
  const pull = sell.token
    ? encodeFunctionData({
        abi: ACTIONS_ABI,
        functionName: 'TRANSFER_FROM',
        args: [SETTLER, permit, '0x'],
      })
    : encodeFunctionData({
        abi: ACTIONS_ABI,
        functionName: 'NATIVE_CHECK',
        args: [permit.deadline, amount],
      });
  return encodeFunctionData({
    abi: SETTLER_ABI,
    functionName: 'execute',
    args: [terms, [pull, TRADE], pad('0x', { size: 32 })],
  });
}
