/*
 * Shows a card that has either a note with a reveal button or the words of a phrase with buttons
 * to copy and hide them. The parent owns the words: onReveal and onHide only ask it to change
 * them, and null brings back the note. The part with the words is a component of its own, so its
 * "copied" state is gone as soon as the phrase is hidden. All texts are passed in, which lets
 * different kinds of phrases share the card.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { WordGrid } from '../onboarding/WordGrid.tsx';
import { copyPhrase } from './phrases.ts';

export type PhraseTexts = {
  readonly label: string;
  /** Explains the phrase while it is hidden. */
  readonly note: string;
  readonly reveal: string;
  /**
   * Shown above the words for as long as they are visible.
   */
  readonly warning: string;
  readonly copy: string;
  /**
   * Replaces the copy label for 1.5 seconds after a successful copy.
   */
  readonly copied: string;
  readonly hide: string;
};

type Props = {
  readonly texts: PhraseTexts;
  /** Null while the phrase is hidden. */
  readonly words: readonly string[] | null;
  /** Whether the words can be selected as text. */
  readonly isSelectable?: boolean;
  readonly onReveal: () => void;
  readonly onHide: () => void;
  readonly onCopyFailed: () => void;
  /** Shown above the words. */
  readonly children?: ReactNode;
};

/** A recovery phrase that is hidden until the user asks for it. */
export function PhraseCard({ texts, words, onReveal, ...shown }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <>
      <SectionLabel>{texts.label}</SectionLabel>
      <GlassCard style={styles.card}>
        {words ? (
          <ShownPhrase texts={texts} words={words} {...shown} />
        ) : (
          <>
            <Text style={styles.note}>{texts.note}</Text>
            <GoldButton title={texts.reveal} onPress={onReveal} />
          </>
        )}
      </GlassCard>
    </>
  );
}

/**
 * Narrows the words to a list that can't be null, because ShownPhrase is only mounted when there
 * is one.
 */
type ShownProps = Omit<Props, 'words' | 'onReveal'> & { readonly words: readonly string[] };

function ShownPhrase({
  texts,
  words,
  isSelectable = false,
  onHide,
  onCopyFailed,
  children,
}: ShownProps) {
  const styles = useStyles(makeStyles);
  const [isCopied, showCopied] = useForAMoment(1500);
  // The second argument of then handles only a failure of copyPhrase itself. The button changes to
  // "copied" after the copy has succeeded, not at the press.
  const copy = () => copyPhrase(words).then(showCopied, onCopyFailed);
  return (
    <>
      <Text style={styles.warning}>{texts.warning}</Text>
      {children}
      <View style={isSelectable ? SELECTABLE : UNSELECTABLE}>
        <WordGrid words={words} />
      </View>
      <View style={styles.actions}>
        <TextButton title={isCopied ? texts.copied : texts.copy} onPress={copy} />
        <TextButton title={texts.hide} onPress={onHide} />
      </View>
    </>
  );
}

/** A flag and a function that sets it. The flag stays true for this time after the last call. */
function useForAMoment(ms: number) {
  // 0 means off. A time is stored instead of true, so that a second call changes the state and
  // makes the effect run again.
  const [since, setSince] = useState(0);
  // Each new time first clears the old timer. With 1500 ms, calls at 0 and at 1000 keep the flag
  // true until 2500, not 1500. Unmounting clears the timer as well.
  useEffect(() => {
    if (!since) return;
    const timer = setTimeout(() => setSince(0), ms);
    return () => clearTimeout(timer);
  }, [since, ms]);
  // The "as const" makes this a tuple; otherwise both items would have the type of boolean or
  // function. The time is only compared with 0, so a change of the clock doesn't matter.
  return [since > 0, () => setSince(Date.now())] as const;
}

const SELECTABLE: object = { userSelect: 'text' };
const UNSELECTABLE: object = { userSelect: 'none' };

/**
 * The actions wrap, so long labels move to a second line on a narrow screen.
 */
const makeStyles = ({ muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { padding: space.lg, gap: space.md },
    note: { ...TYPE.secondary, color: muted },
    warning: { ...TYPE.secondary, color: red },
    actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.md },
  });
