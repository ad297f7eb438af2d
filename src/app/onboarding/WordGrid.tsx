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
    </View>
  );
}

const makeStyles = ({ textBright, muted2, space }: ThemeTokens) =>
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
    number: { ...TYPE.monoBody, minWidth: 18, color: muted2, textAlign: 'right' },
    word: { ...TYPE.monoBody, flex: 1, fontSize: 16, lineHeight: 22, color: textBright },
  });
