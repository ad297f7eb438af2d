/*
 * Lets the user type a recovery phrase and hands it to the owner when its number of words is
 * possible. The typed text lives with the owner and comes back in with each rendering, so it
 * outlasts this view. During an import the button is disabled and a spinner takes the place of the
 * way back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { phraseWords } from '../../platform/phrase-words.ts';
import { ONE_ADDRESS } from '../../screens/wallet/home/OneAddressNote.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { OnboardPage } from './OnboardPage.tsx';
import { useHiddenInBackground } from './use-hidden-in-background.ts';

type Props = {
  readonly error: string | null;
  readonly typed: string;
  readonly onType: (typed: string) => void;
  readonly isImporting: boolean;
  readonly onImport: (phrase: string) => void;
  readonly onBack: () => void;
};

/**
 * Only the number of words is compared with this list. Whether the words form a valid phrase isn't
 * checked here.
 */
const PHRASE_LENGTHS: readonly number[] = [12, 15, 18, 21, 24];

/** The user types in a recovery phrase that he already has. */
export function ImportView({ error, typed, onType, isImporting, onImport, onBack }: Props) {
  const styles = useStyles(makeStyles);
  // Hiding empties only what the field displays. The owner's text stays, and the field shows it
  // again afterwards.
  const { isHidden } = useHiddenInBackground();
  // The count comes from phraseWords, so line breaks or extra spaces don't matter: 13 words keep
  // the button disabled, 24 enable it. The owner still gets the text exactly as typed.
  const isReady = PHRASE_LENGTHS.includes(phraseWords(typed).length) && !isImporting;

  return (
    <OnboardPage
      title={t('Import your wallet')}
      note={t(
        'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.',
      )}
      error={error}
    >
      <TextField
        mono
        multiline
        value={isHidden ? '' : typed}
        onChange={onType}
        placeholder={t('word word word ...')}
        accessibilityLabel={t('Recovery phrase')}
        style={styles.phrase}
      />
      <Text style={styles.note}>{t(ONE_ADDRESS)}</Text>
      <GoldButton title={t('Import')} disabled={!isReady} onPress={() => onImport(typed)} />
      {isImporting ? (
        <View style={styles.busy}>
          <Spinner />
        </View>
      ) : (
        <TextButton title={t('Back to new wallet')} onPress={onBack} />
      )}
    </OnboardPage>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    phrase: { minHeight: 132, marginBottom: space.lg },
    note: { ...TYPE.secondary, color: muted, marginBottom: space.lg },
    busy: { minHeight: 44, justifyContent: 'center' },
  });
