import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FormErrors } from '../../../outbox/form/FormErrors.tsx';
import { takeDecimalKey } from '../../../outbox/form/take-decimal-key.ts';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { nativeSymbol } from '../../../wallet/evm-chains.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import type { ColdEntry } from './use-cold-entry.ts';

type Props = { readonly entry: ColdEntry; readonly asset: SendAsset };

/** Asks for what a wallet that was never online needs for a payment. */
export function ColdWalletPanel({ entry, asset }: Props) {
  const styles = useStyles(makeStyles);
  const { fee, setFee, usualFee, isFee, isNew } = entry;
  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{t('Cold wallet - balance unknown')}</Text>
      <Text style={styles.note}>
        {t(
          'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.',
        )}
      </Text>
      {!asset.native && (
        <Text style={styles.note}>
          {t(
            'Token sends also need {symbol} for the network fee. Make sure this wallet has some.',
            { symbol: nativeSymbol(asset.chainId) },
          )}
        </Text>
      )}
      <View>
        <FieldLabel>{t('Max fee per gas (gwei)')}</FieldLabel>
        <TextField
          mono
          inputMode="decimal"
          value={fee}
          onChange={(text) => setFee(takeDecimalKey(fee, text))}
          placeholder={usualFee}
          accessibilityLabel={t('Max fee per gas (gwei)')}
        />
        <FormErrors errors={isFee ? [] : [t('Enter a valid fee.')]} />
      </View>
      {isNew ? (
        <Text style={styles.note}>
          {t('Transaction count: 0 (wallet created on this device).')}
        </Text>
      ) : (
        <TransactionCount entry={entry} />
      )}
    </View>
  );
}

function TransactionCount({ entry }: Pick<Props, 'entry'>) {
  const styles = useStyles(makeStyles);
  const { count, setCount, isCount } = entry;
  return (
    <View>
      <Text style={[styles.note, styles.above]}>
        {t(
          'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.',
        )}
      </Text>
      <FieldLabel>{t('Transaction count')}</FieldLabel>
      <TextField
        mono
        inputMode="numeric"
        value={count}
        onChange={setCount}
        placeholder="0"
        accessibilityLabel={t('Transaction count')}
      />
      <FormErrors errors={isCount ? [] : [t('Enter a valid transaction count.')]} />
    </View>
  );
}

const makeStyles = ({ text, muted, lineGold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    panel: {
      gap: space.md,
      padding: space.lg,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: r,
    },
    title: { ...TYPE.bodyEmphasis, color: text },
    note: { ...TYPE.secondary, color: muted },
    above: { marginBottom: space.md },
  });
