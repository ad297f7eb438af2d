/*
 * Mounts the same header, list and composer as a real conversation, with invented messages and
 * callbacks that do nothing. When `Rehearsal` reports its end, the component renders null from
 * then on.
 */
import { useState } from 'react';
import { Rehearsal } from '../../../platform/Rehearsal.tsx';
import { buildReplyEnvelope, buildTransferEnvelope } from '../../build-envelope.ts';
import type { ChatMessage } from '../../chat-state.ts';
import { Composer } from './Composer.tsx';
import { MessageList } from './MessageList.tsx';
import { ThreadHeader } from './ThreadHeader.tsx';

/**
 * Lives in the module, so it outlasts the component: a later mount starts with `isOver` true and
 * draws nothing.
 */
let isDone = false;

/**
 * Draws a conversation out of sight once after each start of the app, so that the first real one opens
 * quickly.
 */
export function ThreadRehearsal() {
  const [isOver, setIsOver] = useState(isDone);
  if (isOver) return null;
  return (
    <Rehearsal
      onEnd={() => {
        // The flag serves later mounts, but changing it redraws nothing; the state below removes
        // the current rehearsal.
        isDone = true;
        setIsOver(true);
      }}
    >
      <ThreadHeader
        pub={SPEAKERS.peer}
        title=""
        hint=""
        actionLabel=""
        onPress={ignore}
        onBack={ignore}
      />
      <MessageList
        messages={MESSAGES}
        speakers={SPEAKERS}
        isGroup={false}
        waiting={NOTHING}
        onLongPress={ignore}
        onOpenPacket={ignore}
      />
      <Composer
        conversation=""
        speakers={SPEAKERS}
        onGive={ignore}
        onSend={rest}
        onPhoto={rest}
        onVoice={rest}
      />
    </Rehearsal>
  );
}

const ignore = () => {};
/**
 * Stands in for the callbacks that return a promise, as those of the real screen do.
 */
const rest = async () => {};
const NOTHING: ReadonlyMap<string, unknown> = new Map();
const SPEAKERS = { shortPub: (key: string) => key, ownKey: null, peer: '0'.repeat(64) };

/**
 * Three texts, each sent and received, make six messages. The index and the flag form distinct
 * ids, from `0true` to `2false`, and the times run from 1 to 3.
 */
const TEXTS = [
  'Hello',
  buildReplyEnvelope('Hello', { s: SPEAKERS.peer, x: 'Hello', a: 0 }),
  buildTransferEnvelope({ url: '', code: '', assetKey: '', memo: '' }),
];
/** One message of each common kind, both sent and received. */
const MESSAGES = TEXTS.flatMap((text, kind) =>
  [true, false].map(
    (mine): ChatMessage => ({ wrapId: `${kind}${mine}`, mine, text, at: kind + 1 }),
  ),
);
