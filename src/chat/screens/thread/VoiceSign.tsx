/*
 * Draws the play sign and the length of a voice message. It handles no press itself;
 * `useIsPlaying` redraws the sign when playback of this message starts or stops.
 */
import { StyleSheet, Text, View } from 'react-native';
import { VoicePlay } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { voiceDurationLabel } from '../../media/media.ts';
import { useIsPlaying } from '../../media/play-voice.ts';

/**
 * `wrapId` isn't shown; it only asks whether this very message is playing. The duration is in
 * milliseconds and stays the same during playback.
 */
type Props = { readonly wrapId: string; readonly durationMs: number };

/** A voice message with its play button. */
export function VoiceSign({ wrapId, durationMs }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.sign}>
      <VoicePlay playing={useIsPlaying(wrapId)} />
      <Text style={styles.duration}>{voiceDurationLabel(durationMs)}</Text>
    </View>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    sign: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minWidth: 96,
      minHeight: 32,
    },
    duration: { ...TYPE.body, color: text, fontVariant: ['tabular-nums'] },
  });
