import {
  type AbiParameter,
  type DecodeAbiParametersReturnType,
  decodeAbiParameters,
  encodeAbiParameters,
  parseAbi,
  parseAbiParameters,
  toFunctionSelector,
} from 'viem';
import { checkSize } from '../../chains/evm/decode-call-size.ts';
import { type Incoming, type Sum, tokenOf } from './deal.ts';

export type LifiCall = {
  /** What LI.FI's contract takes from its caller. */
  readonly taken: readonly Sum[];
  readonly arrival: Incoming;
};

/** Steps that aren't paid by the caller work with what the one before them has bought. */
const STEP =
  'struct Step { address target; address spender; address token; address bought; uint256 amount; bytes call; bool isPaid; }';
const TRANSFER =
  'struct Transfer { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }';

const TERMS = 'bytes32 id, string integrator, string referrer, address receiver, uint256 least';
/** All that trade on one chain; the first is an older one. */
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

type Transfer = DecodeAbiParametersReturnType<typeof BRIDGE>[0];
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
      const arrival = { token, base: least, to: receiver.toLowerCase(), chainId };
      return steps.length > 0 ? { taken: paidOf(steps), arrival } : null;
    }
    const [transfer] = read(BRIDGE, data);
    if (!isSigned(transfer, data)) return null;
    const { hasCall, hasSteps, chain, receiver, token, amount } = transfer;
    const to = hasCall ? null : receiver.toLowerCase();
    const arrival = { token: null, base: null, to, chainId: Number(chain) };
    if (!hasSteps) return { arrival, taken: [{ token: tokenOf(token), base: amount }] };
    const [, steps] = read(TRADE_AND_BRIDGE, data);
    return { arrival, taken: paidOf(steps) };
  } catch {
    return null;
  }
}

const WORD_DIGITS = 64;

const TRANSFER_TYPE = '(bytes32,string,string,address,address,address,uint256,uint256,bool,bool)';
/** What these bridges want to know begins with an address, which stands right behind the transfer's offset. */
const WITH_ADDRESS: readonly string[] = Object.entries({
  AllBridge: ['(bytes32,uint256,uint256,bytes32,uint256,uint8,bool)'],
  GasZip: ['(bytes32,uint256)'],
  Glacis: ['(bytes32,address,uint256)', '(bytes32,address,uint256,bytes32)'],
  OptimismBridge: ['(address,uint32,bool)'],
  Pioneer: ['(address)'],
}).flatMap(([bridge, types]) =>
  types.map((type) =>
    toFunctionSelector(`startBridgeTokensVia${bridge}(${TRANSFER_TYPE},${type})`),
  ),
);

/**
 * Whether the contract reads the transfer, too. Some of its functions begin with an id that the caller makes up:
 * read as an offset, it could lead to a small transfer that nobody makes, behind the values that count. In all of
 * these an address follows: who receives, or which token goes.
 */
function isSigned(transfer: Transfer, data: string): boolean {
  const digits = data.slice(10).toLowerCase();
  const start = 2 * Number(`0x${digits.slice(0, WORD_DIGITS)}`);
  const written = encodeAbiParameters(BRIDGE, [transfer]).slice(2 + WORD_DIGITS);
  const isAddressNext = /^0{24}(?!0{16})/.test(digits.slice(WORD_DIGITS));
  const isExpected = !isAddressNext || WITH_ADDRESS.includes(data.slice(0, 10).toLowerCase());
  return start % WORD_DIGITS === 0 && digits.startsWith(written, start) && isExpected;
}

const paidOf = (steps: readonly Step[]): readonly Sum[] =>
  steps
    .filter(({ isPaid }) => isPaid)
    .map(({ token, amount }) => ({ token: tokenOf(token), base: amount }));

function read<const Types extends readonly AbiParameter[]>(types: Types, data: string) {
  checkSize(types, data.slice(10));
  return decodeAbiParameters(types, `0x${data.slice(10)}`);
}
