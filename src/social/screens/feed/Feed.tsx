/*
 * Shows the chosen feed as a scrolling list, under a head with the feed tabs, the wallet button
 * and the composer. The choice of feed and the scroll position belong to the route, not to the
 * component. The store hooks tell when the rows are out of date, feedRows then builds them from
 * the store, and each row becomes a NoteCard, with a RepostLine above it if it has a repost.
 * EmptyFeed takes the place of the rows and tells whether the notes are still awaited or there are
 * none.
 */
import { Fragment, memo, useMemo, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { createRouteStates } from '../../../core/route-states.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { settings } from '../../../settings.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { ChevronRight, SquareGlyph, TabPeople, Zap } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useScrollPlace } from '../../../ui/use-scroll-place.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import type { FeedName } from '../../social-state.ts';
import { useSocial } from '../../social-store.ts';
import { ComposerRow } from '../ComposerRow.tsx';
import { NoteCard } from '../card/NoteCard.tsx';
import { RepostLine } from '../card/RepostLine.tsx';
import { NoteScroll } from '../NoteScroll.tsx';
import { postNote } from '../post-note.ts';
import { emptySquareHint, useIsSquareKnown, useWaitingText } from '../relay-texts.ts';
import { feedRows } from './feed-rows.ts';
import type { OpenLayer } from './layers.ts';
import { RelayStatus } from './RelayStatus.tsx';

type Props = {
  /**
   * The tab choice and the scroll position are looked up with this object, so it must stay the
   * same object for as long as they should be kept.
   */
  readonly route: object;
  readonly onOpen: OpenLayer;
  /** True while the user chooses his name. */
  readonly isNaming: boolean;
};

/**
 * Gives each route its own choice, which starts with the square. It is held outside the component,
 * so the choice doesn't depend on the feed staying mounted.
 */
const choiceOf = createRouteStates<FeedName>('square');

/** The list of public notes: all of them, or only those of followed people. */
export const Feed = memo(({ route, onOpen, isNaming }: Props) => {
  const styles = useStyles(makeStyles);
  const { startY, scrolling } = useScrollPlace(route);
  const choice = choiceOf(route);
  // The choice is not React state, so this subscription is what draws the feed again after a tab
  // calls `choice.set`.
  const feed = useSyncExternalStore(choice.subscribe, choice.get);
  // Only the order of the chosen feed is selected, so a change to the other feed's order alone
  // doesn't rebuild the rows.
  const order = useSocial(({ feedOrder }) => feedOrder[feed]);
  const reposts = useSocial(({ repostFeed }) => repostFeed[feed]);
  // Rows carry the notes themselves, so a change to the notes must give new rows even if the order
  // is the same.
  const notes = useSocial((state) => state.notes);
  const follows = useSocial((state) => state.follows);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `feedRows` reads these fields from the store
  const rows = useMemo(() => feedRows(feed), [feed, order, reposts, notes, follows]);
  // True for a user who has a key but hasn't finished the wizard. Without an owner there is nobody
  // to name, so the button stays hidden. It also hides while the name is being chosen.
  const isNameless = useSocial(({ owner, wizardDone }) => owner !== null && !wizardDone);
  // The repost line has its own Contained, so an error in it leaves the note below visible. The
  // cards get onOpen unchanged, because a new function at each render would defeat their memo.
  return (
    <NoteScroll
      ref={scrolling.ref}
      startY={startY}
      onScroll={scrolling.onScroll}
      onRefresh={() => socialEngine.refresh()}
      head={
        <View style={styles.head}>
          {isNameless && !isNaming && settings.accountsOrigin !== '' && (
            <PressableScale
              accessibilityRole="button"
              accessibilityLabel={t('Claim your name')}
              onPress={() => onOpen({ kind: 'wizard' })}
              style={styles.nudge}
            >
              <Text style={styles.nudgeText}>{t('Claim your name')}</Text>
              <ChevronRight size={18} />
            </PressableScale>
          )}
          <View style={styles.bar}>
            <View accessibilityRole="tablist" style={styles.tabs}>
              {FEEDS.map((name) => (
                <Pressable
                  key={name}
                  accessibilityRole="tab"
                  accessibilityState={{ selected: name === feed }}
                  onPress={() => choice.set(name)}
                  style={[styles.tab, name === feed && styles.chosenTab]}
                >
                  <Text style={[styles.tabText, name === feed && styles.chosenText]}>
                    {t(TITLES[name])}
                  </Text>
                </Pressable>
              ))}
            </View>
            <PressableScale
              accessibilityRole="button"
              accessibilityLabel={t('Lightning wallet')}
              onPress={() => onOpen({ kind: 'lightning' })}
              style={styles.lightning}
            >
              <Zap />
            </PressableScale>
          </View>
          <ComposerRow
            draftKey="square"
            placeholder={t('Say something on the square')}
            sendTitle={t('Post')}
            onSend={postNote}
          />
        </View>
      }
      rows={rows.map(({ key, note, repost }) => (
        <Fragment key={key}>
          {repost && (
            <Contained name="repost" of={repost}>
              <RepostLine by={repost.by} onOpen={onOpen} />
            </Contained>
          )}
          <NoteCard note={note} onOpen={onOpen} />
        </Fragment>
      ))}
      empty={<EmptyFeed feed={feed} />}
      foot={<RelayStatus />}
    />
  );
});

