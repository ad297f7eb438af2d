import { StyleSheet, Text, View } from 'react-native';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE, WHOLE_WORDS } from '../../ui/typography.ts';

/**
 * A recovery phrase as numbered cards, in rows from left to right. If two of the longest words don't fit
 * side by side, each card gets a row of its own, so that no word is cut off.
 */
export function WordGrid({ words }: { readonly words: readonly string[] }) {
  const styles = useStyles(makeStyles);
  const room: object = { minWidth: `${Math.max(0, ...words.map(({ length }) => length))}ch` };
  return (
    <View style={styles.grid}>
      {words.map((word, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a phrase may hold a word twice, and never moves
        <GlassCard key={at} style={styles.card}>
          <Text style={styles.number}>{at + 1}</Text>
          <Text selectable={false} style={[styles.word, room]}>
            {word}
          </Text>
        </GlassCard>
      ))}
      {words.length % 2 === 1 && <View style={styles.gap} />}
    </View>
  );
}

const TWO_DIGITS: object = { minWidth: '2ch' };

const makeStyles = ({ textBright, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    card: {
      ...WHOLE_WORDS,
      flexBasis: '40%',
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 46,
      paddingHorizontal: space.md,
    },
    // Fills the row if the number of words is odd. Otherwise the last card would take all of it.
    gap: { flexBasis: '40%', flexGrow: 1 },
    number: { ...TYPE.monoBody, ...TWO_DIGITS, color: muted, textAlign: 'right' },
    word: { ...TYPE.monoBody, flex: 1, fontSize: 16, lineHeight: 22, color: textBright },
  });
