/*
 * Treats the state caches of the chains as one: they are saved to a single text, restored from it,
 * watched and cleared together. A chain's cache takes part only if it is in the table.
 */
import { isRecord, parseJson } from '../../core/parse.ts';
import { solStates } from '../solana/slot-state.ts';
import { dotStates } from './accounts/dot-state.ts';
import { xlmStates } from './accounts/xlm-state.ts';
import { xrpStates } from './accounts/xrp-state.ts';
import { xtzStates } from './accounts/xtz-state.ts';
import { evmStates } from './evm-state.ts';
import { utxoStates } from './utxo-state.ts';

/** The caches, by their names in the saved text. */
const CACHES = {
  evm: evmStates,
  xrp: xrpStates,
  xlm: xlmStates,
  xtz: xtzStates,
  dot: dotStates,
  sol: solStates,
  utxo: utxoStates,
};

export function subscribeChainState(listener: () => void): () => void {
  // The methods are called without their cache, here and when clearing, so they must not use
  // `this`.
  const endings = Object.values(CACHES).map(({ subscribe }) => subscribe(listener));
  return () => {
    for (const end of endings) end();
  };
}

export const chainStateToJson = (): string =>
  JSON.stringify(
    Object.fromEntries(Object.entries(CACHES).map(([name, cache]) => [name, cache.toList()])),
  );

export function hydrateChainState(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved)) return;
  // A name that the text lacks passes undefined to its cache. Names in the text without a cache
  // are ignored.
  for (const [name, cache] of Object.entries(CACHES)) cache.hydrate(saved[name]);
}

/** Deletes all states, because the wallet was erased. */
export function clearChainState(): void {
  for (const { clear } of Object.values(CACHES)) clear();
}
