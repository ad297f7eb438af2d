/*
 * Lays out the outcome of an operation as one centred column: an icon in a coloured disc, the
 * title, then the optional hash, explorer link and children, and last the button that calls
 * `onDone`. It keeps no state and decides nothing about the operation. The caller describes the
 * outcome through the props, and each optional part is left out if its value is missing.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { RESULT_HEADING } from '../../platform/screen-reader.ts';
import { Check, Close, ExternalLink } from '../icons/icons.tsx';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { GoldButton } from './GoldButton.tsx';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  /**
   * Chooses only the icon and the disc's colour. The hash and the link don't depend on it, so a
   * failure can show them too.
   */
  readonly ok: boolean;
  readonly title: string;
  /** The hash of a transaction, or the reason of a failure. */
  readonly hash?: string | null;
  /**
   * Put on its own line above the hash, inside the same selectable text. It has no effect without
   * a hash.
   */
  readonly hashLabel?: string;
  /**
   * Null, undefined and an empty string all leave the link out.
   */
  readonly explorerUrl?: string | null;
  /** Shown above the button. */
  readonly children?: ReactNode;
  readonly onDone: () => void;
};

/** A full-screen result of an operation, for success and for failure. */
export function ResultView({ ok, title, hash, hashLabel, explorerUrl, children, onDone }: Props) {
  const styles = useStyles(makeStyles);
  const { green, red } = useT();
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <View style={[styles.disc, !ok && styles.failed]}>
        {ok ? <Check size={30} color={green} /> : <Close size={30} color={red} />}
      </View>
      <Text {...RESULT_HEADING} style={styles.title}>
        {title}
      </Text>
      {!!hash && (
        <Text selectable style={styles.hash}>
          {hashLabel ? `${hashLabel}\n${hash}` : hash}
        </Text>
      )}
      {!!explorerUrl && (
        <PressableScale
          accessibilityRole="link"
          accessibilityLabel={t('View on block explorer')}
          onPress={() => openLink(explorerUrl)}
          style={styles.link}
        >
          <ExternalLink size={16} />
          <Text style={styles.linkText}>{t('View on block explorer')}</Text>
        </PressableScale>
      )}
      {children}
      <View style={styles.done}>
        <GoldButton title={t('Done')} onPress={onDone} />
      </View>
    </ScrollView>
  );
}

/**
 * `flexGrow` lets short content fill the screen, so that it is centred, while longer content
 * scrolls. The gap of the column also applies above `done`, so its margin subtracts it: `space.md`
 * + (28 - `space.md`) keeps the button 28 below the previous element.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: tokens.space.md,
      paddingVertical: tokens.space.xl,
      paddingHorizontal: tokens.space.gutter,
    },
    disc: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: tokens.space.xs,
      backgroundColor: tokens.greenBg,
      borderRadius: tokens.pill,
    },
    failed: { backgroundColor: tokens.redBg },
    title: { ...TYPE.screenTitle, color: tokens.text, textAlign: 'center' },
    hash: {
      ...TYPE.monoBody,
      color: tokens.muted,
      textAlign: 'center',
      // Keeps a whole hash from overflowing on both sides.
      maxWidth: '100%',
    },
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: tokens.space.sm,
      minHeight: 44,
    },
    linkText: { ...TYPE.bodyEmphasis, color: tokens.goldText, flexShrink: 1 },
    done: { alignSelf: 'stretch', marginTop: 28 - tokens.space.md },
  });
