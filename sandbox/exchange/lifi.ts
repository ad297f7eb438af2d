import { type Address, encodeFunctionData, erc20Abi, pad, parseAbi, toHex } from 'viem';
import type { Chain } from '../evm/chain.ts';
import { addressKey, decodeCall, Revert, together } from '../evm/contract.ts';
import { intrinsicGas } from '../evm/rules.ts';
import { type ChainAsset, findAsset, payOut } from './assets.ts';
import { leastOf, type Market } from './market.ts';

const DIAMOND = '0x1231deb6f5749ef6ce6943a275a1d3e7486f4eae';
const ABI = parseAbi([
  'struct Swap { address callTo; address approveTo; address sendingAssetId; address receivingAssetId; uint256 fromAmount; bytes callData; bool requiresDeposit; }',
  'function swapTokensGeneric(bytes32 transactionId, string integrator, string referrer, address receiver, uint256 minAmount, Swap[] swapData) payable',
]);
const TRADE_GAS = 230_000n;

/** Trades on one chain, for whoever has allowed it to take his tokens. */
export function deployLifi(chain: Chain, market: Market): void {
  chain.deploy(DIAMOND, {
    run({ from, value, data }) {
      const [, , , receiver, minAmount, [swap]] = decodeCall(ABI, data).args;
      const sold = swap && findAsset(chain, swap.sendingAssetId);
      const bought = swap && findAsset(chain, swap.receivingAssetId);
      if (!sold || !bought) throw new Revert();
      const amount = swap.fromAmount;
      if (value !== (sold.token ? 0n : amount)) throw new Revert('InvalidAmount()');
      const paid = market.pay(sold, bought, amount) ?? 0n;
      if (paid < minAmount) throw new Revert('CumulativeSlippageTooHigh(uint256,uint256)');
      const taken = sold.token ? takeTokens(chain, sold.address, from, amount) : {};
      const payment = payOut(chain, bought, DIAMOND, receiver, paid);
      return { ...together(taken, payment), gas: TRADE_GAS };
    },
  });
}

const takeTokens = (chain: Chain, token: Address, from: Address, amount: bigint) =>
  chain.run({
    from: DIAMOND,
    to: token,
    value: 0n,
    data: encodeFunctionData({
      abi: erc20Abi,
      functionName: 'transferFrom',
      args: [from, DIAMOND, amount],
    }),
  });

export type LifiOrder = {
  readonly chain: Chain;
  readonly sell: ChainAsset;
  readonly buy: ChainAsset;
  readonly amount: bigint;
  /** What the market pays for it now. */
  readonly paid: bigint;
  readonly fromAddress: string;
  readonly toAddress: string;
  /** A fraction. */
  readonly slippage: number;
};

/** A step as the service writes it: what will happen, and the transaction that does it. */
export function quoteLifi(order: LifiOrder) {
  const { chain, sell, buy, amount, paid, fromAddress, toAddress, slippage } = order;
  const least = leastOf(paid, Math.round(slippage * 10_000));
  const swap = {
    callTo: DIAMOND,
    approveTo: DIAMOND,
    sendingAssetId: sell.address,
    receivingAssetId: buy.address,
    fromAmount: amount,
    callData: '0x',
    requiresDeposit: true,
  } as const;
  const data = encodeFunctionData({
    abi: ABI,
    functionName: 'swapTokensGeneric',
    args: [pad('0x', { size: 32 }), 'reviv-swap', '', addressKey(toAddress), least, [swap]],
  });
  const gas = ((intrinsicGas(data) + chain.network.extraGas + TRADE_GAS) * 13n) / 10n;
  return {
    type: 'lifi',
    tool: 'sushiswap',
    toolDetails: { key: 'sushiswap', name: 'SushiSwap Aggregator' },
    action: {
      fromChainId: chain.id,
      toChainId: chain.id,
      fromAmount: String(amount),
      fromAddress,
      toAddress,
      slippage,
    },
    estimate: {
      fromAmount: String(amount),
      toAmount: String(paid),
      toAmountMin: String(least),
      ...(sell.token && { approvalAddress: DIAMOND }),
      executionDuration: 30,
    },
    transactionRequest: {
      from: fromAddress,
      to: DIAMOND,
      chainId: chain.id,
      value: toHex(sell.token ? 0n : amount),
      data,
      gasLimit: toHex(gas),
    },
  };
}
