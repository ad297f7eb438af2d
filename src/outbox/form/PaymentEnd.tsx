import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ResultView } from '../../ui/components/ResultView.tsx';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { Close, ExternalLink, Hourglass } from '../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { DELAY_TEXTS, UNANSWERED_TEXT, UNDONE_TEXT } from '../engine/exec-result.ts';
import type { PaymentEnd as End } from './send-flow.ts';
import { sendScreenStyles } from './send-screen-styles.ts';

type Props = {
  readonly end: End;
  /** For a payment that the network has taken. */
  readonly title?: string;
  readonly hashLabel?: string;
  readonly onDone: () => void;
};

/** Fills the screen with what became of a payment. */
export const PaymentEnd = (props: Props) => (
  <StageChange changeKey={props.end.kind}>
    <Ending {...props} />
  </StageChange>
);

function Ending({ end, title = t('Sent'), hashLabel, onDone }: Props) {
  if (end.kind !== 'sent' || end.delay) return <Trouble end={end} onDone={onDone} />;
  const { hash, link } = end;
  return (
    <ResultView
      ok
      title={title}
      hash={shortAddr(hash, 10, 10)}
      hashLabel={hashLabel}
      explorerUrl={link}
      onDone={onDone}
    />
  );
}

/** The payment did not go through, it has to wait, or nobody could tell. */
function Trouble({ end, onDone }: Pick<Props, 'end' | 'onDone'>) {
  const shared = useStyles(sendScreenStyles);
  const styles = useStyles(makeStyles);
  const { red, amber } = useT();
  const delay = 'delay' in end ? end.delay : undefined;
  const isOpen = end.kind === 'unanswered' || delay !== undefined;
  const reason = 'reason' in end ? end.reason : UNDONE_TEXT;
  return (
    <ScrollView style={shared.host} contentContainerStyle={styles.content}>
      <View style={[styles.disc, !isOpen && styles.lost]}>
        {isOpen ? <Hourglass size={30} color={amber} /> : <Close size={30} color={red} />}
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {isOpen ? t(delay ? DELAY_TEXTS[delay] : UNANSWERED_TEXT) : t('Send failed')}
      </Text>
      {!isOpen && (
        <Text selectable style={[shared.formErr, styles.centred]}>
          {t(reason)}
        </Text>
      )}
      {'hash' in end && (
        <>
          <Text selectable style={shared.sig}>
            {end.hash}
          </Text>
          <LinkToPage url={end.link} />
        </>
      )}
      <View style={styles.done}>
        <GoldButton title={t('Done')} onPress={onDone} />
      </View>
    </ScrollView>
  );
}

/** Some deployments have no explorer for a chain. */
function LinkToPage({ url }: { readonly url: string | null }) {
  const styles = useStyles(sendScreenStyles);
  if (!url) return null;
  return (
    <PressableScale accessibilityRole="link" onPress={() => openLink(url)} style={styles.link}>
      <ExternalLink size={16} />
      <Text style={styles.linkText}>{t('View on block explorer')}</Text>
    </PressableScale>
  );
}

const makeStyles = ({ text, redBg, amberBg, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.md,
      padding: space.xl,
    },
    disc: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: amberBg,
      borderRadius: pill,
    },
    lost: { backgroundColor: redBg },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    centred: { textAlign: 'center' },
    done: { alignSelf: 'stretch', marginTop: space.lg },
  });
