/*
 * Keeps an invisible live region that has text only while the last message is someone else's and
 * wasn't already the last one at mount.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChatMessage } from '../../chat-state.ts';
import { describeMessage, type Speakers } from './bubble-texts.ts';

type Props = { readonly messages: readonly ChatMessage[]; readonly speakers: Speakers };

/** Lets screen readers read out new messages while the conversation is open. */
export function NewestMessage({ messages, speakers }: Props) {
  const newest = messages.at(-1);
  // State keeps the id of the first render, so opening a conversation doesn't read out its last
  // message. If the list was empty then, the id is undefined and the first message received counts
  // as new.
  const [firstId] = useState(newest?.wrapId);
  const isNew = newest && !newest.mine && newest.wrapId !== firstId;
  const { speaker, text } = isNew ? describeMessage(newest, speakers) : { speaker: '', text: '' };
  return (
    <View aria-live="polite" style={styles.hidden}>
      {isNew && <Text key={newest.wrapId}>{speaker ? `${speaker}: ${text}` : text}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
});
