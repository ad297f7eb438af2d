/*
 * Shows the app's name in the middle of the screen, in light or dark colours after the system's
 * colour scheme. It keeps no state, and the dark styles override the light ones.
 */
import { StyleSheet, Text, useColorScheme, View } from 'react-native';

export function AppRoot() {
  const isDark = useColorScheme() === 'dark';
  return (
    <View style={[styles.screen, isDark && styles.screenDark]}>
      <Text accessibilityRole="header" style={[styles.name, isDark && styles.nameDark]}>
        Dadu App
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f6f7fb' },
  screenDark: { backgroundColor: '#0b0d14' },
  name: { fontSize: 32, fontWeight: '700', color: '#12141f' },
  nameDark: { color: '#f4f1e8' },
});
