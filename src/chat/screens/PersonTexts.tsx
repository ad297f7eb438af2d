import { StyleSheet, Text, View } from 'react-native';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = { readonly title: string; readonly hint: string };

/** What somebody or a group is called, and a line about it unless it says the same. */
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
    // A name from right to left stays with its picture.
    title: { ...TYPE.title, color: text, textAlign: 'left' },
    hint: { ...TYPE.caption, color: muted },
  });
