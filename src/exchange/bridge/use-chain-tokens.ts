import { useEffect, useState } from 'react';
import { fetchChainTokens } from '../../wallet/chain-tokens.ts';
import { CHAIN_KEY } from '../../wallet/evm-chains.ts';
import { listedAsset } from '../../wallet/extended-assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';

type Answer = { readonly request: string; readonly tokens: readonly SendAsset[] | null };

/** The tokens that can arrive on a chain; null until the list has loaded. */
export function useChainTokens(chainId: number) {
  const [tries, setTries] = useState(0);
  const [answer, setAnswer] = useState<Answer | null>(null);
  const request = `${chainId}:${tries}`;
  useEffect(() => {
    let isWanted = true;
    const keep = (tokens: Answer['tokens']) => isWanted && setAnswer({ request, tokens });
    fetchChainTokens(CHAIN_KEY[chainId] ?? '').then(
      // Every chain has at least a native coin, so an empty list is a failure.
      (tokens) => keep(tokens.length > 0 ? tokens.map((each) => listedAsset(chainId, each)) : null),
      () => keep(null),
    );
    return () => {
      isWanted = false;
    };
  }, [chainId, request]);
  const isAnswered = answer?.request === request;
  return {
    tokens: isAnswered ? answer.tokens : null,
    isFailed: isAnswered && answer.tokens === null,
    retry: () => setTries(tries + 1),
  };
}
