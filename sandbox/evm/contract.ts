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
  /** The gas for the contract's own work. Default: as little as a token needs. */
  readonly gas?: bigint;
  /** Applies the call's changes. It isn't called if the call is only simulated. */
  commit?(): void;
};

/** The sandbox's contracts are written in TypeScript. Its chains run no bytecode. */
export type Contract = {
  /** Returns the effects of a call without applying them. Throws a `Revert` if the contract refuses it. */
  run(call: Call): Outcome;
};

const ERRORS = parseAbi(['error Error(string)']);

export class Revert extends Error {
  override readonly name = 'Revert';
  readonly data: Hex;

  /** Newer contracts revert with a named error, such as "Late()". Nodes return only its selector. */
  constructor(reason = '') {
    const isNamed = /^\w+\(.*\)$/.test(reason);
    super(isNamed || !reason ? 'execution reverted' : `execution reverted: ${reason}`);
    if (isNamed) this.data = toFunctionSelector(reason);
    else if (!reason) this.data = '0x';
    else this.data = encodeErrorResult({ abi: ERRORS, errorName: 'Error', args: [reason] });
  }
}

/** Decodes the called function and its arguments. Reverts if the contract doesn't have the function. */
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

/** Combines the outcomes of a contract's calls to other contracts: all of them happen, or none. */
export const together = (...outcomes: readonly Outcome[]): Outcome => ({
  logs: outcomes.flatMap(({ logs = [] }) => logs),
  commit() {
    for (const outcome of outcomes) outcome.commit?.();
  },
});

/** The form in which the chain stores addresses. Addresses from outside may have a checksum. */
export const addressKey = (address: string): Address => address.toLowerCase() as Address;
