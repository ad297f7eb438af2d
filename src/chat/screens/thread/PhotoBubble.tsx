import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { FramedImage } from '../../../platform/FramedImage.tsx';
import { WholePicture } from '../../../ui/components/WholePicture.tsx';
import { Photo as PhotoIcon } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { Photo } from '../../media/media.ts';
import { usePicture } from './use-picture.ts';

type Props = {
  readonly photo: Photo;
  /** The description for screen readers. */
  readonly label: string;
  /** Drawn over the lower right corner of the photo. */
  readonly foot: ReactNode;
};

/** A photo in a conversation. A tap opens it in full size. */
export function PhotoBubble({ photo, label, foot }: Props) {
  const styles = useStyles(makeStyles);
  const { uri, preview, hasFailed, fail } = usePicture(photo);
  const [isWhole, setIsWhole] = useState(false);
  const picture = hasFailed ? null : uri;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        disabled={!picture}
        onPress={() => setIsWhole(true)}
        style={[styles.frame, { aspectRatio: ratioOf(photo) }, preview ? behind(preview) : null]}
      >
        {picture ? (
          <FramedImage uri={picture} fit="cover" onError={fail} />
        ) : (
          <View style={styles.missing}>
            <PhotoIcon />
            {hasFailed && <Text style={styles.text}>{t(MISSING[photo.source.in])}</Text>}
          </View>
        )}
        <View style={styles.foot}>{foot}</View>
      </Pressable>
      {picture && isWhole && (
        <WholePicture uri={picture} onError={fail} onClose={() => setIsWhole(false)} />
      )}
    </>
  );
}

/** Shows the preview until the browser has decoded the full photo. Otherwise the bubble would flicker. */
const behind = (preview: string): object => ({
  backgroundImage: `url(${preview})`,
  backgroundSize: 'cover',
  backgroundPosition: 'center',
});

const MISSING = en({
  message: 'Photo',
  phone: 'Not on this device',
  service: 'Photo unavailable',
});

/**
 * The width and height come from the sender, so the ratio is limited: no photo fills the conversation or
 * shrinks to a line.
 */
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
