import { useMemo } from 'react';
import { useSenderBalance } from '../../outbox/form/use-sender-balance.ts';
import type { EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { toSendAsset } from './to-send-asset.ts';

/** The coin that pays the network fee when this asset is sent. */
const feeCoinOf = ({ chainId, chainLabel }: EtransferAsset): SendAsset => {
  const symbol = nativeSymbol(chainId);
  return toSendAsset({ symbol, decimals: 18, chainLabel, chainId, contract: '', native: true });
};

/** The symbol of the coin for the network fee if the address holds none; null otherwise, or if unknown. */
export function useMissingFeeCoin(asset: EtransferAsset, address: string): string | null {
  const coin = useMemo(() => feeCoinOf(asset), [asset]);
  const { balance, isLastKnown } = useSenderBalance(coin, address, undefined);
  return !asset.native && balance === '0' && !isLastKnown ? coin.symbol : null;
}
