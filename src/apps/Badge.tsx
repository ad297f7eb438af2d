/*
 * Draws a bordered square of 40 by 40 that centres its children and turns its border green when
 * online.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';

type Props = { readonly isOnline?: boolean; readonly children: ReactNode };

/** The frame around the icon of a row. */
export function Badge({ isOnline = false, children }: Props) {
  const styles = useStyles(makeStyles);
  // Later styles win, so `online` replaces just the border colour. React Native skips the `false`
  // that stands here when offline.
  return <View style={[styles.badge, isOnline && styles.online]}>{children}</View>;
}

const makeStyles = ({ green, lineStrong, r }: ThemeTokens) =>
  StyleSheet.create({
    badge: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    online: { borderColor: green },
  });
