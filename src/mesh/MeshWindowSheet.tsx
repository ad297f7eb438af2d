/*
 * Draws the sheet for the step that `useMeshWindow` reports: first the question with its notes,
 * then the running exchange with its clock, at last the closing screen. Answering the question
 * calls `open` and the close button calls `close`, which both act on the window, while `onClose`
 * leaves the sheet itself. The payment figures don't come with the step. `Carried` and
 * `HandedOver` read them from the outbox, the relay queue and the handed-over set, and follow
 * changes in these stores on their own.
 */
import { useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import { en } from '../core/text.ts';
import { t } from '../i18n/translate.ts';
import { getOutbox, subscribeOutbox } from '../outbox/engine/outbox.ts';
import { NearbyQuestion, NearbySheet } from '../outbox/nearby/NearbySheet.tsx';
import { getRelayQueue, subscribeRelay } from '../outbox/relay/relay-queue.ts';
import { BorderedButton } from '../ui/components/BorderedButton.tsx';
import { GoldButton } from '../ui/components/GoldButton.tsx';
import { Spinner } from '../ui/components/Spinner.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { listOwn } from './exchange.ts';
import { handedOver } from './handed-over.ts';
import { useMeshWindow } from './use-mesh-window.ts';
import { clockText } from './window-time.ts';

type Props = { readonly onClose: () => void };

/**
 * Kept as source texts and translated with `t` at each rendering, so that loading the module
 * doesn't fix the language.
 */
const NOTES = [
  en('Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.'),
  en(
    'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.',
  ),
  en(
    'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.',
  ),
];
const CLOSED = en('Mesh mode closed. Carried payments send when this phone is online.');

/**
 * Exchanges payments and messages with phones nearby for ten minutes. Closing the sheet ends the exchange.
 */
export function MeshWindowSheet({ onClose }: Props) {
  const { step, leftMs, open, close } = useMeshWindow();
  if (step.kind === 'consent') {
    return (
      <NearbySheet title={t('Open mesh mode')} onClose={onClose}>
        <NearbyQuestion
          note={NOTES.map((note) => t(note)).join('\n\n')}
          answer={t('Open for 10 minutes')}
          onAnswer={open}
          onRefuse={onClose}
        />
      </NearbySheet>
    );
  }
  // A failure takes the place of the usual closing text as the title, so the user reads the reason
  // first.
  if (step.kind === 'closed') {
    return (
      <NearbySheet title={t(step.failure ?? CLOSED)} onClose={onClose}>
        <HandedOver />
        <GoldButton title={t('Done')} onPress={onClose} />
      </NearbySheet>
    );
  }
  // Every step other than 'consent' and 'closed' ends up here, and must bring a `status` text.
  return (
    <NearbySheet title={t('Mesh mode open')} clock={clockText(leftMs)} onClose={onClose}>
      <Spinner size="large" />
      <Carried status={step.status} />
      <HandedOver />
      <BorderedButton title={t('Close mesh mode')} onPress={close} />
    </NearbySheet>
  );
}

function Carried({ status }: { readonly status: string }) {
  const styles = useStyles(makeStyles);
  const { length: carriedCount } = useSyncExternalStore(subscribeRelay, getRelayQueue);
  // The whole relay queue counts, whatever the status of its entries: 2 own and 3 relayed payments
  // show 5.
  const count = useOwn().length + carriedCount;
  return (
    <>
      <Text aria-live="polite" style={styles.status}>
        {t(status)}
      </Text>
      <Text style={styles.count}>{t('Payments you carry: {count}', { count })}</Text>
    </>
  );
}

/** Lists the user's own payments that another phone has received but that are still unsent here. */
function HandedOver() {
  const styles = useStyles(makeStyles);
  const received = useSyncExternalStore(handedOver.subscribe, handedOver.get);
  // `listOwn` drops a payment once it is no longer queued, so its line disappears then, even
  // though `handedOver` may still contain it.
  const payments = useOwn().filter(({ raw }) => received.has(raw));
  return payments.map(({ txid, meta }) => (
    <Text key={txid} style={styles.count}>
      {t('Handed to another phone: {amount}', { amount: meta?.amt ?? '' })}
    </Text>
  ));
}

function useOwn() {
  // Called only to render again when the outbox changes. `listOwn` can't serve as the snapshot
  // itself: it builds a new array each time, which React would take for a change without end.
  useSyncExternalStore(subscribeOutbox, getOutbox);
  return listOwn();
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    status: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
    count: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
