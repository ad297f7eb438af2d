/*
 * Puts a title, a note and an optional error into the head of a form page, and the caller's
 * content below it. It keeps no state: the error stays for as long as the caller passes it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { FormPage } from '../FormPage.tsx';

type Props = {
  readonly title: string;
  readonly note: string;
  /**
   * Passed untranslated, since it is translated on display. Title and note are shown as they come,
   * so the caller translates them. Null leaves the box out.
   */
  readonly error: string | null;
  readonly children?: ReactNode;
};

/** The frame of all onboarding pages: title, explanation and error. */
export function OnboardPage({ title, note, error, children }: Props) {
  const styles = useStyles(makeStyles);
  // Built apart from the children because FormPage takes it as a separate part.
  const head = (
    <>
      <View accessibilityRole="header">
        <GoldText text={title} style={styles.title} />
      </View>
      <Text style={styles.note}>{note}</Text>
      {error && (
        <Text accessibilityRole="alert" style={styles.error}>
          {t(error)}
        </Text>
      )}
    </>
  );
  return (
    <FormPage head={head} columnsFrom={640}>
      {children}
    </FormPage>
  );
}

const makeStyles = ({ red, redBg, muted, r, space }: ThemeTokens) =>
  StyleSheet.create({
    title: { ...TYPE.amount, fontSize: 26, lineHeight: 32 },
    note: { ...TYPE.body, marginTop: space.sm, marginBottom: space.xl, color: muted },
    error: {
      ...TYPE.secondary,
      marginBottom: space.lg,
      padding: space.md,
      color: red,
      backgroundColor: redBg,
      borderRadius: r,
    },
  });
