import { rpcCall } from '../chains/evm/rpc.ts';
import { countMissing } from './deal/add-up.ts';
import { ALL, type Allowance, type Deal, type Sum } from './deal/deal.ts';
import { isListedToken } from './describe-token.ts';

/**
 * Some tokens are also collections (ERC-404): they take the number of a piece for an amount, and move a
 * whole token. Asks unlisted tokens whether the amount is such a number. Only pages make such calls.
 */
export async function findPieces(deal: Deal): Promise<Deal> {
  // Public nodes are slow with many requests, and a deal that is too long can't be approved anyway.
  if (countMissing(deal) > 0) return deal;
  const findIn = <Item extends Sum>(sums: readonly Item[]): Promise<readonly Item[]> =>
    Promise.all(
      sums.map(async (sum) => ((await isPiece(sum, deal.chainId)) ? asPieces(sum) : sum)),
    );
  const [gives, allows] = await Promise.all([findIn(deal.gives), findIn(deal.allows)]);
  return { ...deal, gives, allows };
}

async function isPiece(
  { token, piece, base, parts, isCollection }: Sum & Pick<Partial<Allowance>, 'isCollection'>,
  chainId: number,
): Promise<boolean> {
  const isNumbered = piece !== undefined || isCollection || base === ALL;
  if (!token || isNumbered || isListedToken(token, chainId)) return false;
  const number = parts?.[0]?.base ?? base;
  const data = `0x6352211e${number.toString(16).padStart(64, '0')}`;
  const call = rpcCall(chainId, 'eth_call', [{ to: token, data }, 'latest']);
  const owner = await call.catch(() => null);
  return typeof owner === 'string' && /^0x0{24}[\da-f]{40}$/i.test(owner) && BigInt(owner) > 0n;
}

const asPieces = <Item extends Sum>(sum: Item): Item => ({
  ...sum,
  ...nameOne(sum),
  ...(sum.parts && { parts: sum.parts.map((part) => ({ ...part, ...nameOne(part) })) }),
});

const nameOne = ({ base }: Sum) => ({ base: 1n, piece: base });
