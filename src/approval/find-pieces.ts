import { rpcCall } from '../chains/evm/rpc.ts';
import { countMissing, MOST_SUMS } from './deal/add-up.ts';
import { ALL, type Allowance, type Deal, type Sum } from './deal/deal.ts';
import { describeToken, isListedToken } from './describe-token.ts';

type Item = Sum & Pick<Partial<Allowance>, 'isCollection' | 'isLimit'>;

/**
 * Finds out which numbers stand for a piece of a collection, and which for an amount. The calls of tokens
 * and of collections look the same, and some tokens are both (ERC-404): they take the number of a piece for
 * an amount, and move a whole token. Only pages make such calls.
 */
export async function findPieces(deal: Deal): Promise<Deal> {
  // Public nodes are slow with many requests, and a deal that is too long can't be approved anyway.
  if (countMissing(deal) > 0) return deal;
  const { chainId } = deal;
  const [gives, allows] = await Promise.all([
    Promise.all(deal.gives.map((sum) => sortOut(sum, chainId))),
    Promise.all(deal.allows.map((sum) => sortOut(sum, chainId))),
  ]);
  const isWhole = deal.isWhole && [...gives, ...allows].every((sums) => sums.length > 0);
  return { ...deal, gives: gives.flat(), allows: allows.flat(), isWhole };
}

/** Splits a sum into pieces and an amount. Empty if there are too many parts to ask about. */
async function sortOut<Each extends Item>(sum: Each, chainId: number): Promise<readonly Each[]> {
  const { token, isCollection, isLimit, parts = [sum] } = sum;
  if (!token || isCollection || isListedToken(token, chainId)) return [sum];
  const isNumber = (number: bigint) => hasOwner(token, number, chainId);
  const isPiece = async ({ base, piece, isAmount, isPerhapsAmount }: Sum) =>
    piece === undefined ? !isAmount && isNumber(base) : !isPerhapsAmount || isNumber(piece);
  const info = await describeToken(token, chainId).catch(() => null);
  const hasAmounts = info !== null && info.decimals > 0;
  if (isLimit && sum.base > 0n) {
    const isAny = (await isNumber(sum.base)) || (!hasAmounts && (await isNumber(1n)));
    return [isAny ? { ...sum, isCollection: true, base: ALL } : sum];
  }
  if (!hasAmounts) {
    const areNumbers = sum.piece === undefined && (await isNumber(parts[0]?.base ?? sum.base));
    return [areNumbers ? join(sum, parts.map(toPiece)) : sum];
  }
  if (parts.length > MOST_SUMS) return [];
  const found = await Promise.all(parts.map(isPiece));
  const pieces = parts.filter((_, at) => found[at]).map(toPiece);
  const amounts = parts.filter((_, at) => !found[at]).map(toAmount);
  return [pieces, amounts].filter((group) => group.length > 0).map((group) => join(sum, group));
}

const toPiece = (part: Sum): Sum =>
  part.piece === undefined ? { ...part, base: 1n, piece: part.base } : part;

/** A token that isn't a collection takes the number of a piece for an amount. */
const toAmount = ({ piece, ...part }: Sum): Sum =>
  piece === undefined ? part : { ...part, base: piece };

function join<Each extends Item>({ piece: _, ...sum }: Each, parts: readonly Sum[]): Each {
  const base = parts.reduce((total, part) => total + part.base, 0n);
  const [first] = parts;
  return { ...sum, ...(first?.piece !== undefined && { piece: first.piece }), base, parts } as Each;
}

async function hasOwner(token: string, number: bigint, chainId: number): Promise<boolean> {
  if (number === ALL) return false;
  const data = `0x6352211e${number.toString(16).padStart(64, '0')}`;
  const call = rpcCall(chainId, 'eth_call', [{ to: token, data }, 'latest']);
  const owner = await call.catch(() => null);
  return typeof owner === 'string' && /^0x0{24}[\da-f]{40}$/i.test(owner) && BigInt(owner) > 0n;
}
