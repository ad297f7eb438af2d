import { associatedTokenAddress } from '../../chains/solana/pda.ts';
import {
  ATA_PROGRAM,
  SYSTEM_PROGRAM,
  TOKEN_PROGRAM,
  TOKEN22_PROGRAM,
} from '../../chains/solana/programs.ts';
import { WRAPPED_SOL_MINT } from './mints.ts';
import type { CompiledInstruction } from './unsigned-swap.ts';

export const SWAP_PROGRAM = 'JUP6LkbZbjS1jKKwapdHNy74zcZ3tLUZoi5QNyVTaV4';
const BUDGET_PROGRAM = 'ComputeBudget111111111111111111111111111111';

/** The numbers of instructions. The system program writes them in four bytes, the others in one. */
const SYSTEM_TRANSFER = '2,0,0,0';
const CREATE_IF_MISSING = 1;
const CLOSE_ACCOUNT = 9;
const SYNC_NATIVE = 17;

type Rule = (accounts: readonly string[], data: Uint8Array) => boolean;

/**
 * True if the transaction consists of one swap and the steps that it needs: setting the fee, and opening,
 * filling and closing the user's own token accounts. `keys` are all accounts of the transaction.
 */
export function isPlainSwap(
  instructions: readonly CompiledInstruction[],
  keys: readonly string[],
  address: string,
): boolean {
  const rules = rulesFor(address);
  const programs = instructions.map(({ program }) => keys[program] ?? '');
  const isAllowed = ({ accounts, data }: CompiledInstruction, at: number): boolean =>
    rules.get(programs[at] ?? '')?.(
      accounts.map((place) => keys[place] ?? ''),
      data,
    ) === true;
  return (
    programs.filter((program) => program === SWAP_PROGRAM).length === 1 &&
    instructions.every(isAllowed)
  );
}

/** The allowed instructions of each program. */
function rulesFor(address: string): ReadonlyMap<string, Rule> {
  const wrapped = associatedTokenAddress(address, WRAPPED_SOL_MINT, TOKEN_PROGRAM);
  const syncOrClose: Rule = ([account, recipient, owner], [kind]) =>
    kind === SYNC_NATIVE
      ? account === wrapped
      : kind === CLOSE_ACCOUNT && recipient === address && owner === address;
  return new Map<string, Rule>([
    [SWAP_PROGRAM, () => true],
    [BUDGET_PROGRAM, (accounts) => accounts.length === 0],
    // Without data the program creates the account, too.
    [ATA_PROGRAM, ([, , owner], [kind = 0]) => owner === address && kind <= CREATE_IF_MISSING],
    [
      SYSTEM_PROGRAM,
      ([from, to], data) =>
        from === address && to === wrapped && data.slice(0, 4).join() === SYSTEM_TRANSFER,
    ],
    [TOKEN_PROGRAM, syncOrClose],
    [TOKEN22_PROGRAM, syncOrClose],
  ]);
}
