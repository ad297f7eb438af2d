import { createHash } from 'node:crypto';
import { base58 } from '@scure/base';
import type { SolInstruction } from '../../src/chains/solana/message.ts';
import { balanceOf, holdingIn, type SolAccount, tokenAccount } from '../solana/accounts.ts';

export const SWAP_PROGRAM = 'JUP6LkbZbjS1jKKwapdHNy74zcZ3tLUZoi5QNyVTaV4';

/** The owner of the tokens that the swap program pays out. */
export const MARKET = base58.encode(createHash('sha256').update('market').digest());

/** An instruction of a transaction. Its numbers are places in the transaction's list of accounts. */
type Compiled = {
  readonly programAddressIndex: number;
  readonly accountIndices?: readonly number[];
  readonly data?: ArrayLike<number>;
};

type Call = { programAddressIndex: number; accountIndices: number[]; data: Uint8Array };

/**
 * An instruction of the swap program. Its data lists the calls that the program makes, with each account as
 * a place among the instruction's own accounts.
 */
export function writeSwap(calls: readonly SolInstruction[]): SolInstruction {
  const accounts = [...new Set(calls.flatMap(({ program, accounts }) => [program, ...accounts]))];
  const data = calls.flatMap((call) => [
    accounts.indexOf(call.program),
    ...[call.accounts.length, ...call.accounts.map((account) => accounts.indexOf(account))],
    ...[call.data.length, ...call.data],
  ]);
  return { program: SWAP_PROGRAM, accounts, data: Uint8Array.from(data) };
}

/** The calls that the swap program makes for an instruction. */
export function readSwap({ accountIndices = [], data = [] }: Compiled) {
  const bytes = [...Array.from(data)];
  const take = (count = bytes.shift() ?? 0) => bytes.splice(0, count);
  const placeOf = (at: number) => accountIndices[at] ?? 0;
  const calls: Call[] = [];
  while (bytes.length > 0) {
    const [program = 0] = take(1);
    calls.push({
      programAddressIndex: placeOf(program),
      accountIndices: take().map(placeOf),
      data: Uint8Array.from(take()),
    });
  }
  return calls;
}

/**
 * Lets this user spend the market's tokens, or nobody. The real program can spend them without the user's
 * signature.
 */
export function lendMarket(account: SolAccount, user?: string): SolAccount {
  const holding = holdingIn(account);
  return holding?.owner === MARKET
    ? tokenAccount(MARKET, holding.mint, balanceOf(account), user)
    : account;
}
