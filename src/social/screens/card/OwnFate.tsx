/*
 * Tells the user what became of their own note. OwnFateWord shows a short state and listens to
 * both the social store and the event queue, since a note's fate can change with either.
 * RefusedNote shows a box as long as the store has a refusal for the note, and its buttons pass
 * the id to socialEngine.
 */
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { subscribeEventQueue } from '../../../core/nostr/event-queue.ts';
import { CLOCK_IS_WRONG, isAboutClock } from '../../../core/nostr/relay-refusal.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import { noteFate, shownReason } from '../../own-words.ts';
import { subscribeSocial, useSocial } from '../../social-store.ts';
import { tellFailure } from '../react.ts';

type Props = { readonly id: string };

/**
 * The keys are the kinds that noteFate returns, so a new kind needs a word here.
 */
const WORDS = en({
  waiting: 'Waiting for a relay',
  sent: 'Sent',
  deleting: 'Is being deleted',
  refused: 'Not published',
});

/** The state of the user's own note, shown beside its age. */
export function OwnFateWord({ id }: Props) {
  // The snapshot is the kind, which is a string. React compares snapshots by identity, so an
  // object built anew at each call would cause endless renders.
  const kind = useSyncExternalStore(subscribeFates, () => noteFate(id).kind);
  return <Text>{` · ${t(WORDS[kind])}`}</Text>;
}

/** Explains why the relays refused a note. The user can send it again or remove it. */
export function RefusedNote({ id }: Props) {
  const styles = useStyles(makeStyles);
  const refused = useSocial((state) => state.refused.get(id));
  const [isBusy, setIsBusy] = useState(false);
  if (!refused) return null;

  // "Try again" stays disabled until the engine has answered, so that pressing it twice doesn't
  // send the note twice. "Remove" can still be pressed meanwhile.
  async function publishAgain(): Promise<void> {
    setIsBusy(true);
    tellFailure(await socialEngine.publishAgain(id));
    setIsBusy(false);
  }

  const { reason } = refused;
  return (
    <View style={styles.box}>
      <Text role="status" style={styles.reason}>
        {isAboutClock(reason)
          ? t(CLOCK_IS_WRONG)
          : t('The relay refused: {reason}', { reason: shownReason(reason) })}
      </Text>
      <View style={styles.actions}>
        <TextButton
          title={t('Try again')}
          disabled={isBusy}
          style={styles.action}
          onPress={() => void publishAgain()}
        />
        <TextButton
          title={t('Remove')}
          style={styles.action}
          onPress={() => socialEngine.removeRefused(id)}
        />
      </View>
    </View>
  );
}

/**
 * Defined outside the component, because useSyncExternalStore subscribes again whenever it
 * receives a different function. The returned function ends both subscriptions.
 */
function subscribeFates(listener: () => void): () => void {
  const ends = [subscribeSocial(listener), subscribeEventQueue(listener)];
  return () => {
    for (const end of ends) end();
  };
}

/**
 * The negative margin of `actions` cancels the side padding of the box, so the buttons reach its
 * edges.
 */
const makeStyles = ({ amber, amberBg, rS, space }: ThemeTokens) =>
  StyleSheet.create({
    box: {
      marginTop: space.sm,
      padding: space.md,
      paddingBottom: 0,
      backgroundColor: amberBg,
      borderRadius: rS,
    },
    reason: { ...TYPE.secondary, color: amber },
    // Gold has too little contrast on the amber background.
    action: { color: amber },
    actions: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: -space.md },
  });
