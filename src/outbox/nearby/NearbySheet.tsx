import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  /** The time left, shown after the title. Screen readers don't announce each second. */
  readonly clock?: string;
  readonly onClose: () => void;
  readonly children?: ReactNode;
};

/** The layout that all steps of an exchange with phones nearby share. */
export function NearbySheet({ title, clock, onClose, children }: Props) {
  const styles = useStyles(makeStyles);
  const scroller = useRef<ScrollView>(null);
  // A new step starts at its top. With large type, the sheet may still be scrolled down.
  useEffect(() => {
    if (title) scroller.current?.scrollTo({ y: 0, animated: false });
  }, [title]);
  return (
    <FittedSheet onClose={onClose}>
      <ScrollView ref={scroller} bounces={false} contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" aria-live="polite" style={styles.title}>
          {title}
          {clock !== undefined && (
            <Text aria-live="off" style={styles.clock}>
              {` · ${clock}`}
            </Text>
          )}
        </Text>
        {children}
      </ScrollView>
    </FittedSheet>
  );
}

type QuestionProps = {
  readonly note?: string;
  readonly answer: string;
  readonly onAnswer: () => Promise<void>;
  readonly onRefuse: () => void;
};

export function NearbyQuestion({ note, answer, onAnswer, onRefuse }: QuestionProps) {
  const styles = useStyles(makeStyles);
  // The system's permission dialog may still be open. A second press would ask again.
  const [isAnswered, setIsAnswered] = useState(false);

  function press(): void {
    setIsAnswered(true);
    void onAnswer();
  }

  return (
    <>
      {note !== undefined && <Text style={styles.note}>{note}</Text>}
      <View style={styles.buttons}>
        <GoldButton title={answer} onPress={press} disabled={isAnswered} />
        <TextButton title={t('Not now')} onPress={onRefuse} />
      </View>
    </>
  );
}

export function Waiting() {
  const styles = useStyles(makeStyles);
  return (
    <>
      <Spinner size="large" />
      <Text style={styles.note}>{t('Both phones stay in this screen for up to 60 seconds.')}</Text>
    </>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.lg, padding: space.lg },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    // Digits of equal width keep the title from moving.
    clock: { fontVariant: ['tabular-nums'] },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    buttons: { gap: space.sm },
  });
