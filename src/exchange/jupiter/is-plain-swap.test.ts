/*
 * Checks which lists of instructions `isPlainSwap` accepts. The cases name accounts by address,
 * and `isPlain` compiles them into the key list and the index form that the checker reads, with
 * USER as the wallet's address. One test accepts a swap with all its usual steps, a table adds a
 * single forbidden step to a valid swap, and the last test leaves the swap out.
 */
import { base58 } from '@scure/base';
import { expect, test } from 'vitest';
import {
  type SolInstruction,
  systemInstruction,
  transferInstruction,
} from '../../chains/solana/message.ts';
import { associatedTokenAddress } from '../../chains/solana/pda.ts';
import {
  ATA_PROGRAM,
  SYSTEM_PROGRAM,
  TOKEN_PROGRAM,
  TOKEN22_PROGRAM,
} from '../../chains/solana/programs.ts';
import { isPlainSwap, SWAP_PROGRAM } from './is-plain-swap.ts';
import { WRAPPED_SOL_MINT } from './mints.ts';

const [USER, THIEF] = [7, 9].map((byte) => base58.encode(new Uint8Array(32).fill(byte))) as [
  string,
  string,
];
/**
 * Derived with the same arguments as in `rulesFor`, because SOL transfers and syncs are allowed
 * for exactly this account.
 */
const WRAPPED = associatedTokenAddress(USER, WRAPPED_SOL_MINT, TOKEN_PROGRAM);
const BUDGET_PROGRAM = 'ComputeBudget111111111111111111111111111111';

const step = (
  program: string,
  accounts: readonly string[],
  ...data: readonly number[]
): SolInstruction => ({ program, accounts, data: Uint8Array.from(data) });
const swap = step(SWAP_PROGRAM, [USER, WRAPPED], 1);
/**
 * The rule reads only the third account, `owner`, and the first data byte: 1 is still allowed, 2
 * is not.
 */
const open = (owner: string, kind = 1) =>
  step(ATA_PROGRAM, [USER, WRAPPED, owner, WRAPPED_SOL_MINT, SYSTEM_PROGRAM, TOKEN_PROGRAM], kind);

function isPlain(...steps: readonly SolInstruction[]): boolean {
  // The set gives each address one place, so an account that several steps share has the same
  // index in all of them.
  const keys = [...new Set(steps.flatMap(({ program, accounts }) => [program, ...accounts]))];
  const instructions = steps.map(({ program, accounts, data }) => ({
    program: keys.indexOf(program),
    accounts: accounts.map((account) => keys.indexOf(account)),
    data,
  }));
  return isPlainSwap(instructions, keys, USER);
}

test('a swap with its usual steps is plain', () => {
  const steps = [
    step(BUDGET_PROGRAM, [], 2, 0, 0, 0, 1),
    open(USER),
    transferInstruction(USER, WRAPPED, 5n),
    step(TOKEN_PROGRAM, [WRAPPED], 17),
    swap,
    step(TOKEN_PROGRAM, [WRAPPED, USER, USER], 9),
  ];
  expect(isPlain(...steps)).toBe(true);
});

// `swap` alone would pass, so the added step causes the refusal: the second swap breaks the count
// of exactly one, and the others fail their program's rule or have a program without a rule.
test.each([
  ['a second swap', swap],
  ['a payment of SOL', transferInstruction(USER, THIEF, 5n)],
  ["a new owner of the user's account", systemInstruction(1, [USER, WRAPPED])],
  ['a durable nonce, with which the swap could be sent later', systemInstruction(4, [THIEF, USER])],
  ['a token payment', step(TOKEN_PROGRAM, [THIEF, THIEF, USER], 3, 5)],
  ['a token allowance', step(TOKEN22_PROGRAM, [WRAPPED, THIEF, USER], 4, 5)],
  ['closing an account for somebody else', step(TOKEN_PROGRAM, [WRAPPED, THIEF, USER], 9)],
  ["opening somebody else's account", open(THIEF)],
  ['moving tokens out of a nested account', open(USER, 2)],
  ['another program', step(THIEF, [USER])],
])('a swap with %s is refused', (_, extra) => {
  expect(isPlain(swap, extra)).toBe(false);
});

test('a transaction without a swap is refused', () => {
  expect(isPlain(open(USER))).toBe(false);
});
