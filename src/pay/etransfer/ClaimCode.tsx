/*
 * Lays out the page that follows the creation of a coded transfer: an explanation, the code with
 * its buttons, and a button that leaves the page. `CodeAndLink` gets the raw transfer and formats
 * the code itself; while this page is mounted, it also keeps checking for the claim. The shared
 * message contains both code and link, whereas the SMS contains the code alone. A missing or empty
 * note adds nothing to the page.
 */
import { StyleSheet, Text } from 'react-native';
import { formatCode } from '../../core/claims.ts';
import { t } from '../../i18n/translate.ts';
import { writeSms } from '../../platform/links.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { EmptyCard } from '../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { MailSend } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { CodeAndLink } from './CodeAndLink.tsx';
import type { CodedTransfer } from './coded-transfer.ts';
import { TransferPage } from './TransferPage.tsx';

type Props = {
  readonly transfer: CodedTransfer;
  /** Shown at the bottom of the page. */
  readonly note?: string;
  readonly onDone: () => void;
};

/** Shows the new claim code, with buttons to pass it on. */
export function ClaimCode({ transfer, note, onDone }: Props) {
  const styles = useStyles(makeStyles);
  // Formatted only for the SMS text. `CodeAndLink` needs the unformatted code, because that is
  // what its copy button puts on the clipboard.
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
      <CodeAndLink
        transfer={transfer}
        message={(claim) =>
          t('Your vIrer claim code is {code}. Open the link to claim: {url}', claim)
        }
      >
        <BorderedButton
          title={t('Send by SMS')}
          style={styles.half}
          onPress={() => writeSms(t('Your vIrer claim code is {code}.', { code }))}
        />
      </CodeAndLink>
      <GoldButton title={t('Done')} onPress={onDone} />
      {!!note && <Text style={styles.note}>{note}</Text>}
    </TransferPage>
  );
}

/**
 * `CodeAndLink` places the SMS button in the same row as its link button, so `half` has the same
 * flex value as there and the two share the width.
 */
const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({
    half: { flex: 1 },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
