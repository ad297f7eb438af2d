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
  /** The time left, behind the title; it isn't read out at every second. */
  readonly clock?: string;
  readonly onClose: () => void;
  readonly children?: ReactNode;
};

/** One moment between phones that are near each other. */
export function NearbySheet({ title, clock, onClose, children }: Props) {
  const styles = useStyles(makeStyles);
  const scroller = useRef<ScrollView>(null);
  // With large type, the next step would begin somewhere in its middle.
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

export function Question({ note, answer, onAnswer, onRefuse }: QuestionProps) {
  const styles = useStyles(makeStyles);
  // The system may still ask for its permission; a second press would ask twice.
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
    // The title keeps its place while the digits change.
    clock: { fontVariant: ['tabular-nums'] },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    buttons: { gap: space.sm },
  });
