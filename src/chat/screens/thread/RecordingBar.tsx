/*
 * Draws one row with the time recorded so far, the limit, and the two ways to end a recording. It
 * keeps no clock and no recording state: the times come in through `speaking`, and both buttons
 * only call back to the parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { Mic } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { voiceDurationLabel } from '../../media/media.ts';
import type { Speaking } from './use-recorder.ts';

type Props = {
  /**
   * The shown time moves on only when the parent passes a new value, because nothing here counts.
   */
  readonly speaking: Speaking;
  readonly onSend: () => void;
  readonly onCancel: () => void;
};

/** Replaces the text field while the user records a voice message. */
export function RecordingBar({ speaking, onSend, onCancel }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.row}>
      <Mic color={styles.live.color} />
      <Text numberOfLines={1} style={styles.time}>
        {voiceDurationLabel(speaking.elapsedMs)} / {voiceDurationLabel(speaking.limitMs)}
      </Text>
      <TextButton title={t('Cancel')} onPress={onCancel} />
      <GoldButton title={t('Stop and send')} onPress={onSend} />
    </View>
  );
}

/**
 * `live` is never applied as a style; its color is read for the microphone icon. Digits of equal
 * width keep the time from shifting as it counts.
 */
const makeStyles = ({ text, red, space }: ThemeTokens) =>
  StyleSheet.create({
    // In a small window long words wrap to a second line.
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'flex-end',
      gap: space.xs,
    },
    live: { color: red },
    time: { ...TYPE.secondary, flexGrow: 1, color: text, fontVariant: ['tabular-nums'] },
  });
