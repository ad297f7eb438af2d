import { StyleSheet, Text, View } from 'react-native';
import { formatCode } from '../../core/claims.ts';
import { t } from '../../i18n/translate.ts';
import { writeSms } from '../../platform/links.ts';
import { ActionButton } from '../../ui/components/ActionButton.tsx';
import { EmptyCard } from '../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { copyText } from '../../ui/copy-text.ts';
import { MailSend } from '../../ui/icons/icons.tsx';
import { shareOrCopy } from '../../ui/share-or-copy.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { CodedTransfer } from './coded-transfer.ts';
import { TransferPage } from './TransferPage.tsx';

type Props = {
  readonly transfer: CodedTransfer;
  /** Stands at the foot. */
  readonly note?: string;
  readonly onDone: () => void;
};

/** The new claim code, with the ways to pass it on: nobody will see it again. */
export function ClaimCode({ transfer, note, onDone }: Props) {
  const styles = useStyles(makeStyles);
  const { url } = transfer;
  const code = formatCode(transfer.code);
  return (
    <TransferPage>
      <SectionLabel>{t('Share the claim code')}</SectionLabel>
      <EmptyCard
        icon={<MailSend size={26} />}
        title={t('The recipient has been emailed.')}
        hint={t(
          'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.',
        )}
      />
      <Text selectable style={styles.code}>
        {code}
      </Text>
      <View style={styles.row}>
        <ActionButton
          title={t('Copy code')}
          style={styles.half}
          onPress={() => void copyText(transfer.code, t('Code copied'))}
        />
        <ActionButton
          title={t('Share code')}
          style={styles.half}
          onPress={() =>
            void shareOrCopy(
              t('Your vIrer claim code is {code}. Open the link to claim: {url}', { code, url }),
            )
          }
        />
      </View>
      <View style={styles.row}>
        <ActionButton
          title={t('Send by SMS')}
          style={styles.half}
          onPress={() => writeSms(t('Your vIrer claim code is {code}.', { code }))}
        />
        <ActionButton
          title={t('Copy claim link')}
          style={styles.half}
          onPress={() => void copyText(url, t('Link copied'))}
        />
      </View>
      <GoldButton title={t('Done')} onPress={onDone} />
      {!!note && <Text style={styles.note}>{note}</Text>}
    </TransferPage>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    code: {
      ...TYPE.amount,
      fontFamily: TYPE.monoBalance.fontFamily,
      paddingVertical: space.md,
      color: text,
      textAlign: 'center',
    },
    row: { flexDirection: 'row', gap: space.md },
    half: { flex: 1 },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
