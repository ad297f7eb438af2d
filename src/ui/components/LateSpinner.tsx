import { StyleSheet, View } from 'react-native';
import { useIsLate } from '../use-is-late.ts';
import { Spinner } from './Spinner.tsx';

/** Shorter waits end before the user would notice a spinner. */
const PATIENCE_MS = 300;

/** A spinner for content that nearly always loads at once. It appears only after a short delay. */
export const LateSpinner = () =>
  useIsLate(PATIENCE_MS) && (
    <View pointerEvents="none" style={styles.middle}>
      <Spinner size="large" />
    </View>
  );

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
