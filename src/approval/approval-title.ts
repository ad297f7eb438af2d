import { TxAction, type TxView } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import { nativeSymbol } from '../wallet/evm-chains.ts';
import type { ApprovalRequest } from './approval-request.ts';

/** What is to be approved, in a few words. */
export function titleOf(req: ApprovalRequest, view: TxView | null): string {
  switch (req.kind) {
    case 'evm-tx':
      return titleOfTx(view, req.chainId);
    case 'evm-msg':
      return t('Approve signature');
    case 'evm-typed':
      return req.label || t('Approve token permit');
    case 'tx-info':
      return req.title;
    case 'sol-tx':
      return t('Send SOL');
    case 'utxo-tx':
    case 'account-tx':
      return t('Send {symbol}', { symbol: req.symbol });
  }
}

function titleOfTx(view: TxView | null, chainId: number): string {
  const headline = view?.headline;
  switch (headline?.verb) {
    case 'Send':
      return t('Send {symbol}', { symbol: nativeSymbol(chainId) });
    case 'Transfer':
      return t('Send {symbol}', { symbol: headline.symbol ?? t('tokens') });
    case 'Approve':
      return t('Approve {symbol}', { symbol: headline.symbol ?? t('token') });
    case 'Withdraw':
      return t('Withdraw');
    case 'Deposit':
      return t('Deposit');
    case 'Permit':
      return t('Permit');
    case 'Swap':
      return t('Swap tokens');
    case 'Call':
      return headline.methodName || t('Contract call');
  }
  if (view?.action === TxAction.UnknownCall) return t('Unknown transaction');
  if (view?.action === TxAction.Opaque) return t('Unrecognized transaction');
  return t('Approve transaction');
}
