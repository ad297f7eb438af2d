/*
 * Shows one of two outcomes, depending on which properties the caller passes. A reason means that
 * the send failed: a red cross and the reason are drawn. A hash with an explorer link means that
 * the outcome is unknown: an amber hourglass is drawn, and the user can look the transaction up.
 * In both cases the only way on is the button that calls onDone.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { UNANSWERED_TEXT } from '../../../outbox/evm-payment.ts';
import { openLink } from '../../../platform/links.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { Close, ExternalLink, Hourglass } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { sendScreenStyles } from './send-screen-styles.ts';

/**
 * A caller gives either a reason or a hash together with its link; a hash alone doesn't
 * type-check.
 */
type Props = {
  readonly onDone: () => void;
} & (
  | { readonly reason: string }
  /** The payment may be on its way. */
  | { readonly hash: string; readonly explorerUrl: string }
);

/** Fills the screen after a send that did not go through, or of which nobody could tell. */
export function SendProblem({ onDone, ...problem }: Props) {
  const shared = useStyles(sendScreenStyles);
  const styles = useStyles(makeStyles);
  const { red, amber } = useT();
  // The presence of the key counts, not its value, so an empty reason still shows the failure. A
  // caller that passes `reason: undefined` along with a hash would therefore tell the user that
  // the payment failed, although it may be on its way. TypeScript also narrows `problem` through
  // this constant, which is why each branch below can read its own properties.
  const isLost = 'reason' in problem;
  return (
    <ScrollView style={shared.host} contentContainerStyle={styles.content}>
      <View style={[styles.disc, isLost && styles.lost]}>
        {isLost ? <Close size={30} color={red} /> : <Hourglass size={30} color={amber} />}
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {t(isLost ? 'Send failed' : UNANSWERED_TEXT)}
      </Text>
      {isLost ? (
        <Text selectable style={[shared.formErr, styles.centred]}>
          {t(problem.reason)}
        </Text>
      ) : (
        <>
          <Text selectable style={shared.sig}>
            {problem.hash}
          </Text>
          <PressableScale
            accessibilityRole="link"
            onPress={() => openLink(problem.explorerUrl)}
            style={shared.link}
          >
            <ExternalLink size={16} />
            <Text style={shared.linkText}>{t('View on block explorer')}</Text>
          </PressableScale>
        </>
      )}
      <View style={styles.done}>
        <GoldButton title={t('Done')} onPress={onDone} />
      </View>
    </ScrollView>
  );
}

/**
 * The disc is amber unless `lost`, which comes later in the style array, overrides its background.
 * With flexGrow the content is centred if it is short, and can still scroll if a long reason needs
 * more room than the screen has.
 */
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
