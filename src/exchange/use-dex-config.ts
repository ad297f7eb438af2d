import { useEffect, useState } from 'react';
import { type DexConfig, fetchDexConfig } from './proxy/config.ts';
import { hasSwapProxy, swapHost } from './services.ts';
import { formatBps } from './slippage/slippage.ts';

/** The swap proxy's fees and features. Null until it answers, and in deployments without a proxy. */
export function useDexConfig(): DexConfig | null {
  const [config, setConfig] = useState<DexConfig | null>(null);
  useEffect(() => {
    let isWanted = hasSwapProxy;
    if (isWanted) {
      // If the request fails, the form works without fees and permits.
      fetchDexConfig().then(
        (next) => isWanted && setConfig(next),
        () => {},
      );
    }
    return () => {
      isWanted = false;
    };
  }, []);
  return config;
}

/** The variables for texts about the proxy's fee. */
export const feeTextOf = ({ feeBps }: DexConfig) => ({
  fee: formatBps(feeBps),
  host: swapHost,
});
