import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from './Spinner.tsx';

/** What takes less is over before a spinner could be read. */
const PATIENCE_MS = 300;

/** In the middle of its parent, for what nearly always comes at once. */
export function LateSpinner() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    isLate && (
      <View pointerEvents="none" style={styles.middle}>
        <Spinner size="large" />
      </View>
    )
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
