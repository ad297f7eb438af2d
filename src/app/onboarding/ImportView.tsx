import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { GoldLink } from './GoldLink.tsx';
import { OnboardPage } from './OnboardPage.tsx';

type Props = {
  readonly error: string | null;
  readonly typed: string;
  readonly onType: (typed: string) => void;
  readonly isImporting: boolean;
  readonly onImport: (phrase: string) => void;
  readonly onBack: () => void;
};

const PHRASE_LENGTHS: readonly number[] = [12, 15, 18, 21, 24];

/** Takes a phrase that the user wrote down earlier. */
export function ImportView({ error, typed, onType, isImporting, onImport, onBack }: Props) {
  const styles = useStyles(makeStyles);
  const { muted2 } = useT();
  const [isFocused, setIsFocused] = useState(false);
  const wordCount = typed.trim() ? typed.trim().split(/\s+/).length : 0;
  const isReady = PHRASE_LENGTHS.includes(wordCount) && !isImporting;

  return (
    <OnboardPage
      title={t('Import your wallet')}
      note={t(
        'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.',
      )}
      error={error}
    >
      <TextInput
        value={typed}
        onChangeText={onType}
        multiline
        // Nothing may learn the phrase, complete it or send it away to be checked.
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        spellCheck={false}
        placeholder="word word word ..."
        placeholderTextColor={muted2}
        accessibilityLabel={t('Recovery phrase')}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={[styles.input, isFocused && styles.focused]}
      />
      <GoldButton title={t('Import')} disabled={!isReady} onPress={() => onImport(typed)} />
      {isImporting ? (
        <View style={styles.busy}>
          <Spinner />
        </View>
      ) : (
        <GoldLink text={t('Back to new wallet')} onPress={onBack} />
      )}
    </OnboardPage>
  );
}

const makeStyles = ({ text, panel, lineStrong, lineGold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    input: {
      ...TYPE.monoBody,
      minHeight: 132,
      marginBottom: space.lg,
      padding: space.md,
      fontSize: 16,
      lineHeight: 26,
      color: text,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
      // The border shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    focused: { borderColor: lineGold },
    busy: { minHeight: 44, justifyContent: 'center' },
  });
