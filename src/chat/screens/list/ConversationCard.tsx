/*
 * Draws one row of the conversation list from ready-made texts and reports a press or a long hold.
 * It reads no chat state: the list prepares the texts, and the row hands its conversation key back
 * through onOpen or onPin. This keeps the props flat, which lets memo skip a row whose texts and
 * functions are unchanged.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Box } from '../../../platform/Box.tsx';
import { onHold } from '../../../platform/hold.ts';
import { Pin } from '../../../ui/icons/icons.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ConversationKey } from '../../chat-state.ts';

/**
 * Strings, a number and a boolean only. They compare by value, so freshly built but equal texts
 * don't cause a new drawing; a nested object or array would.
 */
export type ConversationTexts = {
  /** The key from which the picture is drawn. */
  readonly pub: string;
  readonly title: string;
  /** The number of members; only for a group. */
  readonly size?: string | undefined;
  readonly preview: string;
  readonly time: string;
  /**
   * At 0 there is no pill and the preview stays muted. 99 is shown as it is, 100 as "99+", while
   * the spoken label has the exact number.
   */
  readonly unread: number;
  readonly isPinned: boolean;
};

type Props = ConversationTexts & {
  /**
   * Given to both functions, so the list can pass the same two to all rows instead of making a
   * closure for each.
   */
  readonly conversation: ConversationKey;
  /** Both functions must stay the same between renders, or each card is drawn again. */
  readonly onOpen: (key: ConversationKey) => void;
  readonly onPin: (key: ConversationKey) => void;
};

export const ConversationCard = memo((props: Props) => {
  const { conversation, pub, title, size, preview, time, unread, isPinned, onOpen, onPin } = props;
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  // One label for the whole row, in reading order. Missing parts are undefined, false or empty and
  // are filtered out before joining: "Ann" with 2 unread, no size, preview "Hi" and time "12:30"
  // gives "Ann, 2 unread, Hi, 12:30, Open conversation".
  const spoken = [
    title,
    size,
    unread > 0 && t('{count} unread', { count: unread }),
    preview,
    time,
    t('Open conversation'),
  ];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={spoken.filter(Boolean).join(', ')}
      onPress={() => onOpen(conversation)}
      {...onHold(() => onPin(conversation))}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Identicon pub={pub} size={40} />
      <Box style={styles.lines}>
        <Box style={styles.first}>
          {isPinned && <Pin size={14} color={goldText} />}
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {size && (
            <Text numberOfLines={1} style={[styles.side, styles.size]}>
              · {size}
            </Text>
          )}
        </Box>
        <Text numberOfLines={1} style={[styles.preview, unread > 0 && styles.unread]}>
          {preview}
        </Text>
      </Box>
      <Box style={styles.right}>
        <Text style={styles.side}>{time}</Text>
        {unread > 0 && (
          <Box style={styles.pill}>
            <Text style={styles.count}>{unread > 99 ? '99+' : unread}</Text>
          </Box>
        )}
      </Box>
    </Pressable>
  );
});

const makeStyles = (tokens: ThemeTokens) => {
  const { text, muted, gold, onGold, goldDim, pill, space } = tokens;
  // The middle column takes the free width and may shrink to nothing, so a long title or preview
  // is cut off instead of pushing the time and the pill out of the row.
  return StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 64,
      padding: space.md,
    },
    pressed: { backgroundColor: goldDim },
    lines: { flex: 1, minWidth: 0 },
    first: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
    title: { ...TYPE.title, flexShrink: 1, color: text },
    preview: { ...TYPE.secondary, color: muted, textAlign: 'left' },
    unread: { color: text },
    right: { alignItems: 'flex-end', gap: space.xs },
    side: { ...TYPE.caption, color: muted },
    // In large type the number of members would leave no room for the name.
    size: { maxWidth: '50%' },
    pill: {
      minWidth: 20,
      height: 20,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 6,
      backgroundColor: gold,
      borderRadius: pill,
    },
    count: { ...TYPE.tabLabel, fontVariant: ['tabular-nums'], color: onGold },
  });
};
