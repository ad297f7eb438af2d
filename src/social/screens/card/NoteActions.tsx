/*
 * Draws the row of buttons under a note: one that opens the reaction chooser, a chip for each
 * emoji already used, a repost button and, if the author's profile has a lud16, a zap button. The
 * hooks subscribe to the note's data in the social store, and the helpers from read-social then
 * compute what is shown, so the hooks decide when to render and the helpers decide what. Presses
 * leave in two ways: toggling a reaction and reposting start at once, while choosing a reaction
 * and zapping open a layer through onOpen.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { satsLabel } from '../../../core/format/sats.ts';
import { t } from '../../../i18n/translate.ts';
import { FLAT } from '../../../platform/flat.ts';
import { TouchRoom } from '../../../ui/components/TouchRoom.tsx';
import { Repost, SmilePlus, Zap } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { SOCIAL_REACTION_EMOJI } from '../../reaction-emoji.ts';
import {
  iReposted,
  myReaction,
  type ReactionCount,
  reactionsOf,
  repostCountOf,
  zapTotalMsat,
} from '../../read-social.ts';
import type { SocialNote } from '../../social-state.ts';
import { useSocial } from '../../social-store.ts';
import type { OpenLayer } from '../feed/layers.ts';
import { authorLabel } from '../people/author-label.ts';
import { repost, toggleReaction } from '../react.ts';

/**
 * NoteCard reserves a placeholder of this height until the buttons are drawn, so the cards below
 * don't move when they appear.
 */
export const ACTIONS_HEIGHT = 40;

type Props = { readonly note: SocialNote; readonly onOpen: OpenLayer };

/** The reactions, reposts and zaps of a note, with buttons for the user's own. */
export function NoteActions({ note: { id, pubkey }, onOpen }: Props) {
  // Hooks must run in the same order at each render, so the subscriptions below stay
  // unconditional, even those for parts that may not be drawn.
  const styles = useStyles(makeStyles);
  const { goldText, muted } = useT();
  const owner = useSocial((state) => state.owner);
  // These hooks only cause a new render. The values are read below.
  useSocial(({ reactions }) => reactions.get(id));
  // Selects just this note's entry, so that a repost of another note doesn't have to draw this row
  // again.
  useSocial(({ reposts }) => reposts.get(id));
  useSocial(({ zaps }) => zaps.get(id));
  // Selected whole, not by note. The total is read with the note's id alone, so a change in the
  // servers has to cause the render from here.
  useSocial(({ zapServers }) => zapServers);
  // Undefined while the profile is unknown or has no lud16, and the zap button is then left out.
  // As this is a subscription too, the button appears when a profile with a lud16 arrives.
  const lud16 = useSocial(({ profiles }) => profiles.get(pubkey)?.lud16);
  const zapped = zapTotalMsat(id);
  // The prop is destructured, so its name is free for this smaller object. The reaction and repost
  // calls expect the key under `author`, not `pubkey`.
  const note = { id, author: pubkey };
  const chooseReaction = () => onOpen({ kind: 'reaction', note });
  const reactions = reactionsOf(id, owner);
  const isReposted = iReposted(id, owner);
  const reposts = repostCountOf(id);

  /** If the app doesn't offer the pressed emoji, the user chooses another one. */
  function pressChip({ emoji, mine }: ReactionCount): void {
    // The user's own emoji is toggled without looking at the list, so a reaction can be taken back
    // even if its emoji isn't offered here. Somebody else's emoji is toggled only if it is in the
    // list.
    if (mine || SOCIAL_REACTION_EMOJI.includes(emoji)) void toggleReaction(note, emoji);
    else chooseReaction();
  }

  return (
    <View style={styles.row}>
      <ActionIcon isFirst label={t('React')} onPress={chooseReaction}>
        <SmilePlus size={18} color={myReaction(id, owner) ? goldText : muted} />
      </ActionIcon>
      {reactions.length > 0 && (
        <View style={styles.chips}>
          {reactions.map((reaction) => {
            // The chip shows a number only from 2 upwards: a count of 1 gives the bare emoji, a
            // count of 3 gives the emoji and 3. The label for screen readers contains the number
            // in both cases.
            const { emoji, count, mine } = reaction;
            return (
              <Pressable
                key={emoji}
                accessibilityRole="button"
                accessibilityLabel={`${t('React')} ${emoji} ${count}`}
                onPress={() => pressChip(reaction)}
                style={[styles.chip, mine && styles.ownChip]}
              >
                <TouchRoom x={4} y={4} />
                <Text numberOfLines={1} style={styles.count}>
                  {count > 1 ? `${emoji} ${count}` : emoji}
                </Text>
              </Pressable>
            );
          })}
        </View>
      )}
      <ActionIcon
        label={t('Repost')}
        count={reposts > 0 ? String(reposts) : undefined}
        disabled={isReposted}
        onPress={() => void repost(note)}
      >
        <Repost size={18} color={isReposted ? goldText : muted} />
      </ActionIcon>
      {lud16 && (
        <ActionIcon
          label={t('Zap')}
          count={zapped > 0 ? satsLabel(zapped) : undefined}
          onPress={() =>
            onOpen({
              kind: 'zap',
              target: { pub: pubkey, lud16, noteId: id, name: authorLabel(pubkey) },
            })
          }
        >
          <Zap size={18} color={zapped > 0 ? goldText : muted} />
        </ActionIcon>
      )}
    </View>
  );
}

