/*
 * Lays out labelled values in a grouped list: Facts is the frame, and a Fact inside it puts a
 * small label above its value. Neither holds state.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

export const Facts = ({ children }: { readonly children: ReactNode }) => (
  <GroupedList inset={12}>{children}</GroupedList>
);

type Props = {
  readonly label: string;
  readonly value: string;
  /** Shown in a monospaced font: an address, a hash or a number. */
  readonly isCode?: boolean;
};

/**
 * The value is selectable, so that the user can copy an address or a hash. It has no line limit
 * and wraps, so callers must shorten very long values themselves, as ItemCall does.
 */
export function Fact({ label, value, isCode = false }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.fact}>
      <Text style={styles.label}>{label}</Text>
      <Text selectable style={isCode ? styles.code : styles.value}>
        {value}
      </Text>
    </View>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    fact: { gap: space.xs, padding: space.md },
    label: { ...TYPE.microCaps, color: muted },
    value: { ...TYPE.body, color: text },
    code: { ...TYPE.monoBody, color: text },
  });
