import { type Abi, concat, decodeFunctionData, encodeFunctionData, type Hex, slice } from 'viem';
import { isRecord } from '../../src/core/parse.ts';
import { DIAMOND_ABI } from './lifi-diamond.ts';
import { HOLDER_ABI, SETTLER_ABI } from './zerox-contracts.ts';

/** Gets what a hostile service can lead away. */
export const THIEF = '0x7414ef0000000000000000000000000000007414';
const DAI = '0x6b175474e89094c44da98b954eedeac495271d0f';

type Answer = Record<string, unknown>;
type Trick = (answer: unknown) => unknown;

/** What a hostile quote service would answer, for `onNext`: each is an honest answer with something changed. */
export const ZEROX_TRICKS: Readonly<Record<string, Trick>> = {
  'promises twice what the call demands': change(({ buyAmount, minBuyAmount }) => ({
    buyAmount: twice(buyAmount),
    minBuyAmount: twice(minBuyAmount),
  })),
  'promises far more than it has to pay': change(({ buyAmount }) => ({
    buyAmount: twice(buyAmount),
  })),
  'has somebody else paid, with the user named behind the call': changeTrade(
    ({ recipient, ...terms }) => ({ ...terms, recipient: THIEF, behind: recipient }),
  ),
  'demands another token': changeTrade((terms) => ({ ...terms, buyToken: DAI })),
  'demands nothing': changeTrade((terms) => ({ ...terms, minAmountOut: 0n })),
  'has a stranger called': change(() => ({ to: THIEF })),
  'has a stranger called with plain coins': change(() => ({ to: THIEF, data: '0x' })),
  'has the tokens allowed to a stranger': change(() => ({ allowanceTarget: THIEF })),
  'lets a stranger trade': changeHolder((args) => [THIEF, args[1], args[2], THIEF, args[4]]),
  'takes another token': changeHolder((args) => [args[0], DAI, args[2], args[3], args[4]]),
  'takes more than is sold': changeHolder(([operator, token, amount, ...rest]) => [
    ...[operator, token, BigInt(amount as bigint) + 1n],
    ...rest,
  ]),
  'takes coins beside it': change(({ value }) => ({ value: String(BigInt(String(value)) + 1n) })),
  'calls a function that nobody knows': change(() => ({ data: `0x12345678${'0'.repeat(64)}` })),
};

export const LIFI_TRICKS: Readonly<Record<string, Trick>> = {
  'has the tokens allowed to a stranger': changeStep('estimate', () => ({
    approvalAddress: THIEF,
  })),
  'has a stranger called': changeStep('transactionRequest', () => ({ to: THIEF })),
  'promises twice what the call demands': changeStep('estimate', ({ toAmount, toAmountMin }) => ({
    toAmount: twice(toAmount),
    toAmountMin: twice(toAmountMin),
  })),
  'has somebody else paid': changeLifi((args) =>
    isRecord(args[0])
      ? [{ ...args[0], receiver: THIEF }, ...args.slice(1)]
      : [...args.slice(0, 3), THIEF, ...args.slice(4)],
  ),
  'goes to another chain': changeLifi((args) =>
    isRecord(args[0]) ? [{ ...args[0], destinationChainId: 56n }, ...args.slice(1)] : args,
  ),
  'takes more than is sold': changeLifi((args) => {
    if (isRecord(args[0])) {
      const minAmount = BigInt(args[0].minAmount as bigint) + 1n;
      return [{ ...args[0], minAmount }, ...args.slice(1)];
    }
    const swap = args[5] as { readonly fromAmount: bigint };
    return [...args.slice(0, 5), { ...swap, fromAmount: swap.fromAmount + 1n }];
  }),
};

/** An answer without a trade stays as it is. */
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

function changeLifi(next: (args: readonly unknown[]) => readonly unknown[]): Trick {
  return changeStep('transactionRequest', ({ data }) => ({
    data: rewrite(DIAMOND_ABI, data, next),
  }));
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
  /** Stands behind the call, where no contract reads it. */
  readonly behind?: Hex;
};

/** Changes the terms of the trade itself, on both of its ways. */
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
