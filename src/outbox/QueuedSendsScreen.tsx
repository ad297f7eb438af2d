/*
 * Lists the stored outbox entries and follows the outbox store, so that a change there draws the
 * list again. While the list is empty, a second component tells an outbox with nothing in it from
 * one that hasn't been read yet.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../i18n/translate.ts';
import { EmptyState } from '../ui/components/EmptyState.tsx';
import { GroupedList } from '../ui/components/GroupedList.tsx';
import { SectionLabel } from '../ui/components/SectionLabel.tsx';
import { Hourglass } from '../ui/icons/icons.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { OutboxRow } from './OutboxRow.tsx';
import { getOutbox, isOutboxRead, subscribeOutbox, whenOutboxRead } from './outbox.ts';

/** Everything that waits on this phone to reach a chain. */
export function QueuedSendsScreen() {
  const styles = useStyles(makeStyles);
  // React compares the results of `getOutbox` by identity, so it must return the same array until
  // something changes. A new array at each call would render without end.
  const entries = useSyncExternalStore(subscribeOutbox, getOutbox);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <SectionLabel>{t('Queued sends')}</SectionLabel>
      <Text style={styles.note}>
        {t(
          'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.',
        )}
      </Text>
      {entries.length === 0 ? (
        <NothingQueued />
      ) : (
        <GroupedList>
          {entries.map((entry) => (
            <OutboxRow key={entry.id} entry={entry} />
          ))}
        </GroupedList>
      )}
    </ScrollView>
  );
}

/** Until the phone has read what it stores, nobody knows. */
function NothingQueued() {
  // Takes the state at mount, so that an outbox that was read earlier doesn't first show "Not read
  // yet".
  const [isRead, setIsRead] = useState(isOutboxRead);
  // Needed when the read finds no entries: the list then stays empty, and only this state changes
  // the text. `void` keeps the promise from being returned to React, which expects a cleanup
  // function or nothing.
  useEffect(() => void whenOutboxRead().then(() => setIsRead(true)), []);
  return isRead ? (
    <EmptyState
      icon={<Hourglass size={26} />}
      title={t('Nothing queued')}
      hint={t('Sends you make while offline will wait here.')}
    />
  ) : (
    <EmptyState
      icon={<Hourglass size={26} />}
      title={t('Not read yet')}
      hint={t('This phone is still reading the payments that it has stored.')}
    />
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { paddingHorizontal: space.gutter, paddingBottom: space.xxl },
    note: { ...TYPE.secondary, color: muted, marginBottom: space.lg },
  });
