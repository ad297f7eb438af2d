/*
 * Draws the text that a hook supplies about the relays as a muted, centred caption with space
 * above it, in the colours and spacing of the current theme.
 */
import { StyleSheet, Text } from 'react-native';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useRelayStatus } from '../relay-texts.ts';

/** A line with the connection state of the public feed's relays. */
export function RelayStatus() {
  const styles = useStyles(makeStyles);
  return <Text style={styles.status}>{useRelayStatus()}</Text>;
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    status: { ...TYPE.caption, color: muted, textAlign: 'center', marginTop: space.lg },
  });
