import {
  type AbiParameter,
  decodeAbiParameters,
  parseAbi,
  parseAbiParameters,
  toFunctionSelector,
} from 'viem';
import { checkSize } from '../../chains/evm/decode-call-size.ts';
import { type Gain, type Sum, tokenOf } from './deal.ts';

export type LifiCall = {
  /** What LI.FI's contract takes from its caller. */
  readonly taken: readonly Sum[];
  readonly gain: Gain;
};

/** Steps that aren't paid by the caller work with what the one before them has bought. */
const STEP =
  'struct Step { address target; address spender; address token; address bought; uint256 amount; bytes call; bool isPaid; }';
const TRANSFER =
  'struct Transfer { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }';

const TERMS = 'bytes32 id, string integrator, string referrer, address receiver, uint256 least';
/** All that trade on one chain. */
const TRADES = parseAbi([
  STEP,
  `function swapTokensMultipleV3ERC20ToERC20(${TERMS}, Step[] steps)`,
  `function swapTokensMultipleV3ERC20ToNative(${TERMS}, Step[] steps)`,
  `function swapTokensMultipleV3NativeToERC20(${TERMS}, Step[] steps)`,
  `function swapTokensSingleV3ERC20ToERC20(${TERMS}, Step step)`,
  `function swapTokensSingleV3ERC20ToNative(${TERMS}, Step step)`,
  `function swapTokensSingleV3NativeToERC20(${TERMS}, Step step)`,
]);
/** There is a function for every bridge. All begin like this, those with steps like the second. */
const BRIDGE = parseAbiParameters(['Transfer transfer', TRANSFER]);
const TRADE_AND_BRIDGE = parseAbiParameters(['Transfer transfer, Step[] steps', TRANSFER, STEP]);

type Step = { readonly token: string; readonly amount: bigint; readonly isPaid: boolean };

/** A call of LI.FI's contract on this chain; null for what can't be read. */
export function readLifi(data: string, chainId: number): LifiCall | null {
  const selector = data.slice(0, 10).toLowerCase();
  const trade = TRADES.find((each) => toFunctionSelector(each) === selector);
  try {
    if (trade) {
      const [, , , receiver, least, given] = read(trade.inputs, data);
      // A single step is always paid.
      const steps = 'token' in given ? [{ ...given, isPaid: true }] : given;
      // These pay the coin whatever the steps name.
      const token = trade.name.endsWith('ToNative') ? null : tokenOf(steps.at(-1)?.bought);
      const gain = { token, base: least, to: receiver.toLowerCase(), chainId };
      return steps.length > 0 ? { taken: paidOf(steps), gain } : null;
    }
    const [transfer] = read(BRIDGE, data);
    const { hasCall, hasSteps, chain, receiver, token, amount } = transfer;
    const gain = {
      ...{ token: null, base: null },
      ...{ to: hasCall ? null : receiver.toLowerCase(), chainId: Number(chain) },
    };
    if (!hasSteps) return { gain, taken: [{ token: tokenOf(token), base: amount }] };
    const [, steps] = read(TRADE_AND_BRIDGE, data);
    return { gain, taken: paidOf(steps) };
  } catch {
    return null;
  }
}

const paidOf = (steps: readonly Step[]): readonly Sum[] =>
  steps
    .filter(({ isPaid }) => isPaid)
    .map(({ token, amount }) => ({ token: tokenOf(token), base: amount }));

function read<const Types extends readonly AbiParameter[]>(types: Types, data: string) {
  checkSize(types, data.slice(10));
  return decodeAbiParameters(types, `0x${data.slice(10)}`);
}
