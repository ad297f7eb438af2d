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
import { useReconnects } from '../../../ui/use-reconnects.ts';

type Props = { readonly url: string };

/** A number means that the picture couldn't be loaded: it is the count of reconnects at that time. */
type Step = 'framed' | 'whole' | number;

/**
 * A picture in a note. Pressing it shows the whole picture. If it can't be loaded, its URL is shown until
 * the next reconnect.
 */
export function NoteImage({ url }: Props) {
  const styles = useStyles(makeStyles);
  const reconnects = useReconnects();
  const [step, setStep] = useState<Step>('framed');
  const fail = () => setStep(reconnects);
  if (step === reconnects) {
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
        onPress={() => setStep('whole')}
        style={styles.frame}
      >
        <FramedImage uri={url} fit="cover" onError={fail} />
      </Pressable>
      {step === 'whole' && (
        <WholePicture uri={url} onError={fail} onClose={() => setStep('framed')} />
      )}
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
