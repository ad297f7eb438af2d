import { StyleSheet, Text, View } from 'react-native';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** A recovery phrase as numbered cards, read from left to right, then down. */
export function WordGrid({ words }: { readonly words: readonly string[] }) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.grid}>
      {words.map((word, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a phrase may hold a word twice, and never moves
        <GlassCard key={at} style={styles.card}>
          <Text style={styles.number}>{at + 1}</Text>
          <Text selectable={false} style={styles.word}>
            {word}
          </Text>
        </GlassCard>
      ))}
      {words.length % 2 === 1 && <View style={styles.gap} />}
    </View>
  );
}

const makeStyles = ({ textBright, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    card: {
      flexBasis: '40%',
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 46,
      paddingHorizontal: space.md,
    },
    // Beside the last card of an odd number, which would take the whole row.
    gap: { flexBasis: '40%', flexGrow: 1 },
    number: { ...TYPE.monoBody, minWidth: 18, color: muted, textAlign: 'right' },
    word: { ...TYPE.monoBody, flex: 1, fontSize: 16, lineHeight: 22, color: textBright },
  });
