import { useSyncExternalStore } from 'react';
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
import { getOutbox, subscribeOutbox } from './outbox.ts';

/** Everything that waits on this phone to reach a chain. */
export function QueuedSendsScreen() {
  const styles = useStyles(makeStyles);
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
        <EmptyState
          icon={<Hourglass size={26} />}
          title={t('Nothing queued')}
          hint={t('Sends you make while offline will wait here.')}
        />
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

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { paddingHorizontal: space.gutter, paddingBottom: space.xxl },
    note: { ...TYPE.secondary, color: muted, marginBottom: space.lg },
  });