/**
 * The count is finished text, so it can hold a plain number or a sats label. Callers pass
 * undefined for nothing, because the string "0" is truthy and would be drawn.
 */
type IconProps = {
  readonly isFirst?: boolean;
  readonly label: string;
  /** Shown beside the icon. */
  readonly count?: string | undefined;
  /** True if the user has already done it. */
  readonly disabled?: boolean;
  readonly onPress: () => void;
  readonly children: ReactNode;
};

/**
 * The caller colours the icon, but the count is coloured here: it turns gold when the button is
 * disabled, which matches the gold icon of a note that the user has reposted.
 */
function ActionIcon(props: IconProps) {
  const { isFirst, label, count, disabled = false, onPress, children } = props;
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={count ? `${label} ${count}` : label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.icon, isFirst && styles.first, pressed && styles.pressed]}
    >
      {children}
      {count && <Text style={[styles.count, disabled && styles.chosen]}>{count}</Text>}
    </Pressable>
  );
}

/**
 * Two sums must stay intact. A line of chips is 30 high with a padding of 5 above and below, which
 * gives the 40 of ACTIONS_HEIGHT, so chips and buttons share a centre line. The margin of `first`
 * cancels the icon's horizontal padding of 13, so both change together.
 */
const makeStyles = ({ muted, goldText, line, lineGold, goldDim, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      ...FLAT,
      flexDirection: 'row',
      gap: space.xs,
    },
    // Many chips wrap to more lines, while the buttons beside them stay in place.
    chips: {
      ...FLAT,
      flexShrink: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      gap: space.xs,
      paddingVertical: 5,
    },
    icon: {
      ...FLAT,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.xs,
      paddingHorizontal: 13,
      height: ACTIONS_HEIGHT,
      borderRadius: pill,
    },
    // Aligns the icon itself, not its padding, with the text above.
    first: { marginLeft: -13 },
    pressed: { backgroundColor: goldDim },
    chip: {
      ...FLAT,
      // The enlarged touch area is positioned relative to the chip.
      position: 'relative',
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: 36,
      maxWidth: 120,
      height: 30,
      paddingHorizontal: space.sm,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
    ownChip: { borderColor: lineGold, backgroundColor: goldDim },
    count: { ...TYPE.secondary, color: muted },
    chosen: { color: goldText },
  });
