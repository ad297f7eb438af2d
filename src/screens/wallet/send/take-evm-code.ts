import { formatAmount } from '../../../core/format/amount.ts';
import { t } from '../../../i18n/translate.ts';
import type { PaymentForm } from '../../../outbox/form/use-payment-form.ts';
import { toast } from '../../../ui/toast.tsx';
import { getSendAssets } from '../../../wallet/assets.ts';

/** Fills the form from a scanned payment request: the recipient, and if given the amount and the chain. */
export function takeEvmCode(
  { asset, change }: Pick<PaymentForm, 'asset' | 'change'>,
  to: string,
  amountWei?: string,
  // A request without a chain asks for ether (EIP-681). A bare address is the same on all chains.
  chainId = amountWei ? 1 : asset.chainId,
): void {
  const coin = getSendAssets().find(
    (other) => other.family === 'evm' && other.native && other.chainId === chainId,
  );
  const isElsewhere = chainId !== asset.chainId;
  if (isElsewhere && !coin) {
    // On another chain the same address may belong to nobody.
    toast(t('This code asks for a payment on a network that the app does not know.'), 'error');
    return;
  }
  change({
    to,
    ...(isElsewhere && coin && { asset: coin }),
    // The typed amount was meant for a token and must not become an amount of coins.
    ...(isElsewhere && !asset.native && { amount: '' }),
    ...(asset.native && amountWei && { amount: formatAmount(amountWei, asset.decimals) }),
  });
}
