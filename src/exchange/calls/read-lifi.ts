import {
  type AbiParameter,
  decodeAbiParameters,
  parseAbi,
  parseAbiParameters,
  toFunctionSelector,
} from 'viem';
import { checkSize } from '../../chains/evm/decode-call-size.ts';

export type LifiCall = {
  /** What LI.FI's contract takes from its caller. */
  readonly taken: readonly { readonly token: string; readonly amount: bigint }[];
  /** Null where a contract on the other chain passes it on. */
  readonly receiver: string | null;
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
  `function swapTokensGeneric(${TERMS}, Step[] steps)`,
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

/** Null for what can't be read. */
export function readLifi(data: string): LifiCall | null {
  const selector = data.slice(0, 10).toLowerCase();
  const trade = TRADES.find((each) => toFunctionSelector(each) === selector);
  try {
    if (trade) {
      const [, , , receiver, , steps] = read(trade.inputs, data);
      // A single step is always paid.
      return { receiver, taken: 'token' in steps ? [steps] : steps.filter(({ isPaid }) => isPaid) };
    }
    const [transfer] = read(BRIDGE, data);
    const receiver = transfer.hasCall ? null : transfer.receiver;
    if (!transfer.hasSteps) return { receiver, taken: [transfer] };
    const [, steps] = read(TRADE_AND_BRIDGE, data);
    return { receiver, taken: steps.filter(({ isPaid }) => isPaid) };
  } catch {
    return null;
  }
}

function read<const Types extends readonly AbiParameter[]>(types: Types, data: string) {
  checkSize(types, data.slice(10));
  return decodeAbiParameters(types, `0x${data.slice(10)}`);
}
