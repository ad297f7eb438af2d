import { useSyncExternalStore } from 'react';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { TYPE } from '../../../ui/typography.ts';
import {
  filesOnTheWay,
  p2pQueue,
  queuedMembersForFile,
  type TransferState,
  transferStateOf,
} from '../../media/p2p-queue.ts';
import { flushQueueFor } from '../../media/run-transfers.ts';

type Props = {
  /** The file's name. */
  readonly f: string;
  readonly isInGroup: boolean;
};

/** How far a file has come on its way to the other phone. A press tries again at once. */
export function DeliveryLine({ f, isInGroup }: Props) {
  const state = useSyncExternalStore(subscribe, () =>
    isInGroup && queuedMembersForFile(f) > 0 ? 'sending' : transferStateOf(f),
  );
  const flush = () => {
    for (const entry of p2pQueue.get()) if (entry.f === f) flushQueueFor(entry.peer);
  };
  return <TextButton title={t(TEXTS[state])} onPress={flush} style={TYPE.caption} />;
}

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
