import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { hasWritten } from '../../conversations.ts';
import {
  filesOnTheWay,
  p2pQueue,
  peersWaitingFor,
  type TransferState,
  transferStateOf,
} from '../../media/p2p-queue.ts';
import { flushQueueFor } from '../../media/run-transfers.ts';

type Props = {
  /** The name of the file. */
  readonly f: string;
  /** True for a photo whose message already holds a small preview. */
  readonly isPhoto: boolean;
};

/** The state of a peer-to-peer file transfer. While the file waits, a press tries to send it at once. */
export function DeliveryLine({ f, isPhoto }: Props) {
  const styles = useStyles(makeStyles);
  const state = useSyncExternalStore(subscribe, () => transferStateOf(f));
  const waiting = peersWaitingFor(f);
  const text = t(state === 'queued' && isPhoto ? reasonOf(waiting) : TEXTS[state]);
  if (waiting.length === 0) return <Text style={styles.text}>{text}</Text>;
  return (
    <View style={styles.button}>
      <TextButton
        title={text}
        onPress={() => waiting.forEach(flushQueueFor)}
        style={styles.title}
      />
    </View>
  );
}

/** Tells the user what the full photo waits for. */
const reasonOf = (waiting: readonly string[]): string =>
  waiting.some((peer) => hasWritten(peer))
    ? en('Full photo follows when they are online')
    : en('Full photo follows once they answer');

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    text: { ...TYPE.caption, color: muted, margin: space.xs },
    title: { ...TYPE.caption, paddingVertical: space.xs },
    // The button is as high as the text that replaces it. Otherwise the conversation would jump when a file
    // arrives.
    button: { marginVertical: (TYPE.caption.lineHeight + 2 * space.xs - 44) / 2 },
  });

const TEXTS: Readonly<Record<TransferState, string>> = en({
  queued: 'Queued - delivers when they are online',
  sending: 'Sending…',
  done: 'Sent peer-to-peer',
  gone: 'Not on this device',
});

function subscribe(listener: () => void): () => void {
  const ends = [p2pQueue.subscribe(listener), filesOnTheWay.subscribe(listener)];
  return () => {
    for (const end of ends) end();
  };
}
