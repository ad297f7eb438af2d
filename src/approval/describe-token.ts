import { toPlainText } from '../core/plain-text.ts';
import { getCustomTokens } from '../wallet/custom-tokens.ts';
import { KNOWN_TOKENS, type TokenInfo } from '../wallet/known-tokens.ts';
import { resolveToken } from '../wallet/resolve-token.ts';

const LONGEST_SYMBOL = 16;

/**
 * Symbol and decimals of a token, safe to show beside an amount. The author of a token chooses its symbol:
 * "1" followed by "000 USDC" would read as 1000 USDC. So the symbols of unlisted tokens are put in quotes,
 * and callers must also show the contract's address.
 */
export async function describeToken(contract: string, chainId: number): Promise<TokenInfo | null> {
  if (isListedToken(contract, chainId)) return resolveToken(contract, chainId);
  const token = findAdded(contract, chainId) ?? (await resolveToken(contract, chainId));
  if (!token) return null;
  const symbol = toPlainText(token.symbol);
  const isShort = symbol.length <= LONGEST_SYMBOL;
  return { ...token, symbol: `“${isShort ? symbol : `${symbol.slice(0, LONGEST_SYMBOL)}…`}”` };
}

/** A token that the user added. Its details are stored, so they need no network. */
const findAdded = (contract: string, chainId: number): TokenInfo | undefined =>
  getCustomTokens().find(
    (token) => token.chainId === chainId && token.contract === contract.toLowerCase(),
  );

/** True if the user added the token himself. */
export const isAddedToken = (contract: string, chainId: number): boolean =>
  findAdded(contract, chainId) !== undefined;

export const isListedToken = (contract: string, chainId: number): boolean =>
  Object.hasOwn(KNOWN_TOKENS[chainId] ?? {}, contract.toLowerCase());
