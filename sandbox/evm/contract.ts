import { type Address, encodeErrorResult, type Hex, parseAbi } from 'viem';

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

  constructor(reason?: string) {
    super(reason === undefined ? 'execution reverted' : `execution reverted: ${reason}`);
    this.data =
      reason === undefined
        ? '0x'
        : encodeErrorResult({ abi: ERRORS, errorName: 'Error', args: [reason] });
  }
}

/** The form in which the chain keeps addresses; text from outside may carry a checksum. */
export const addressKey = (address: string): Address => address.toLowerCase() as Address;
