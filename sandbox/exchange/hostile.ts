import {
  type Abi,
  concat,
  type DecodeFunctionDataReturnType,
  decodeFunctionData,
  encodeFunctionData,
  type Hex,
  pad,
  slice,
  toHex,
  zeroHash,
} from 'viem';
import { isRecord } from '../../src/core/parse.ts';
import { BRIDGE_ABI, PACKED } from './lifi-bridges.ts';
import { DIAMOND_ABI } from './lifi-diamond.ts';
import { HOLDER_ABI, SETTLER_ABI } from './zerox-contracts.ts';

/** The attacker's address, to which the hostile answers try to divert money. */
export const THIEF = '0x7414ef0000000000000000000000000000007414';
/** The address of Garden, a bridge that claims the money itself with a secret. */
const GARDEN = '0x9a7de00000000000000000000000000000009a7d';
const DAI = '0x6b175474e89094c44da98b954eedeac495271d0f';

type Answer = Record<string, unknown>;
type Trick = (answer: unknown) => unknown;

/**
 * Manipulated answers of a hostile quote service, for `onNext`. Each changes one detail of an honest
 * answer.
 */
export const ZEROX_TRICKS: Readonly<Record<string, Trick>> = {
  'promises twice what the call guarantees': change(({ buyAmount, minBuyAmount }) => ({
    buyAmount: twice(buyAmount),
    minBuyAmount: twice(minBuyAmount),
  })),
  'promises twice the expected amount with an honest minimum': change(({ buyAmount }) => ({
    buyAmount: twice(buyAmount),
  })),
  'has somebody else paid, with the user named behind the call': changeTrade(
    ({ recipient, ...terms }) => ({ ...terms, recipient: THIEF, behind: recipient }),
  ),
  'delivers another token': changeTrade((terms) => ({ ...terms, buyToken: DAI })),
  'guarantees no minimum': changeTrade((terms) => ({ ...terms, minAmountOut: 0n })),
  'names an unknown contract to call': change(() => ({ to: THIEF })),
  'asks for a plain payment to an unknown address': change(() => ({ to: THIEF, data: '0x' })),
  'asks for an allowance for an unknown contract': change(() => ({ allowanceTarget: THIEF })),
  'names an unknown settler': changeHolder((args) => [THIEF, args[1], args[2], THIEF, args[4]]),
  'takes another token': changeHolder((args) => [args[0], DAI, args[2], args[3], args[4]]),
  'takes more than the sold amount': changeHolder(([operator, token, amount, ...rest]) => [
    ...[operator, token, BigInt(amount as bigint) + 1n],
    ...rest,
  ]),
  'takes extra coins': change(({ value }) => ({ value: String(BigInt(String(value)) + 1n) })),
  'calls an unknown function': change(() => ({ data: `0x12345678${'0'.repeat(64)}` })),
};

export const LIFI_TRICKS: Readonly<Record<string, Trick>> = {
  'asks for an allowance for an unknown contract': changeStep('estimate', () => ({
    approvalAddress: THIEF,
  })),
  'names an unknown contract to call': changeStep('transactionRequest', () => ({ to: THIEF })),
  'promises twice what the call guarantees': changeStep('estimate', promiseTwice),
  'pays another address': changeSwap((args) => [...args.slice(0, 3), THIEF, ...args.slice(4)]),
  'takes more than the sold amount': changeSwap((args) => {
    const swap = args[5] as { readonly fromAmount: bigint };
    return [...args.slice(0, 5), { ...swap, fromAmount: swap.fromAmount + 1n }];
  }),
};

type Quoted = DecodeFunctionDataReturnType<typeof BRIDGE_ABI, 'startBridgeTokensViaAcrossV4'>;
type Bridge = Quoted['args'][0];
type Way = Quoted['args'][1];

/** Manipulated answers for trades with another chain. */
export const BRIDGE_TRICKS: Readonly<Record<string, Trick>> = {
  'pays another address': changeBridge('AcrossV4', (bridge, way) => [
    { ...bridge, receiver: THIEF },
    { ...way, receiverAddress: pad(THIEF) },
  ]),
  'refunds another address': changeBridge('AcrossV4', (bridge, way) => [
    bridge,
    { ...way, refundAddress: pad(THIEF) },
  ]),
  'promises twice what the call guarantees': changeStep('estimate', promiseTwice),
  'delivers another token': changeBridge('AcrossV4', (bridge, way) => [
    bridge,
    { ...way, receivingAssetId: pad(DAI) },
  ]),
  'goes to another chain': changeBridge('AcrossV4', (bridge, way) => [
    { ...bridge, destinationChainId: 56n },
    way,
  ]),
  'takes a bridge that leads only to another chain': changeBridge('MegaETHBridge', (bridge) => [
    bridge,
    { assetIdOnL2: DAI, l2Gas: 200_000, requiresDepositTo: true },
  ]),
  'takes more than the sold amount': changeBridge('AcrossV4', (bridge, way) => [
    { ...bridge, minAmount: bridge.minAmount + 1n },
    way,
  ]),
  'pays another address in its last argument': changeBridge('DeBridgeDln', (bridge, way) => [
    bridge,
    {
      ...{ receiver: THIEF, orderAuthorityDst: bridge.receiver, minAmountOut: way.outputAmount },
      receivingAssetId: slice(way.receivingAssetId as Hex, 12),
    },
  ]),
  'takes another token than its first argument names': changeBridge('Squid', (bridge) => [
    bridge,
    {
      ...{ routeType: 0, destinationChain: 'arbitrum', destinationAddress: THIEF, fee: 0n },
      ...{ bridgedTokenSymbol: '', depositAssetId: DAI, sourceCalls: [], payload: '0x' },
      enableExpress: false,
    },
  ]),
  'takes the whole allowance by a packed call': changeStep('transactionRequest', ({ data }) => {
    const [bridge] = readBridge(data);
    const to = pad(THIEF);
    const words = [to, to, pad(bridge.sendingAssetId), pad(bridge.sendingAssetId)];
    const amount = pad(toHex(5n * bridge.minAmount), { size: 16 });
    const chain = pad(toHex(bridge.destinationChainId), { size: 8 });
    const rest = pad('0x', { size: 44 });
    // A decoder that takes the first word for an ABI offset would read a small harmless transfer behind
    // these values.
    const id = pad('0x', { size: 8 });
    return { data: concat([PACKED, id, ...words, amount, zeroHash, chain, rest]) };
  }),
};

