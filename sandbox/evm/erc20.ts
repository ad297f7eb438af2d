/*
 * Keeps the balances and allowances of one token in memory and answers ABI-encoded calls to it. A
 * call is decoded, checked against the current state and turned into an outcome with output, logs
 * and, for a change, a `commit`. Balances and allowances move only in `commit`, so a simulated
 * transfer or approval leaves them as they were. The setters skip these checks and act at once.
 */
import {
  type Address,
  encodeAbiParameters,
  encodeFunctionResult,
  erc20Abi,
  type Hex,
  pad,
  parseUnits,
  toEventSelector,
  toFunctionSelector,
  zeroAddress,
} from 'viem';
import {
  addressKey,
  type Call,
  type Contract,
  decodeCall,
  type Outcome,
  Revert,
} from './contract.ts';

export type TokenInfo = {
  readonly address: string;
  readonly symbol: string;
  readonly decimals: number;
  readonly name?: string;
  /** The play money of a new owner, in whole tokens. */
  readonly playAmount?: number;
  /** An allowance has to be reset to 0 before a new one can be given. */
  readonly resetsFirst?: boolean;
};

const TRANSFER = toEventSelector('Transfer(address,address,uint256)');
const APPROVAL = toEventSelector('Approval(address,address,uint256)');

/**
 * Each entry is "0x" and 8 hex digits, the same form as the first 10 characters of a call's data.
 */
const SELECTORS: ReadonlySet<string> = new Set(
  erc20Abi.flatMap((each) => (each.type === 'function' ? [toFunctionSelector(each)] : [])),
);

/** A token with the functions of ERC-20, and the controls that tests need. */
export class Erc20 implements Contract {
  readonly address: Address;
  readonly symbol: string;
  readonly name: string;
  readonly decimals: number;
  /** The functions that only this token has. */
  more: Contract | undefined;
  readonly #resetsFirst: boolean;
  readonly #firstBalance: () => bigint;
  /**
   * Keys are lowercase addresses. An owner without an entry hasn't been read or set yet.
   */
  readonly #balances = new Map<Address, bigint>();
  readonly #allowances = new Map<string, bigint>();

  constructor(info: TokenInfo, givesPlayMoney: () => boolean) {
    this.address = addressKey(info.address);
    this.symbol = info.symbol;
    this.name = info.name ?? info.symbol;
    this.decimals = info.decimals;
    this.#resetsFirst = info.resetsFirst ?? false;
    // In base units: a `playAmount` of 1000 with 6 decimals gives 1000000000n.
    const playBase = parseUnits(String(info.playAmount ?? 0), info.decimals);
    // A function, because the switch can change later and counts at the moment an owner is first
    // seen.
    this.#firstBalance = () => (givesPlayMoney() ? playBase : 0n);
  }

  /**
   * The first read stores the balance, so switching play money on or off later doesn't change what
   * this owner holds.
   */
  balanceOf(owner: string): bigint {
    const key = addressKey(owner);
    const balance = this.#balances.get(key) ?? this.#firstBalance();
    this.#balances.set(key, balance);
    return balance;
  }

  setBalance(owner: string, balance: bigint): void {
    this.#balances.set(addressKey(owner), balance);
  }

  /**
   * Adds to the first balance too: a new owner with 500 of play money who is minted 20 holds 520.
   */
  mint(owner: string, amount: bigint): void {
    this.setBalance(owner, this.balanceOf(owner) + amount);
  }

  allowance(owner: string, spender: string): bigint {
    return this.#allowances.get(allowanceKey(owner, spender)) ?? 0n;
  }

  setAllowance(owner: string, spender: string, amount: bigint): void {
    this.#allowances.set(allowanceKey(owner, spender), amount);
  }

