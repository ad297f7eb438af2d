/*
 * Lists suggested accounts, each in a row that follows or unfollows the person at a tap. A tap
 * goes to the social engine, and the row takes its state from the follows in the store, so no copy
 * is kept here. 'Done' is always enabled, so the user can go on without following anyone.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import { useSocial } from '../../social-store.ts';
import { PersonPicture } from '../people/PersonPicture.tsx';
import { tellFailure } from '../react.ts';
import { useFollowSuggestions } from './use-follow-suggestions.ts';

type Props = { readonly onDone: () => void };

/** Suggests people to follow, so that the feed isn't empty. */
export function FollowStep({ onDone }: Props) {
  const styles = useStyles(makeStyles);
  // Subscribes to the follows, so the rows are drawn again when the list changes, also if the
  // change comes from elsewhere.
  const follows = useSocial((state) => state.follows);
  // A failed change shows a message through `tellFailure`. A change that waits for a relay isn't
  // reported as an error.
  const toggle = async (pub: string) => tellFailure(await socialEngine.toggleFollow(pub));
  return (
    <>
      <Text style={styles.text}>{t('Follow a few accounts to seed your feed:')}</Text>
      <GroupedList inset={54}>
        {useFollowSuggestions().map(({ pub, handle }) => {
          // The same flag decides the word, its colour and the label for screen readers, so the
          // three can't disagree.
          const isFollowed = follows.includes(pub);
          const state = isFollowed ? t('Following') : t('Follow');
          return (
            <Contained key={pub} name="suggestion" of={handle}>
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={`${handle}, ${state}`}
                onPress={() => void toggle(pub)}
                style={styles.row}
              >
                <PersonPicture pub={pub} size={26} />
                <Text numberOfLines={1} style={styles.name}>
                  {handle}
                </Text>
                <Text style={[styles.state, isFollowed && styles.followed]}>{state}</Text>
              </Pressable>
            </Contained>
          );
        })}
      </GroupedList>
      <GoldButton title={t('Done')} onPress={onDone} />
    </>
  );
}

/**
 * `followed` comes after `state` in the row's style list, so its green replaces the gold. The name
 * takes the free width and may shrink to zero, so a long handle is cut to one line instead of
 * pushing the state out of the row.
 */
const makeStyles = ({ text, goldText, green, space }: ThemeTokens) =>
  StyleSheet.create({
    text: { ...TYPE.body, color: text },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 48,
      paddingHorizontal: space.md,
    },
    name: { ...TYPE.body, flex: 1, minWidth: 0, color: text },
    state: { ...TYPE.bodyEmphasis, color: goldText },
    followed: { color: green },
  });
