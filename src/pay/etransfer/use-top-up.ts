import { useMemo } from 'react';
import { t } from '../../i18n/translate.ts';
import { useSenderBalance } from '../../outbox/form/use-sender-balance.ts';
import { evmAddress } from '../../wallet/accounts.ts';
import { getBalanceAccounts } from '../../wallet/balances.ts';
import type { EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { wholeToBase } from '../../wallet/holds.ts';
import { toSendAsset } from './to-send-asset.ts';

/** What the user must add so that a claimed transfer can be paid. `amount` is in whole units. */
export function useTopUp(asset: EtransferAsset, amount: string): string {
  const sendAsset = useMemo(() => toSendAsset(asset), [asset]);
  const { balance } = useSenderBalance(sendAsset, evmAddress(getBalanceAccounts()), undefined);
  const { symbol, decimals, chainId, chainLabel: network, native } = asset;
  const isEnough = balance !== null && BigInt(balance) >= wholeToBase(amount, decimals);
  // The service says only that something is missing. If it isn't the asset, it is the coin for the fee.
  return isEnough && !native
    ? t('Add {symbol} on {network} for the network fee.', {
        symbol: nativeSymbol(chainId),
        network,
      })
    : t('Add {symbol} on {network} for the amount and the fee.', { symbol, network });
}
