/*
 * Shows a title line that opens and closes the content below it. The caller owns the open state: a
 * press just calls onToggle, and nothing changes until isOpen does.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ChevronRight } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly title: string;
  readonly isOpen: boolean;
  readonly onToggle: () => void;
  /**
   * Unmounted while closed, so state inside the children is lost; input that must survive closing
   * belongs in the caller.
   */
  readonly children: ReactNode;
};

/** A collapsible form that few users need. */
export function ExpertForm({ title, isOpen, onToggle, children }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityState={{ expanded: isOpen }}
        aria-expanded={isOpen}
        onPress={onToggle}
        style={styles.line}
      >
        <Text style={styles.title}>{title}</Text>
        <View style={isOpen ? styles.open : styles.closed}>
          <ChevronRight size={18} />
        </View>
      </Pressable>
      {isOpen && children}
    </View>
  );
}

/**
 * One icon serves both states: it is turned a quarter clockwise when closed and a quarter back
 * when open.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: space.md, minHeight: 44 },
    title: { ...TYPE.bodyEmphasis, color: text, flex: 1 },
    closed: { transform: [{ rotate: '90deg' }] },
    open: { transform: [{ rotate: '-90deg' }] },
  });
