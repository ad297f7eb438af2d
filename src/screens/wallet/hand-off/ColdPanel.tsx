/*
 * Supplies the building blocks of the panels for offline signing: a bordered frame, a muted note
 * and a labelled number field. None of them keeps state. The field's text and its error belong to
 * the caller, which passes both in again after each change.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FormErrors } from '../../../outbox/form/FormErrors.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type PanelProps = {
  /** Already translated. */
  readonly title?: string;
  readonly children: ReactNode;
};

/** A panel with fields for a wallet that was never online. */
export function ColdPanel({ title = t('Cold wallet - balance unknown'), children }: PanelProps) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{title}</Text>
      {children}
    </View>
  );
}

export function ColdNote({ children }: { readonly children: string }) {
  return <Text style={useStyles(makeStyles).note}>{children}</Text>;
}

/**
 * Value and onChange deal in text, not numbers, so half-typed input survives; checking and
 * converting it is up to the caller.
 */
type NumberProps = {
  /** Already translated, as is the error. */
  readonly label: string;
  readonly value: string;
  readonly onChange: (text: string) => void;
  readonly placeholder?: string;
  readonly inputMode?: 'decimal' | 'numeric';
  readonly error: string | null;
};

/**
 * The defaults suit whole numbers, so a field that takes fractions has to pass 'decimal'. The
 * input mode picks a keyboard but doesn't reject pasted letters. What is left in the rest object,
 * value and onChange, goes to the text field.
 */
export function ColdNumber({
  label,
  placeholder = '0',
  inputMode = 'numeric',
  error,
  ...field
}: NumberProps) {
  // Null means no error and becomes an empty list. An empty string would still be passed on as one
  // error.
  return (
    <View>
      <FieldLabel>{label}</FieldLabel>
      <TextField
        mono
        {...field}
        inputMode={inputMode}
        placeholder={placeholder}
        accessibilityLabel={label}
      />
      <FormErrors errors={error === null ? [] : [error]} />
    </View>
  );
}

const makeStyles = ({ text, muted, lineGold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    panel: {
      gap: space.md,
      padding: space.lg,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: r,
    },
    title: { ...TYPE.bodyEmphasis, color: text },
    note: { ...TYPE.secondary, color: muted },
  });
