import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FramedImage } from '../../../platform/FramedImage.tsx';
import { Photo as PhotoIcon } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { isSafeJpeg } from '../../media/jpeg.ts';
import type { Photo } from '../../media/media.ts';

type Props = {
  readonly photo: Photo;
  /** For those who don't see it. */
  readonly label: string;
  /** Stands over its lower right corner. */
  readonly foot: ReactNode;
};

/** A photo in a conversation. */
export function PhotoBubble({ photo, label, foot }: Props) {
  const styles = useStyles(makeStyles);
  const [hasFailed, setHasFailed] = useState(false);
  const { base64 } = photo.source;
  const isSafe = useMemo(() => isSafeJpeg(base64), [base64]);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      style={[styles.frame, { aspectRatio: ratioOf(photo) }]}
    >
      {isSafe && !hasFailed ? (
        <FramedImage
          uri={`data:image/jpeg;base64,${base64}`}
          fit="cover"
          onError={() => setHasFailed(true)}
        />
      ) : (
        <View style={styles.missing}>
          <PhotoIcon />
          <Text style={styles.text}>{t('Photo')}</Text>
        </View>
      )}
      <View style={styles.foot}>{foot}</View>
    </View>
  );
}

/** What a sender says of his photo must not fill the conversation, nor leave a line of it. */
const ratioOf = ({ width, height }: Photo): number => Math.min(3, Math.max(0.5, width / height));

const makeStyles = ({ bg, panel2, line, muted, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    frame: {
      width: 240,
      maxWidth: '80%',
      overflow: 'hidden',
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: line,
      borderRadius: 16,
    },
    missing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xs },
    text: { ...TYPE.secondary, color: muted },
    foot: {
      position: 'absolute',
      right: space.sm,
      bottom: space.sm,
      paddingRight: space.sm,
      backgroundColor: bg,
      borderRadius: pill,
    },
  });
