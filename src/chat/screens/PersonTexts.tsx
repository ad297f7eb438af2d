import { StyleSheet, Text, View } from 'react-native';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = { readonly title: string; readonly hint: string };

/** The name of a person or group, with a hint below it unless both are the same. */
export function PersonTexts({ title, hint }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.lines}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {hint !== title && (
        <Text numberOfLines={1} style={styles.hint}>
          {hint}
        </Text>
      )}
    </View>
  );
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    lines: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
    // Names in right-to-left scripts also start beside the picture.
    title: { ...TYPE.title, color: text, textAlign: 'left' },
    hint: { ...TYPE.caption, color: muted },
  });
