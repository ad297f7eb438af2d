import { toPlainText } from '../core/plain-text.ts';
import { getCustomTokens } from '../wallet/custom-tokens.ts';
import { KNOWN_TOKENS, type TokenInfo } from '../wallet/known-tokens.ts';
import { resolveToken } from '../wallet/resolve-token.ts';

const LONGEST_SYMBOL = 16;

/**
 * The token behind a contract, as it may stand beside an amount. Who makes a token chooses its symbol:
 * "000 USDC" would make a thousand of one. So what the app doesn't know itself stands in quotes, and its
 * contract has to be shown with it.
 */
export async function describeToken(contract: string, chainId: number): Promise<TokenInfo | null> {
  if (isListedToken(contract, chainId)) return resolveToken(contract, chainId);
  const token = findAdded(contract, chainId) ?? (await resolveToken(contract, chainId));
  if (!token) return null;
  const symbol = toPlainText(token.symbol);
  const isShort = symbol.length <= LONGEST_SYMBOL;
  return { ...token, symbol: `“${isShort ? symbol : `${symbol.slice(0, LONGEST_SYMBOL)}…`}”` };
}

/** What the user has added was read from its contract then: it needs no network now. */
const findAdded = (contract: string, chainId: number): TokenInfo | undefined =>
  getCustomTokens().find(
    (token) => token.chainId === chainId && token.contract === contract.toLowerCase(),
  );

/** The user has added it himself. */
export const isAddedToken = (contract: string, chainId: number): boolean =>
  findAdded(contract, chainId) !== undefined;

export const isListedToken = (contract: string, chainId: number): boolean =>
  Object.hasOwn(KNOWN_TOKENS[chainId] ?? {}, contract.toLowerCase());
