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
import { intrinsicGas } from '../evm/rules.ts';
import type { ChainAsset } from './assets.ts';
import { leastOf } from './market.ts';
import { type Permit, permitData } from './permit2.ts';
import {
  ACTIONS_ABI,
  ALLOWANCE_HOLDER,
  HOLDER_ABI,
  SETTLER,
  SETTLER_ABI,
  TRADE_GAS,
} from './zerox-contracts.ts';

export type ZeroxOrder = {
  readonly chain: Chain;
  readonly sell: ChainAsset;
  readonly buy: ChainAsset;
  readonly amount: bigint;
  /** What the market pays for it now. */
  readonly paid: bigint;
  readonly taker: Address;
  readonly slippageBps: number;
};

const LIFETIME_SEC = 300;

/** A trade that the taker can send as it is, or once he has signed that his tokens may be taken. */
export function quoteZerox(order: ZeroxOrder, withPermit: boolean) {
  const { chain, sell, buy, amount, paid, slippageBps } = order;
  const least = leastOf(paid, slippageBps);
  const permit: Permit = {
    permitted: { token: sell.address, amount },
    nonce: BigInt(toHex(crypto.getRandomValues(new Uint8Array(32)))),
    deadline: BigInt(Math.floor(Date.now() / 1000) + LIFETIME_SEC),
  };
  const trade = encodeTrade(order, least, permit);
  const quote = {
    buyAmount: String(paid),
    minBuyAmount: String(least),
    buyTokenAddress: buy.address,
    sources: ['Uniswap_V3', 'Curve'],
    value: sell.token ? '0' : String(amount),
  };
  if (withPermit) {
    const data = permitData(chain.id, permit, SETTLER);
    const types = { EIP712Domain: getTypesForEIP712Domain(data), ...data.types };
    const eip712 = { ...data, types };
    return { ...quote, to: SETTLER, data: trade, permit2: { type: 'Permit2', eip712 } };
  }
  const data = encodeFunctionData({
    abi: HOLDER_ABI,
    functionName: 'exec',
    args: [SETTLER, sell.token ? sell.address : zeroAddress, amount, SETTLER, trade],
  });
  const gas = intrinsicGas(data) + chain.network.extraGas + TRADE_GAS;
  return {
    ...quote,
    to: ALLOWANCE_HOLDER,
    data,
    // Some is left over: the price may take another way through the markets.
    gas: String((gas * 13n) / 10n),
    ...(sell.token && { allowanceTarget: ALLOWANCE_HOLDER }),
  };
}

function encodeTrade(order: ZeroxOrder, least: bigint, permit: Permit): Hex {
  const { sell, buy, amount, taker } = order;
  const action = sell.token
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
  const slippage = { recipient: taker, buyToken: buy.address, minAmountOut: least };
  return encodeFunctionData({
    abi: SETTLER_ABI,
    functionName: 'execute',
    args: [slippage, [action], pad('0x', { size: 32 })],
  });
}
