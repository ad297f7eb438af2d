/*
 * Offers a row of emoji as the reaction to one note and marks the one that the user has chosen.
 * The mark comes from the social store through myReaction, and a press goes to toggleReaction, so
 * the sheet itself stores nothing. The parent decides whether the sheet is shown and has to remove
 * it when `onClose` is called.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { NoteRef } from '../../core/nostr/public-event.ts';
import { t } from '../../i18n/translate.ts';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TitleBar } from '../../ui/components/TitleBar.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { FIXED_TYPE } from '../../ui/typography.ts';
import { SOCIAL_REACTION_EMOJI } from '../reaction-emoji.ts';
import { myReaction } from '../read-social.ts';
import { useSocial } from '../social-store.ts';
import { toggleReaction } from './react.ts';

type Props = { readonly target: NoteRef; readonly onClose: () => void };

/** A sheet with the emoji for a reaction. Pressing the chosen emoji again removes the reaction. */
export function ReactionSheet({ target, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // myReaction reads the store itself; only the owner's key is taken from the selector's state.
  // The result has passed shownEmoji, so a stored "+" is compared with the buttons as 👍. It is
  // null without a reaction, and no button is marked.
  const chosen = useSocial(({ owner }) => myReaction(target.id, owner));
  // Closes at once and doesn't wait for the reaction, whose promise is dropped. The chosen emoji
  // is passed on like any other; whether to add or remove is left to toggleReaction.
  function choose(emoji: string): void {
    onClose();
    void toggleReaction(target, emoji);
  }
  return (
    <FittedSheet onClose={onClose}>
      <TitleBar title={t('React')} onClose={onClose} />
      <View style={styles.row}>
        {SOCIAL_REACTION_EMOJI.map((emoji) => (
          <PressableScale
            key={emoji}
            accessibilityRole="button"
            accessibilityLabel={`${t('React')} ${emoji}`}
            aria-pressed={emoji === chosen}
            onPress={() => choose(emoji)}
            style={[styles.button, emoji === chosen && styles.chosen]}
          >
            <Text style={styles.emoji}>{emoji}</Text>
          </PressableScale>
        ))}
      </View>
    </FittedSheet>
  );
}

/**
 * Every button has a border, which is transparent until it is chosen. Choosing changes only
 * colors, so the emoji doesn't move.
 */
const makeStyles = ({ text, lineGold, goldDim, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      padding: space.gutter,
      paddingTop: 0,
    },
    button: {
      width: 48,
      height: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: 'transparent',
      borderRadius: r,
    },
    chosen: { borderColor: lineGold, backgroundColor: goldDim },
    emoji: { ...FIXED_TYPE, fontSize: 28, lineHeight: 36, color: text },
  });
