import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';

/** An ERC-20 token that the user has added by its contract address. */
export type CustomToken = {
  readonly chainId: number;
  readonly contract: string;
  readonly symbol: string;
  readonly decimals: number;
  readonly name?: string;
  readonly addedAt: number;
};

/** In the order in which the user added them. */
const tokens = createStore<readonly CustomToken[]>([]);

export const getCustomTokens = tokens.get;
export const subscribeCustomTokens = tokens.subscribe;
export const customTokensJson = (): string => JSON.stringify(getCustomTokens());

/** The key of the token's asset, which is also the coin id of its wallet. */
export const customTokenKey = (chainId: number, contract: string): string =>
  `custom-${chainId}-${contract.toLowerCase()}`;

/** The chain and contract in the key of a custom token; null for any other text. */
export function readTokenKey(key: string): Pick<CustomToken, 'chainId' | 'contract'> | null {
  const [, chainId, contract] = /^custom-(\d+)-(0x[\da-f]{40})$/.exec(key) ?? [];
  return contract === undefined ? null : { chainId: Number(chainId), contract };
}

/** Adds a token at the end of the list. If it was there already, it moves to the end. */
export function addCustomToken(token: Omit<CustomToken, 'addedAt'>): CustomToken {
  const added = { ...token, contract: token.contract.toLowerCase(), addedAt: Date.now() };
  change([...allBut(token), added]);
  return added;
}

export const removeCustomToken = (chainId: number, contract: string): void =>
  change(allBut({ chainId, contract }));

/** Skips damaged entries and keeps the others. A text that isn't a list changes nothing. */
export function hydrateCustomTokens(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) change(saved.flatMap((token) => readToken(token) ?? []));
}

function allBut({ chainId, contract }: Pick<CustomToken, 'chainId' | 'contract'>) {
  const key = customTokenKey(chainId, contract);
  return getCustomTokens().filter((token) => customTokenKey(token.chainId, token.contract) !== key);
}

function change(next: readonly CustomToken[]): void {
  const now = getCustomTokens();
  const isSame = next.length === now.length && next.every((token, at) => isEqual(token, now[at]));
  if (!isSame) tokens.set(next);
}

const isEqual = (one: CustomToken, other: CustomToken | undefined): boolean =>
  one.chainId === other?.chainId &&
  one.contract === other.contract &&
  one.symbol === other.symbol &&
  one.decimals === other.decimals &&
  one.addedAt === other.addedAt;

function readToken(saved: unknown): CustomToken | null {
  if (!isRecord(saved)) return null;
  const { chainId, contract, symbol, decimals, name, addedAt } = saved;
  if (typeof chainId !== 'number' || typeof contract !== 'string') return null;
  if (typeof symbol !== 'string' || !isDecimals(decimals)) return null;
  return {
    chainId,
    contract: contract.toLowerCase(),
    symbol,
    decimals,
    ...(typeof name === 'string' && { name }),
    addedAt: typeof addedAt === 'number' ? addedAt : Date.now(),
  };
}

/** Whether a value is a valid number of decimals, which a contract returns as one byte. */
export const isDecimals = (value: unknown): value is number =>
  Number.isInteger(value) && (value as number) >= 0 && (value as number) <= 255;