/**
 * Shown while the feed has no notes, perhaps because no relay has answered yet. The line below tells the
 * state of the relays.
 */
function EmptyFeed({ feed }: { readonly feed: FeedName }) {
  // Called before the first return, since hooks must run at each render, although the text is used
  // only while the square isn't known.
  const waiting = useWaitingText(t('Loading the square...'));
  // The hook must stay to the left of ||, because on the right it would be skipped whenever the
  // engine isn't running, and the order of hooks would change. An engine that isn't running counts
  // as known, so that the user sees the empty message instead of waiting for notes that it won't
  // load.
  const isKnown = useIsSquareKnown() || !socialEngine.isRunning();
  const icon = feed === 'square' ? <SquareGlyph size={26} /> : <TabPeople size={26} />;
  if (!isKnown) return <EmptyState icon={icon} title={waiting} />;
  return feed === 'square' ? (
    <EmptyState icon={icon} title={t('The square is quiet.')} hint={emptySquareHint()} />
  ) : (
    <EmptyState
      icon={icon}
      title={t('No followed notes yet')}
      hint={t('Follow people and their public notes land here.')}
    />
  );
}

/**
 * Sets the order of the tabs. Each name here also needs a title below.
 */
const FEEDS: readonly FeedName[] = ['square', 'following'];
/**
 * Holds the English words. They are translated when the tabs are drawn, not when the module loads.
 */
const TITLES = en({ square: 'Square', following: 'Following' });

/**
 * The tabs take all the width that the wallet button leaves, and they wrap if their titles don't
 * fit side by side. The button's height of 44 equals the least height of a tab, so the two line up
 * while the tabs fill one line.
 */
const makeStyles = ({
  muted,
  goldText,
  line,
  lineGold,
  goldDim,
  panelSolid,
  pill,
  rM,
  space,
}: ThemeTokens) =>
  StyleSheet.create({
    head: { gap: space.md, marginBottom: space.lg },
    nudge: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 48,
      paddingHorizontal: space.md,
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: rM,
    },
    nudgeText: { ...TYPE.bodyEmphasis, color: goldText },
    bar: { flexDirection: 'row', gap: space.sm },
    tabs: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    tab: {
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: space.md,
      backgroundColor: panelSolid,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
    lightning: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
    },
    chosenTab: { borderColor: lineGold, backgroundColor: goldDim },
    tabText: { ...TYPE.bodyEmphasis, color: muted },
    chosenText: { color: goldText },
  });
