/*
 * Shows a title, a text and two buttons in a centred panel, and reports the answer through
 * onCancel or onConfirm. It doesn't close itself, so the parent has to remove it after either
 * call. Closing the panel in another way counts as cancelling.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { CenteredPanel } from './CenteredPanel.tsx';

type Props = {
  readonly title: string;
  readonly text: string;
  /** The label of the button that confirms. */
  readonly confirm: string;
  /**
   * While false, the confirm button is disabled and Cancel still works. A parent can use it to
   * wait for something that it shows in the children; left out, the button works at once.
   */
  readonly isReady?: boolean;
  readonly onCancel: () => void;
  readonly onConfirm: () => void;
  /** Shown below the text. */
  readonly children?: ReactNode;
};

/** Asks for confirmation before something that can't be undone. */
export function Question({
  title,
  text,
  confirm,
  isReady = true,
  onCancel,
  onConfirm,
  children,
}: Props) {
  const styles = useStyles(makeStyles);
  // Only the text and the children scroll. The title and the buttons are outside the ScrollView,
  // so they stay visible with a long text.
  return (
    <CenteredPanel fadesIn onClose={onCancel}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <ScrollView style={styles.scroll}>
        <Text style={styles.text}>{text}</Text>
        {children}
      </ScrollView>
      <View style={styles.buttons}>
        <TextButton title={t('Cancel')} onPress={onCancel} />
        <GoldButton title={confirm} disabled={!isReady} onPress={onConfirm} />
      </View>
    </CenteredPanel>
  );
}

/**
 * With flexGrow 0 the scroll area is no taller than its content, so a short text leaves no empty
 * space above the buttons.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    title: { ...TYPE.screenTitle, color: text },
    scroll: { flexGrow: 0 },
    text: { ...TYPE.body, color: muted },
    buttons: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'flex-end',
      gap: space.sm,
      marginTop: space.sm,
    },
  });
