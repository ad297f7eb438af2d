import { useMemo, useSyncExternalStore } from 'react';
import { chainLabel } from '../evm-chains.ts';
import { useHeldBeside, useTakenOffAssets } from '../held-assets.ts';
import { useSendAssets } from '../hooks.ts';
import { useWalletRegistry } from '../registry.ts';
import type { SendAsset } from '../send-asset.ts';
import { assetForWallet } from '../wallet-coins.ts';
import { hiddenTokens } from './hidden-list.ts';
import {
  type DetectedToken,
  getTokenDetectState,
  subscribeTokenDetect,
  tokenKey,
} from './token-detection.ts';

/** The key under which `hiddenTokens` stores this asset's token. */
export const hiddenKeyOf = ({ chainId, contract = '' }: SendAsset): string =>
  tokenKey({ chainId, contract });

/** The detected tokens that have no row of their own yet, without those that the user has hidden. */
export function useDetectedAssets(owner: string) {
  const { tokens } = useSyncExternalStore(subscribeTokenDetect, () => getTokenDetectState(owner));
  const hiddenKeys = useSyncExternalStore(hiddenTokens.subscribe, hiddenTokens.get);
  const { wallets } = useWalletRegistry();
  const assets = useSendAssets();
  const beside = useHeldBeside();
  const takenOff = useTakenOffAssets();
  return useMemo(() => {
    const listed = wallets.map((wallet) => assetForWallet(wallet, assets));
    const shown = new Set([...listed, ...beside, ...takenOff].map((asset) => asset?.key));
    const unshown = tokens
      .map((token) => assetOf(token, assets))
      .filter(({ key }) => !shown.has(key));
    const isHidden = (asset: SendAsset) => hiddenKeys.includes(hiddenKeyOf(asset));
    return {
      detected: unshown.filter((asset) => !isHidden(asset)),
      hidden: unshown.filter(isHidden),
    };
  }, [tokens, hiddenKeys, wallets, assets, beside, takenOff]);
}

/**
 * Puts the symbol of an unknown token in quotes, because its maker chose it and may imitate another token.
 */
function assetOf(token: DetectedToken, assets: readonly SendAsset[]): SendAsset {
  const { chainId, contract, decimals } = token;
  const known = assets.find((asset) => asset.contract === contract && asset.chainId === chainId);
  if (known) return known;
  const symbol = `“${token.symbol}”`;
  return {
    key: `det-${tokenKey(token)}`,
    symbol,
    name: symbol,
    chainId,
    chainLabel: chainLabel(chainId),
    decimals,
    native: false,
    family: 'evm',
    contract,
    unvalidatedDecimals: true,
  };
}