/** Honest calls of other bridges than the default one. */
export const BRIDGE_WAYS: Readonly<Record<string, Trick>> = {
  AllBridge: changeBridge('AllBridge', (bridge, way) => [
    bridge,
    {
      ...{ recipient: way.receiverAddress, receiveToken: way.receivingAssetId, fees: 0n },
      ...{ nonce: 7n, messenger: 1, payFeeWithSendingAsset: true },
    },
  ]),
  Frax: changeBridge('Frax', (bridge) => [
    bridge,
    {
      ...{ oft: DAI, dstEid: 30110, nativeFee: 0n, refundRecipient: bridge.receiver },
      nonEVMReceiver: zeroHash,
    },
  ]),
  Garden: changeBridge('Garden', (bridge) => [
    bridge,
    {
      ...{ redeemer: GARDEN, refundAddress: bridge.receiver, timelock: 7200n },
      ...{ secretHash: pad('0x5e'), nonEvmReceiver: zeroHash },
    },
  ]),
};

/** Changes an answer that holds a trade. Others stay as they are. */
function change(next: (answer: Answer) => Answer): Trick {
  return (answer) => (isRecord(answer) && 'to' in answer ? { ...answer, ...next(answer) } : answer);
}

function changeStep(
  part: 'estimate' | 'transactionRequest',
  next: (part: Answer) => Answer,
): Trick {
  return (answer) => {
    const now = isRecord(answer) ? answer[part] : null;
    return isRecord(answer) && isRecord(now)
      ? { ...answer, [part]: { ...now, ...next(now) } }
      : answer;
  };
}

const readBridge = (data: unknown): Quoted['args'] =>
  (decodeFunctionData({ abi: BRIDGE_ABI, data: data as Hex }) as Quoted).args;

function promiseTwice({ toAmount, toAmountMin }: Answer): Answer {
  return { toAmount: twice(toAmount), toAmountMin: twice(toAmountMin) };
}

function changeSwap(next: (args: readonly unknown[]) => readonly unknown[]): Trick {
  return changeStep('transactionRequest', ({ data }) => ({
    data: rewrite(DIAMOND_ABI, data, next),
  }));
}

/** Rewrites the default bridge call as a call of the named bridge. */
function changeBridge(
  name: string,
  next: (bridge: Bridge, way: Way) => readonly [Bridge, object],
): Trick {
  return changeStep('transactionRequest', ({ data }) => {
    const [bridge, way] = readBridge(data);
    const functionName = `startBridgeTokensVia${name}`;
    const call = { abi: BRIDGE_ABI as Abi, functionName, args: next(bridge, way) };
    return { data: encodeFunctionData(call) };
  });
}

function changeHolder(next: (args: readonly unknown[]) => readonly unknown[]): Trick {
  return change(({ data }) =>
    isHolderCall(data) ? { data: rewrite(HOLDER_ABI, data, next) } : {},
  );
}

type Terms = {
  readonly recipient: Hex;
  readonly buyToken: Hex;
  readonly minAmountOut: bigint;
  /** Extra bytes after the call, which no contract reads. */
  readonly behind?: Hex;
};

/** Changes the terms of the trade itself, with and without a permit. */
function changeTrade(next: (terms: Terms) => Terms): Trick {
  const changeTerms = (data: Hex): Hex => {
    const [recipient, buyToken, least] = [0, 1, 2].map((at) =>
      slice(data, 4 + 32 * at, 36 + 32 * at),
    );
    const now = {
      recipient: slice(recipient as Hex, 12),
      buyToken: slice(buyToken as Hex, 12),
      minAmountOut: BigInt(least as Hex),
    };
    const { behind = '0x', ...terms } = next(now);
    const head = encodeFunctionData({
      abi: SETTLER_ABI,
      functionName: 'execute',
      args: [terms, [], `0x${'0'.repeat(64)}`],
    });
    return concat([slice(head, 0, 100), slice(data, 100), behind]);
  };
  return change(({ data }) => ({
    data: isHolderCall(data)
      ? rewrite(HOLDER_ABI, data, (args) => [...args.slice(0, 4), changeTerms(args[4] as Hex)])
      : changeTerms(data as Hex),
  }));
}

const isHolderCall = (data: unknown): boolean => String(data).startsWith('0x2213bc0b');

function rewrite(
  abi: Abi,
  data: unknown,
  next: (args: readonly unknown[]) => readonly unknown[],
): Hex {
  const { functionName, args = [] } = decodeFunctionData({ abi, data: data as Hex });
  return encodeFunctionData({ abi, functionName, args: next(args) });
}

const twice = (amount: unknown): string => String(2n * BigInt(String(amount)));
