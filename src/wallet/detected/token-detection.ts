import { readMany } from '../../chains/explorer-api/read-many.ts';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import type { TokenItem } from '../activity/activity-item.ts';
import { fetchTokenTransfers } from '../activity/read-activity.ts';
import { EVM_CHAIN_IDS } from '../assets.ts';
import { KNOWN_TOKENS } from '../known-tokens.ts';

/** A token that occurs in the transfers of an address. */
export type DetectedToken = {
  readonly chainId: number;
  /** In lower case. */
  readonly contract: string;
  readonly symbol: string;
  readonly decimals: number;
};

export type TokenDetectState = {
  /** The address to which these tokens belong. */
  readonly owner: string;
  /** In the order of detection. */
  readonly tokens: readonly DetectedToken[];
  readonly sweeping: boolean;
  /** When the last successful sweep ended, in ms. A sweep counts if at least one chain answered. */
  readonly lastSweepAt: number | null;
};

/** A limit for unknown tokens, because anybody can send worthless tokens by the hundred. */
const MAX_PER_CHAIN = 8;
const MOST_DECIMALS = 36;
const PAUSE_MS = 600_000;
const NOBODY = `0x${'0'.repeat(40)}`;

const EMPTY: TokenDetectState = { owner: '', tokens: [], sweeping: false, lastSweepAt: null };
const state = createStore(EMPTY);

/** Empty if the detected tokens belong to another address, for example of a wallet that was open before. */
export const getTokenDetectState = (owner = state.get().owner): TokenDetectState =>
  state.get().owner === owner ? state.get() : EMPTY;
export const subscribeTokenDetect = state.subscribe;

export const tokenKey = ({ chainId, contract }: Pick<DetectedToken, 'chainId' | 'contract'>) =>
  `${chainId}:${contract.toLowerCase()}`;

/** Searches the latest transfers of an address on all chains, at most once in ten minutes. */
export async function ensureDetected(owner: string): Promise<void> {
  const now = state.get();
  const isKnown = now.owner === owner;
  if (!owner || (isKnown && (now.sweeping || isFresh(now)))) return;
  state.set({ ...(isKnown ? now : EMPTY), owner, sweeping: true });

  const transfers = new Map<number, readonly TokenItem[]>();
  const failed = await readMany(EVM_CHAIN_IDS, async (chainId, isWanted) => {
    const query = { chainId, address: owner, urgency: 'sweep', isWanted } as const;
    transfers.set(chainId, await fetchTokenTransfers(query));
  });
  // Another wallet may have been opened meanwhile.
  if (state.get().owner !== owner) return;
  const { tokens } = state.get();
  const found = EVM_CHAIN_IDS.flatMap((chainId) =>
    pickNewTokens(transfers.get(chainId) ?? [], tokens),
  );
  const lastSweepAt = failed.length < EVM_CHAIN_IDS.length ? Date.now() : null;
  state.set({ owner, tokens: [...tokens, ...found], sweeping: false, lastSweepAt });
}

const isFresh = ({ lastSweepAt }: TokenDetectState): boolean =>
  lastSweepAt !== null && msSince(lastSweepAt) < PAUSE_MS;

/**
 * The tokens in one chain's transfers, newest first: all known tokens, and a limited number of unknown
 * ones.
 */
export function pickNewTokens(
  transfers: readonly TokenItem[],
  detected: readonly DetectedToken[],
): readonly DetectedToken[] {
  const seen = new Set(detected.map(tokenKey));
  const picked: DetectedToken[] = [];
  let strangers = 0;
  for (const { chainId, contractAddress: contract, ...token } of transfers) {
    const key = tokenKey({ chainId, contract });
    if (contract === NOBODY || seen.has(key)) continue;
    const known = KNOWN_TOKENS[chainId]?.[contract];
    const symbol = known?.symbol ?? token.tokenSymbol;
    const decimals = known?.decimals ?? Number(token.tokenDecimal);
    if (symbol === '' || !isUsable(decimals) || (!known && strangers === MAX_PER_CHAIN)) continue;
    if (!known) strangers += 1;
    seen.add(key);
    picked.push({ chainId, contract, symbol, decimals });
  }
  return picked;
}

const isUsable = (decimals: number): boolean =>
  Number.isInteger(decimals) && decimals >= 0 && decimals <= MOST_DECIMALS;