  run(request: Call): Outcome {
    const { from, value, data } = request;
    // This comes before the check of `value`, so the extra functions may take coins. They can't
    // override a standard function, whose selector is in the set.
    if (this.more && !SELECTORS.has(data.slice(0, 10))) return this.more.run(request);
    if (value > 0n) throw new Revert();
    const call = decodeCall(erc20Abi, data);
    switch (call.functionName) {
      case 'balanceOf':
        return answer('balanceOf', this.balanceOf(...call.args));
      case 'allowance':
        return answer('allowance', this.allowance(...call.args));
      case 'decimals':
        return answer('decimals', this.decimals);
      case 'symbol':
        return answer('symbol', this.symbol);
      case 'name':
        return answer('name', this.name);
      case 'totalSupply':
        // A fixed billion whole tokens, whatever the balances add up to: 10^15 base units for 6
        // decimals.
        return answer('totalSupply', 10n ** BigInt(this.decimals + 9));
      case 'transfer':
        return this.#transfer(from, ...call.args);
      case 'approve':
        return this.#approve(from, ...call.args);
      case 'transferFrom': {
        const [owner, to, amount] = call.args;
        // The caller is the spender here. With an allowance of 100 and an amount of 30, 70 is
        // left; the largest possible allowance shrinks in the same way.
        const left = this.allowance(owner, from) - amount;
        if (left < 0n) throw new Revert('ERC20: insufficient allowance');
        const moved = this.#transfer(owner, to, amount);
        const commit = () => {
          this.setAllowance(owner, from, left);
          moved.commit?.();
        };
        // Keeps the output and logs of the transfer, but its `commit` also lowers the allowance.
        return { ...moved, commit };
      }
    }
  }

  /** A payment from an address that always has enough. */
  pay(from: string, to: string, amount: bigint): Outcome {
    return {
      logs: [this.#log(TRANSFER, addressKey(from), addressKey(to), amount)],
      commit: () => this.mint(to, amount),
    };
  }

  /** Burns tokens for a bridge. Their owner gets them on another chain. */
  burn(owner: string, amount: bigint): Outcome {
    if (this.balanceOf(owner) < amount) throw new Revert('ERC20: burn amount exceeds balance');
    return {
      logs: [this.#log(TRANSFER, addressKey(owner), zeroAddress, amount)],
      // The balance is read again here, since other outcomes may have changed it after the check.
      commit: () => this.setBalance(owner, this.balanceOf(owner) - amount),
    };
  }

  #transfer(from: Address, to: Address, amount: bigint): Outcome {
    // Decoded addresses can have a checksum, but the zero address has no letters, so a plain
    // comparison is enough.
    if (to === zeroAddress) throw new Revert('ERC20: transfer to the zero address');
    if (this.balanceOf(from) < amount) throw new Revert('ERC20: transfer amount exceeds balance');
    // `mint` reads the balance after the subtraction, so a transfer to oneself changes nothing:
    // 100 goes to 70 and back to 100.
    const commit = () => {
      this.setBalance(from, this.balanceOf(from) - amount);
      this.mint(to, amount);
    };
    return { ...answer('transfer', true), logs: [this.#log(TRANSFER, from, to, amount)], commit };
  }

  #approve(owner: Address, spender: Address, amount: bigint): Outcome {
    const isLeft = this.allowance(owner, spender) > 0n;
    // With 50 still allowed, approving 80 reverts without a reason, while approving 0 and then 80
    // works.
    if (this.#resetsFirst && isLeft && amount > 0n) throw new Revert();
    const logs = [this.#log(APPROVAL, owner, spender, amount)];
    const commit = () => this.setAllowance(owner, spender, amount);
    return { ...answer('approve', true), logs, commit };
  }

  #log(event: Hex, first: Address, second: Address, amount: bigint) {
    // The addresses are indexed, so they become topics padded to 32 bytes. Lowercase gives each
    // address one form to filter by. The amount isn't indexed and goes into `data`.
    const topics = [event, pad(addressKey(first)), pad(addressKey(second))];
    return {
      address: this.address,
      topics,
      data: encodeAbiParameters([{ type: 'uint256' }], [amount]),
    };
  }
}

type FunctionName = Parameters<typeof encodeFunctionResult<typeof erc20Abi>>[0]['functionName'];

/**
 * The cast turns off the type check between function and result, so callers must pass the type
 * that the ABI returns.
 */
const answer = (
  functionName: FunctionName,
  result: bigint | number | string | boolean,
): Outcome => ({
  output: encodeFunctionResult({ abi: erc20Abi, functionName, result } as never),
});

/**
 * Lowercase on both sides makes addresses with and without a checksum reach the same entry. The
 * owner comes first; swapping the two names another allowance.
 */
const allowanceKey = (owner: string, spender: string) =>
  `${addressKey(owner)}:${addressKey(spender)}`;
