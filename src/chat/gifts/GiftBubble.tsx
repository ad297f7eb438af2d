/*
 * Draws a gift as a card that can be pressed: an icon and title on a gold face, with the state and
 * the caller's footer below. All wording and the claimed state come from one function, so that the
 * visible text and the screen reader's label can't disagree. The card keeps no state of its own;
 * the caller counts the opened shares and passes the number in.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Box } from '../../platform/Box.tsx';
import { FLAT } from '../../platform/flat.ts';
import { ArrowLeftRight, RedPacket } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { type Gift, isLuckyDraw } from './gifts.ts';

type Props = {
  readonly gift: Gift;
  /**
   * How many of this gift's shares were claimed. For a transfer or a packet for one person, 1
   * already means claimed.
   */
  readonly openedCount: number;
  /** A screen reader reads the speaker before the card's text, and the time after it. */
  readonly speaker: string;
  readonly time: string;
  /** Shown in the lower right corner of the card. */
  readonly foot: ReactNode;
  readonly onPress: () => void;
};

/**
 * A card for money in a conversation. A claimed gift can still be opened, because any member can write a
 * false claim note.
 */
export function GiftBubble({ gift, openedCount, speaker, time, foot, onPress }: Props) {
  const styles = useStyles(makeStyles);
  const { kind, title, progress, state, isClaimed } = describeGift(gift, openedCount);
  // Without a greeting the title equals the kind, which would otherwise be read twice. The filter
  // also drops the progress, which is false unless the gift is a lucky draw. A packet with the
  // greeting "Hi" is read as "Gold packet, Hi, Tap to open" and the time.
  const said = [kind, title !== kind && title, progress, state, time].filter(Boolean).join(', ');
  // The icons take their color as a prop and can't inherit it from a style, so the same style
  // serves the texts and, through `ink.color`, the icons.
  const ink = isClaimed ? styles.muted : styles.ink;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${speaker}: ${said}`}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <Box style={[styles.face, isClaimed && styles.claimed]}>
        {gift.t === 'transfer' ? (
          <ArrowLeftRight size={28} color={ink.color} />
        ) : (
          <RedPacket size={36} color={ink.color} seal={ink.color} />
        )}
        <Box style={styles.texts}>
          <Text numberOfLines={2} style={[styles.title, ink]}>
            {title}
          </Text>
          {progress && <Text style={[styles.progress, ink]}>{progress}</Text>}
        </Box>
      </Box>
      <Box style={styles.last}>
        <Text style={styles.state}>{state}</Text>
        {foot}
      </Box>
    </Pressable>
  );
}

function describeGift(gift: Gift, openedCount: number) {
  const isTransfer = gift.t === 'transfer';
  const kind = isTransfer ? t('Transfer') : t('Gold packet');
  const n = isLuckyDraw(gift) ? gift.n : 1;
  // A lucky draw with 3 shares, 2 of them opened, still says "Tap to open"; the third claim turns
  // it to "Claimed".
  const isClaimed = openedCount >= n;
  return {
    kind,
    title: gift.g || kind,
    progress: isLuckyDraw(gift) && t('Opened {k} of {n}', { k: openedCount, n }),
    state: isClaimed ? t('Claimed') : isTransfer ? t('Tap to accept') : t('Tap to open'),
    isClaimed,
  };
}

const makeStyles = ({ gold, goldLight, onGold, panel2, muted, line, space }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      ...FLAT,
      width: 232,
      maxWidth: '80%',
      overflow: 'hidden',
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: line,
      borderRadius: 16,
    },
    pressed: { opacity: 0.85 },
    face: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      padding: space.md,
      backgroundColor: gold,
      ...shine(goldLight, gold),
    },
    claimed: { backgroundColor: panel2, ...shine(panel2, panel2) },
    texts: { flex: 1, minWidth: 0 },
    title: { ...FLAT, ...TYPE.bodyEmphasis },
    progress: { ...FLAT, ...TYPE.secondary },
    ink: { color: onGold },
    muted: { color: muted },
    last: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingVertical: space.xs,
      paddingHorizontal: space.md,
    },
    state: { ...FLAT, ...TYPE.secondary, color: muted },
  });

/**
 * The gradient is painted over the background color. So the claimed style needs a gradient too,
 * from one color to the same color: with a new background color alone, the gold would still cover
 * the face.
 */
const shine = (from: string, to: string): object => ({
  backgroundImage: `linear-gradient(135deg, ${from}, ${to})`,
});
