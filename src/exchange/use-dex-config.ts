import { useEffect, useState } from 'react';
import { type DexConfig, fetchDexConfig } from './proxy/config.ts';
import { hasSwapProxy, swapHost } from './services.ts';
import { formatBps } from './slippage/slippage.ts';

/** Null until the swap proxy has told it, and where there is none. */
export function useDexConfig(): DexConfig | null {
  const [config, setConfig] = useState<DexConfig | null>(null);
  useEffect(() => {
    let isWanted = hasSwapProxy;
    if (isWanted) {
      // Without it there are no fees to show, and no permits.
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

/** For the texts about the proxy's fee. */
export const feeTextOf = ({ feeBps }: DexConfig) => ({
  fee: formatBps(feeBps),
  host: swapHost,
});
