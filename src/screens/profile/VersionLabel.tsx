/*
 * Shows the version as a button and mounts the log panel only while `isOpen` is true. Closing
 * unmounts the panel, so each opening loads the log anew and can't show an outdated list.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { Diagnostics } from './Diagnostics.tsx';

/** The app's version. A tap opens the log, for users who want to report a problem. */
export function VersionLabel({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Diagnostics')}
        onPress={() => setIsOpen(true)}
        style={styles.button}
      >
        <Text style={styles.text}>{text}</Text>
      </Pressable>
      {isOpen && <Diagnostics onClose={() => setIsOpen(false)} />}
    </>
  );
}

/**
 * The padding is on the pressable and not on the text, which makes the area that takes a tap
 * larger than the small caption.
 */
const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    button: { alignSelf: 'center', marginTop: space.xl, padding: space.md },
    text: { ...TYPE.caption, color: muted, textAlign: 'center' },
  });
