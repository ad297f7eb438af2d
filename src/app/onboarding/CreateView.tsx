/*
 * Draws the page for a new wallet in one of four states. While there are no words it shows a
 * spinner, or only the error if there is one. With words it shows them together with the tick box
 * and the ways on, or a notice in their place while they are hidden. The words, the error and the
 * tick belong to the owner and change through its callbacks; only the hiding is kept here, by a
 * hook.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { TickBox } from '../TickBox.tsx';
import { OnboardPage } from './OnboardPage.tsx';
import { useHiddenInBackground } from './use-hidden-in-background.ts';
import { WordGrid } from './WordGrid.tsx';

type Props = {
  /**
   * The words separated by single spaces, or an empty string as long as there are none.
   */
  readonly words: string;
  readonly error: string | null;
  /**
   * Kept by the owner, so the tick isn't lost when this view hides its content or is replaced by
   * another.
   */
  readonly isWrittenDown: boolean;
  readonly onWrittenDown: (isWrittenDown: boolean) => void;
  readonly onDone: () => void;
  readonly onOpen: (view: 'import' | 'pair') => void;
};

/** Shows the new recovery phrase. "Continue" works after the user has confirmed that he wrote it down. */
export function CreateView({ words, error, isWrittenDown, onWrittenDown, onDone, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  // Hiding takes the word grid out of the tree instead of covering it. The user can bring it back
  // with "Show again".
  const { isHidden, show } = useHiddenInBackground();
  const hasWords = words !== '';
  // Once there are words, an error no longer removes the page: it stands above them. Without
  // words, an error also removes the spinner and the buttons, as nothing is left to wait for.
  const isPageShown = hasWords ? !isHidden : !error;
  return (
    <OnboardPage
      title={t('Create your wallet')}
      note={t(
        'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.',
      )}
      error={error}
    >
      {hasWords && isHidden && (
        <View style={styles.waiting}>
          <Text style={styles.hidden}>
            {t('Recovery phrase hidden while the app is in the background.')}
          </Text>
          <TextButton
            title={t('Show again')}
            accessibilityLabel={t('Show recovery phrase again')}
            onPress={show}
          />
        </View>
      )}
      {/* The words appear after the page and disappear before it, so that nothing else moves. */}
      {isPageShown && (
        <>
          {hasWords ? (
            <WordGrid words={words.split(' ')} />
          ) : (
            <View style={styles.coming}>
              <Spinner size="large" />
            </View>
          )}
          <TickBox
            label={t('I have written down my recovery phrase')}
            isOn={isWrittenDown}
            onChange={onWrittenDown}
            disabled={!hasWords}
          />
          <GoldButton
            title={t('Continue')}
            disabled={!hasWords || !isWrittenDown}
            onPress={onDone}
          />
          <View style={styles.links}>
            <TextButton
              title={t('I already have a recovery phrase')}
              accessibilityLabel={t('Import an existing recovery phrase')}
              disabled={!hasWords}
              onPress={() => onOpen('import')}
            />
            <TextButton
              title={t('Pair with your other device')}
              disabled={!hasWords}
              onPress={() => onOpen('pair')}
            />
          </View>
        </>
      )}
    </OnboardPage>
  );
}

/**
 * Both replacements for the word grid have the same least height, so the layout hardly jumps when
 * the words come or are hidden.
 */
const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    // The height of six rows of words.
    coming: { minHeight: 316, alignItems: 'center', justifyContent: 'center' },
    waiting: { minHeight: 316, alignItems: 'center', justifyContent: 'center', gap: space.sm },
    hidden: { ...TYPE.body, color: muted, textAlign: 'center' },
    links: { marginTop: space.md },
  });
