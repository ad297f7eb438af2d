/*
 * Lays out a panel's title and the buttons passed as children in one wrapping row with a line
 * below it. It handles no presses itself: each button brings its own handler.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  /** The panel's buttons. The one that closes it comes last. */
  readonly children: ReactNode;
};

/** The title bar of a panel that covers the tab. */
export function PanelBar({ title, children }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.bar}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/**
 * The title grows into the free width and so pushes the buttons to the right. Buttons that wrap
 * onto a line of their own are kept right by `flex-end`.
 */
const makeStyles = ({ text, line, space }: ThemeTokens) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'flex-end',
      paddingVertical: space.xs,
      paddingLeft: space.gutter,
      paddingRight: space.xs,
      borderBottomWidth: 1,
      borderBottomColor: line,
    },
    title: { ...TYPE.screenTitle, flexGrow: 1, color: text },
  });
