/*
 * Shows how a direct payment ended, in one of two layouts. A `paid` end hands its outcome to
 * `PaymentEnd`, while `declined` and `not-sent` share a page whose card takes its texts from the
 * kind of end. Both layouts leave through `onDone`.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { PaymentEnd } from '../../../outbox/form/PaymentEnd.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { Close } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TransferPage } from '../TransferPage.tsx';
import type { DirectEnd } from './use-send-transfer.ts';

type Props = { readonly end: DirectEnd; readonly onDone: () => void };

/** Shows the outcome of a transfer to a chosen wallet. */
export function DirectResult({ end, onDone }: Props) {
  const styles = useStyles(makeStyles);
  // `paid` means that the outcome has a hash, not that its kind is `sent`. The caption therefore
  // checks the outcome's kind and `delay` again before it says so.
  if (end.kind === 'paid') {
    const { outcome, amount } = end;
    return (
      <View style={styles.page}>
        {outcome.kind === 'sent' && !outcome.delay && (
          <View style={styles.caption}>
            <SectionLabel>{t('vIrer sent')}</SectionLabel>
          </View>
        )}
        <PaymentEnd end={outcome} hashLabel={amount} onDone={onDone} />
      </View>
    );
  }
  // Testing this constant also narrows `end` for TypeScript, which makes `isLackOfMoney` and
  // `reason` readable. A `declined` end has neither field.
  const isFailure = end.kind === 'not-sent';
  const isPoor = isFailure && end.isLackOfMoney;
  return (
    <TransferPage>
      <SectionLabel>{isFailure ? t('Something went wrong') : t('New vIrer')}</SectionLabel>
      <EmptyCard
        icon={isFailure ? <Close size={26} /> : undefined}
        title={isPoor ? t('Not sent - wallet balance was too low') : t('Ready')}
        hint={isFailure ? t(end.reason) : t('Nothing was sent.')}
      />
      <GoldButton title={t('Back to eSends')} onPress={onDone} />
    </TransferPage>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    page: { flex: 1 },
    caption: { paddingHorizontal: space.gutter },
  });
