import { type AbiParameter, decodeAbiParameters, type Hex, toFunctionSelector } from 'viem';
import { checkSize } from '../../chains/evm/decode-call-size.ts';

/** What a call has LI.FI's contract take from its caller, in the order of the steps. */
export type LifiCall = {
  readonly taken: readonly { readonly token: string; readonly amount: bigint }[];
  /** Null where a contract on the other chain passes it on. */
  readonly receiver: string | null;
};

const value = (type: string): AbiParameter => ({ type });
const record = (...types: readonly string[]) =>
  ({ type: 'tuple', components: types.map(value) }) as const;

/** Called contract, spender, sold token, bought token, amount, its call, whether the caller pays for it. */
const STEP = record('address', 'address', 'address', 'address', 'uint256', 'bytes', 'bool');
const STEPS = { ...STEP, type: 'tuple[]' } as const;
type Step = readonly [string, string, string, string, bigint, Hex, boolean];

/** Id, bridge, integrator, referrer, token, receiver, amount, chain, whether steps come first, and a call after. */
const TRANSFER = record(
  ...['bytes32', 'string', 'string', 'address', 'address'],
  ...['address', 'uint256', 'uint256', 'bool', 'bool'],
);
type Transfer = readonly [
  Hex,
  string,
  string,
  string,
  string,
  string,
  bigint,
  bigint,
  boolean,
  boolean,
];

/** Trades on one chain: id, integrator, referrer, receiver, least amount, and what is done. */
const TRADE = ['bytes32', 'string', 'string', 'address', 'uint256'];
const STEP_TEXT = `(${STEP.components.map(({ type }) => type)})`;
const selectorsOf = (names: readonly string[], step: string) =>
  names.map((name) => toFunctionSelector(`function ${name}(${TRADE},${step})`));
const ENDS = ['ERC20ToERC20', 'ERC20ToNative', 'NativeToERC20'];
const ONE_STEP = selectorsOf(
  ENDS.map((end) => `swapTokensSingleV3${end}`),
  STEP_TEXT,
);
const MORE_STEPS = selectorsOf(
  ['swapTokensGeneric', ...ENDS.map((end) => `swapTokensMultipleV3${end}`)],
  `${STEP_TEXT}[]`,
);

/** Null for what can't be read. There is a function for every bridge; all begin with the same record. */
export function readLifi(data: string): LifiCall | null {
  const selector = data.slice(0, 10).toLowerCase() as Hex;
  const read = (...types: readonly AbiParameter[]): readonly unknown[] => {
    checkSize(types, data.slice(10));
    return decodeAbiParameters(types, `0x${data.slice(10)}`);
  };
  try {
    if (ONE_STEP.includes(selector)) {
      const [, , , receiver, , step] = read(...TRADE.map(value), STEP);
      return { receiver: String(receiver), taken: [takenBy(step as Step)] };
    }
    if (MORE_STEPS.includes(selector)) {
      const [, , , receiver, , steps] = read(...TRADE.map(value), STEPS);
      return { receiver: String(receiver), taken: takenByAll(steps as readonly Step[]) };
    }
    const [, , , , token, receiver, amount, , hasSteps, hasCall] = read(TRANSFER)[0] as Transfer;
    const taken = hasSteps
      ? takenByAll(read(TRANSFER, STEPS)[1] as readonly Step[])
      : [{ token, amount }];
    return { receiver: hasCall ? null : receiver, taken };
  } catch {
    return null;
  }
}

const takenBy = ([, , token, , amount]: Step) => ({ token, amount });
/** The others work with what the step before them has bought. */
const takenByAll = (steps: readonly Step[]) =>
  steps.filter(([, , , , , , isPaid]) => isPaid).map(takenBy);
