import { StyleSheet, View } from 'react-native';
import { useIsLate } from '../use-is-late.ts';
import { Spinner } from './Spinner.tsx';

/** What takes less is over before a spinner could be read. */
const PATIENCE_MS = 300;

/** In the middle of its parent, for what nearly always comes at once. */
export const LateSpinner = () =>
  useIsLate(PATIENCE_MS) && (
    <View pointerEvents="none" style={styles.middle}>
      <Spinner size="large" />
    </View>
  );

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
