/*
 * Lists the given texts in one alert region. The text itself is the key of its line, so callers
 * must not pass the same error twice.
 */
import { Text, View } from 'react-native';
import { useStyles } from '../../ui/theme.tsx';
import { sendScreenStyles } from './send-screen-styles.ts';

/** The errors of a form, each on its own line. */
export function FormErrors({ errors }: { readonly errors: readonly string[] }) {
  const styles = useStyles(sendScreenStyles);
  // Without errors there is no empty alert region and no gap in the form.
  if (errors.length === 0) return null;
  return (
    <View accessibilityRole="alert" style={styles.formErrs}>
      {errors.map((error) => (
        <Text key={error} style={styles.formErr}>
          {error}
        </Text>
      ))}
    </View>
  );
}
