import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FramedImage } from '../../../platform/FramedImage.tsx';
import { openLink } from '../../../platform/links.ts';
import { onPressText } from '../../../platform/press-text.ts';
import { WholePicture } from '../../../ui/components/WholePicture.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useLoadFailure } from '../../../ui/use-load-failure.ts';

type Props = { readonly url: string };

/**
 * A picture in a note. Pressing it shows the whole picture. If it can't be loaded, its URL is shown until
 * the next reconnect.
 */
export function NoteImage({ url }: Props) {
  const styles = useStyles(makeStyles);
  const [hasFailed, fail] = useLoadFailure(url);
  const [isWhole, setIsWhole] = useState(false);
  if (hasFailed) {
    return (
      <Text {...onPressText(() => openLink(url))} numberOfLines={1} style={styles.address}>
        {url}
      </Text>
    );
  }
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Photo')}
        onPress={() => setIsWhole(true)}
        style={styles.frame}
      >
        <FramedImage uri={url} fit="cover" onError={fail} />
      </Pressable>
      {isWhole && <WholePicture uri={url} onError={fail} onClose={() => setIsWhole(false)} />}
    </>
  );
}

const makeStyles = ({ panel2, line, goldText, rS }: ThemeTokens) =>
  StyleSheet.create({
    // The height is fixed, so that the text below doesn't move when the picture has loaded.
    frame: {
      height: 200,
      overflow: 'hidden',
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rS,
    },
    address: { ...TYPE.body, color: goldText },
  });
