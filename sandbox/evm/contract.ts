import {
  type Abi,
  type Address,
  type DecodeFunctionDataReturnType,
  decodeFunctionData,
  encodeErrorResult,
  type Hex,
  parseAbi,
  toFunctionSelector,
} from 'viem';

export type Call = {
  readonly from: Address;
  readonly to: Address;
  readonly value: bigint;
  readonly data: Hex;
};

export type Log = {
  readonly address: Address;
  readonly topics: readonly Hex[];
  readonly data: Hex;
};

export type Outcome = {
  readonly output?: Hex;
  readonly logs?: readonly Log[];
  /** What the contract's own work takes, unless it is as little as a token's. */
  readonly gas?: bigint;
  /** Makes the change that the call stands for. A call that is only read never gets here. */
  commit?(): void;
};

/** Contracts of the sandbox are written by hand: no code runs on its chains. */
export type Contract = {
  /** What the call would do now; throws a `Revert` when the contract refuses it. */
  run(call: Call): Outcome;
};

const ERRORS = parseAbi(['error Error(string)']);

export class Revert extends Error {
  override readonly name = 'Revert';
  readonly data: Hex;

  /** Newer contracts name an error, such as "Late()", of which nodes tell only the selector. */
  constructor(reason = '') {
    const isNamed = /^\w+\(.*\)$/.test(reason);
    super(isNamed || !reason ? 'execution reverted' : `execution reverted: ${reason}`);
    if (isNamed) this.data = toFunctionSelector(reason);
    else if (!reason) this.data = '0x';
    else this.data = encodeErrorResult({ abi: ERRORS, errorName: 'Error', args: [reason] });
  }
}

/** The function that is called and its arguments; reverts unless the contract has it. */
export function decodeCall<const T extends Abi>(
  abi: T,
  data: Hex,
): DecodeFunctionDataReturnType<T> {
  try {
    return decodeFunctionData({ abi, data });
  } catch {
    throw new Revert();
  }
}

/** What a contract has others do: all of it, or nothing. */
export const together = (...outcomes: readonly Outcome[]): Outcome => ({
  logs: outcomes.flatMap(({ logs = [] }) => logs),
  commit() {
    for (const outcome of outcomes) outcome.commit?.();
  },
});

/** The form in which the chain keeps addresses; text from outside may carry a checksum. */
export const addressKey = (address: string): Address => address.toLowerCase() as Address;
