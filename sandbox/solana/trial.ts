import { formatAmount } from '../../src/core/format/amount.ts';
import { balanceOf, holdingIn, type SolAccount } from './accounts.ts';
import type { SolanaChain } from './chain.ts';

type Trial = Awaited<ReturnType<SolanaChain['simulate']>>;

/** A node's answer to a simulation: every account before and after the transaction. */
export function describeTrial({ transaction, error, before, after }: Trial) {
  const { accounts, loaded } = transaction;
  const told = (look: (address: string) => SolAccount | null) => ({
    lamports: accounts.map((address) => Number(look(address)?.lamports ?? 0n)),
    tokens: accounts.flatMap((address, at) => describeHolding(look(address), at)),
  });
  const [then, now] = [told(before), told(after)];
  return {
    err: error && toErr(error),
    logs: [],
    unitsConsumed: 0,
    returnData: null,
    loadedAddresses: loaded,
    preBalances: then.lamports,
    postBalances: now.lamports,
    preTokenBalances: then.tokens,
    postTokenBalances: now.tokens,
  };
}

function describeHolding(account: SolAccount | null, accountIndex: number) {
  const holding = account && holdingIn(account);
  if (!holding) return [];
  const { mint, owner, program: programId, decimals } = holding;
  const amount = balanceOf(account);
  const uiTokenAmount = {
    amount: String(amount),
    decimals,
    uiAmountString: formatAmount(amount, decimals),
  };
  return [{ accountIndex, mint, owner, programId, uiTokenAmount }];
}

/** Reads the runtime's error texts, such as "InstructionError(3, Custom(4))". */
function toErr(error: string): unknown {
  const [, at, code, name] =
    /^InstructionError\((\d+), (?:Custom\((\d+)\)|(\w+))/.exec(error) ?? [];
  if (at === undefined) return /^\w+/.exec(error)?.[0];
  return { InstructionError: [Number(at), code === undefined ? name : { Custom: Number(code) }] };
}
