/*
 * Turns the state of an asset's funds into notes below the amount field. The balance line is
 * always present, while the held amount, the missing fee coin and the errors depend on `funds`. A
 * shortage is listed before the errors that the caller passes in.
 */
import { formatAmount } from '../../core/format/amount.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { FieldNote } from '../../outbox/form/FieldNote.tsx';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import type { Funds } from './use-funds.ts';

type Props = {
  readonly funds: Funds;
  /** Further errors in the amount. */
  readonly errors?: readonly string[];
};

/** Shown below an amount: the balance of its asset, and an error if that is too little. */
export function FundsNotes({ funds, errors = [] }: Props) {
  // `available` is null when the balance is unknown, which differs from zero: a zero balance is
  // shown as a number.
  const { asset, available, held, isShort, missingFeeCoin } = funds;
  const { symbol, decimals, chainLabel } = asset;
  // Amounts arrive in the smallest unit; with 6 decimals, 1500000 stands for 1.5.
  const describe = (base: bigint | string) => groupInt(formatAmount(base, decimals));
  return (
    <>
      <FieldNote>
        {available === null
          ? t('Balance: unavailable')
          : t('Balance: {balance} {symbol}', { balance: describe(available), symbol })}
      </FieldNote>
      {held > 0n && (
        <FieldNote>
          {t('{amount} held for a transfer', { amount: `${describe(held)} ${symbol}` })}
        </FieldNote>
      )}
      {missingFeeCoin !== null && (
        <FieldNote>
          {t(
            'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.',
            { symbol: missingFeeCoin, network: chainLabel },
          )}
        </FieldNote>
      )}
      <FormErrors
        errors={isShort ? [t('Insufficient {symbol} balance.', { symbol }), ...errors] : errors}
      />
    </>
  );
}
