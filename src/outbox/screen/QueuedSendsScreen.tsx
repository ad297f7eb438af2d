/*
 * Lists the payments of the outbox in two groups, those already given to the network and those
 * still queued, followed by stopped hand-offs and the relay section. Entries and tombstones come
 * from the outbox store, and a change there renders the screen again. For each entry, `reasonOf`
 * finds the reason for the wait, `findHoldUp` uses it to look for an earlier payment, and the row
 * gets both. A row that names an earlier payment can call back to scroll to it.
 */
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { EmptyState } from '../../ui/components/EmptyState.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { Hourglass } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { OutboxEntry, OutboxTombstone } from '../engine/entry.ts';
import { findHoldUp, isAfterStopped } from '../engine/find-hold-up.ts';
import {
  getOutbox,
  getTombstones,
  isOutboxRead,
  subscribeOutbox,
  whenOutboxRead,
} from '../engine/outbox.ts';
import { delayOf } from '../engine/payment.ts';
import { openSignatures } from '../engine/signatures.ts';
import { ABOVE_GAP, AFTER_STOPPED, DELAY_TEXTS } from '../engine/trouble-texts.ts';
import { OutboxRow, type RaiseFee } from './OutboxRow.tsx';
import { type MeshDoors, RelaySection } from './RelaySection.tsx';

type Props = MeshDoors & { readonly RaiseFee?: RaiseFee };

/** All payments that wait on this phone, including those of other people. */
export function QueuedSendsScreen({ RaiseFee, ...doors }: Props) {
  const styles = useStyles(makeStyles);
  // `useSyncExternalStore` compares snapshots by identity, so both getters must return the same
  // array until the store changes; a fresh array at each call would render without end.
  const entries = useSyncExternalStore(subscribeOutbox, getOutbox);
  const tombstones = useSyncExternalStore(subscribeOutbox, getTombstones);
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  // Mounted rows by payment id. React passes null when a row goes away, so an id can remain here
  // without a view, and readers have to allow for that.
  const rows = useRef(new Map<string, View | null>());
  // Kept stable, since a new function at each render would defeat the `memo` of `OutboxRow`. The
  // empty dependency list is enough because it reads only refs.
  const show = useCallback(({ id }: OutboxEntry) => {
    if (!content.current) return;
    const scrollTo = (_: number, y: number) => scroller.current?.scrollTo({ y });
    // Measured against a view inside the scrolled content, not the window, because `scrollTo`
    // expects an offset within the content. If the row is gone, nothing happens.
    rows.current.get(id)?.measureLayout(content.current, scrollTo);
  }, []);
  const list = (shown: readonly OutboxEntry[]) => (
    <GroupedList>
      {shown.map((entry) => {
        const reason = reasonOf(entry);
        return (
          <View key={entry.id} ref={(row) => void rows.current.set(entry.id, row)}>
            <OutboxRow
              entry={entry}
              reason={reason}
              holdUp={findHoldUp(entry, reason, entry)}
              onShow={show}
              RaiseFee={RaiseFee}
            />
          </View>
        );
      })}
    </GroupedList>
  );
  // `wasSent` splits the entries, so a payment is in exactly one group. A parked intent with an
  // open signature counts as sent; a parked hand-off stays with the queued ones.
  const sent = entries.filter(wasSent);
  const queued = entries.filter((entry) => !wasSent(entry));
  // The queue section is also shown if both groups are empty, as it holds the empty state. It is
  // left out only when there are sent payments and no queued ones.
  return (
    <ScrollView ref={scroller} contentContainerStyle={styles.content}>
      <View ref={content} />
      {sent.length > 0 && (
        <>
          <SectionLabel>{t('Not confirmed yet')}</SectionLabel>
          {list(sent)}
        </>
      )}
      {(queued.length > 0 || sent.length === 0) && (
        <>
          <SectionLabel>{t('Queued sends')}</SectionLabel>
          <Text style={styles.note}>
            {t(
              'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.',
            )}
          </Text>
          {queued.length > 0 ? list(queued) : <NothingQueued />}
        </>
      )}
      <HandedOff tombstones={tombstones} />
      <RelaySection {...doors} />
    </ScrollView>
  );
}

/** True if this phone has given the payment to the network, and it may still be mined. */
const wasSent = (entry: OutboxEntry): boolean =>
  !!delayOf(entry.status) || (entry.kind === 'intent' && openSignatures(entry).length > 0);

/** Why the payment isn't in a block yet; undefined if nothing is known to hold it up. */
function reasonOf(entry: OutboxEntry): string | undefined {
  const { kind, status, lastError } = entry;
  const delay = delayOf(status);
  // A delay in the network comes before `lastError`, which may be left from an earlier try.
  if (delay) return DELAY_TEXTS[delay];
  // A hand-off that waits for another one says so at once, also while the phone is offline.
  const mayWait = lastError === ABOVE_GAP || (kind === 'hard' && status !== 'parked');
  // For a parked payment only `ABOVE_GAP` can be replaced; any other error is kept. Example: after
  // nonce 9 was stopped, a queued hand-off with nonce 10 gets `AFTER_STOPPED`, even if it has no
  // error yet.
  return mayWait && isAfterStopped(entry) ? AFTER_STOPPED : lastError;
}

/** Signed payments that this phone no longer tries to send. Another phone may still deliver them. */
function HandedOff({ tombstones }: { readonly tombstones: readonly OutboxTombstone[] }) {
  const styles = useStyles(makeStyles);
  // A tombstone without `expiresAt` stays listed. Otherwise the time is in milliseconds, and the
  // entry drops out at the first render at or after it.
  const deliverable = tombstones.filter(
    ({ expiresAt }) => expiresAt === undefined || expiresAt > Date.now(),
  );
  if (deliverable.length === 0) return null;
  return (
    <>
      <SectionLabel>{t('Signed and handed off')}</SectionLabel>
      <Text style={styles.note}>
        {t('May still be delivered by a courier; stopping here cannot recall it.')}
      </Text>
      <GroupedList>
        {deliverable.map(({ txid, fam, sym }) => (
          <Text key={txid} selectable style={styles.handedOff}>
            {`${sym ?? fam} · ${shortAddr(txid, 8, 8)}`}
          </Text>
        ))}
      </GroupedList>
    </>
  );
}

/** The empty list. It says so only after the stored payments have been read. */
function NothingQueued() {
  // The function itself is passed, so React calls it once, on mount. If the payments have been
  // read by then, "Not read yet" never flashes up.
  const [isRead, setIsRead] = useState(isOutboxRead);
  // `void` drops the promise, since React would take a returned value for the effect's cleanup
  // function.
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

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { paddingHorizontal: space.gutter, paddingBottom: space.xxl },
    note: { ...TYPE.secondary, color: muted, marginBottom: space.lg },
    handedOff: { ...TYPE.monoBody, color: text, padding: space.lg },
  });
