import { useMemo } from 'react';
import { t } from '../../i18n/translate.ts';
import { useSenderBalance } from '../../outbox/form/use-sender-balance.ts';
import { evmAddress } from '../../wallet/accounts.ts';
import { getBalanceAccounts } from '../../wallet/balances.ts';
import type { EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { wholeToBase } from '../../wallet/holds.ts';
import { toSendAsset } from './to-send-asset.ts';

/**
 * What the user must add so that a claimed transfer can be paid; empty until his balance is known. `amount`
 * is in whole units.
 */
export function useTopUp(asset: EtransferAsset, amount: string): string {
  const sendAsset = useMemo(() => toSendAsset(asset), [asset]);
  const { balance } = useSenderBalance(sendAsset, evmAddress(getBalanceAccounts()), undefined);
  return balance === null ? '' : describeTopUp(asset, amount, balance);
}

/**
 * The service says only that something is missing. If the balance is enough for the amount, it is the coin
 * for the fee.
 */
export function describeTopUp(asset: EtransferAsset, amount: string, balance: string): string {
  const { symbol, decimals, chainId, chainLabel: network, native } = asset;
  if (native)
    return t('Add {symbol} on {network} for the amount and the fee.', { symbol, network });
  return BigInt(balance) < wholeToBase(amount, decimals)
    ? t('Add {symbol} on {network} for the amount.', { symbol, network })
    : t('Add {symbol} on {network} for the network fee.', {
        symbol: nativeSymbol(chainId),
        network,
      });
}
