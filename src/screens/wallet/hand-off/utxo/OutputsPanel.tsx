/*
 * Draws the form in which the user types a fee rate and pastes unspent outputs, and keeps no state
 * of its own. Values, errors and setters arrive in `entry`; an edit goes back through `setRate` or
 * `setLines`, and the next render brings the parsed outputs or an error text. Below the box stands
 * either that error or a note with the count and total of the outputs.
 */
import { StyleSheet, View } from 'react-native';
import { formatAmount } from '../../../../core/format/amount.ts';
import { t } from '../../../../i18n/translate.ts';
import { FormErrors } from '../../../../outbox/form/FormErrors.tsx';
import { takeDecimalKey } from '../../../../outbox/form/take-decimal-key.ts';
import { FieldLabel } from '../../../../ui/components/FieldLabel.tsx';
import { TextField } from '../../../../ui/components/TextField.tsx';
import { ColdNote, ColdNumber, ColdPanel } from '../ColdPanel.tsx';
import { manualUtxoTotal } from './manual-utxos.ts';
import type { OutputsEntry } from './use-outputs-entry.ts';

/** Asks for the unspent outputs of a wallet that can't reach an explorer. */
export function OutputsPanel({ entry }: { readonly entry: OutputsEntry }) {
  // `utxos` and `linesError` are both null while the box is blank, which is when the note about
  // queueing shows. With text in it, exactly one of them is set.
  const {
    asset,
    hasBalance,
    lines,
    setLines,
    utxos,
    linesError,
    rate,
    setRate,
    usualRate,
    rateError,
  } = entry;
  // The outputs are summed in base units, so `decimals` is needed to show the total in coins: with
  // 8 decimals, 150000000 stands for 1.5.
  const { symbol, decimals } = asset;
  return (
    <ColdPanel
      title={hasBalance ? t('Unspent outputs unknown') : t('Cold wallet - balance unknown')}
    >
      <ColdNote>
        {t(
          'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.',
          { symbol },
        )}
      </ColdNote>
      <ColdNumber
        label={t('Fee rate (per virtual byte)')}
        inputMode="decimal"
        value={rate}
        onChange={(text) => setRate(takeDecimalKey(rate, text))}
        placeholder={usualRate}
        error={rateError}
      />
      <View>
        <FieldLabel>{t('Unspent outputs')}</FieldLabel>
        <TextField
          mono
          multiline
          value={lines}
          onChange={setLines}
          placeholder="txid:vout:amount"
          accessibilityLabel={t('Unspent outputs')}
          maxLength={8000}
          style={LINES}
        />
        <FormErrors errors={linesError === null ? [] : [linesError]} />
      </View>
      {linesError === null && (
        <ColdNote>
          {utxos
            ? t('{count} outputs, {total} {symbol} total.', {
                count: utxos.length,
                total: formatAmount(manualUtxoTotal(utxos), decimals),
                symbol,
              })
            : t('Without them the payment can only be queued until you are back online.')}
        </ColdNote>
      )}
    </ColdPanel>
  );
}

/**
 * The bounds keep a long paste from pushing the rest of the panel away.
 */
const { lines: LINES } = StyleSheet.create({
  lines: { minHeight: 88, maxHeight: 240, alignItems: 'flex-start' },
});
