/*
 * Offers two ways to enter a code without scanning it: typed or pasted text, and a picture that is
 * searched for a QR code. Both end in `onText`, whose boolean answer decides whether a problem is
 * shown, so the caller alone knows which codes fit and what follows from one. The two ways share a
 * single problem message, and the latest result replaces the one before.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { pickPicture, readCodeIn } from '../../platform/camera/picture.ts';
import { GoldButton } from '../components/GoldButton.tsx';
import { TextButton } from '../components/TextButton.tsx';
import { TextField } from '../components/TextField.tsx';
import { useKeyboardOverlap } from '../keyboard-hooks.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = {
  readonly title: string;
  readonly hint: string;
  /** Returns false if the text isn't the expected kind of code. */
  readonly onText: (text: string) => boolean;
};

/**
 * Replaces the scanner on a phone without a usable camera. The user types the code or chooses a picture of
 * it.
 */
export function CodeByHand({ title, hint, onText }: Props) {
  const styles = useStyles(makeStyles);
  // Added to the bottom padding of 24, so a keyboard that covers 300 gives 324 and the last button
  // can still be scrolled into view.
  const overlap = useKeyboardOverlap();
  const [text, setText] = useState('');
  const [problem, setProblem] = useState<string | null>(null);

  // Spaces and line breaks around pasted text are removed before the check. An accepted text
  // clears an older problem but stays in the field.
  function takeText(): void {
    setProblem(onText(text.trim()) ? null : t("This text isn't the code that is needed here."));
  }

  async function takePicture(): Promise<void> {
    const picture = await pickPicture();
    // Without a picture there is nothing to judge, so the text and any shown problem stay as they
    // were.
    if (!picture) return;
    const code = await readCodeIn(picture);
    // Null means that no code was found. A code that was read but refused by `onText` gets a
    // different message, because another picture of the same code wouldn't help.
    if (code === null) setProblem(t('No QR code was found in this picture.'));
    else
      setProblem(onText(code) ? null : t("This picture's code isn't the one that is needed here."));
  }

  // With "handled", a tap on a button works while the keyboard is up, instead of only closing the
  // keyboard.
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, { paddingBottom: overlap + 24 }]}
    >
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.hint}>{hint}</Text>
      <TextField
        mono
        multiline
        value={text}
        onChange={setText}
        placeholder={t("Or paste the code's text")}
        accessibilityLabel={t("The code's text")}
        style={styles.field}
      />
      {problem && (
        <Text accessibilityRole="alert" style={styles.problem}>
          {problem}
        </Text>
      )}
      <GoldButton title={t('Continue')} disabled={!text.trim()} onPress={takeText} />
      <TextButton title={t('Choose a picture of the code')} onPress={takePicture} />
    </ScrollView>
  );
}

/**
 * `flexGrow` lets short content fill the height, so that it can be centred, while longer content
 * can still scroll.
 */
const makeStyles = ({ textBright, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      flexGrow: 1,
      justifyContent: 'center',
      alignSelf: 'center',
      gap: space.md,
      width: '100%',
      maxWidth: 420,
      paddingTop: 72,
      paddingHorizontal: space.xl,
    },
    title: { ...TYPE.title, color: textBright, textAlign: 'center' },
    hint: { ...TYPE.secondary, marginBottom: space.md, color: muted, textAlign: 'center' },
    field: { minHeight: 96 },
    problem: { ...TYPE.secondary, color: red, textAlign: 'center' },
  });
