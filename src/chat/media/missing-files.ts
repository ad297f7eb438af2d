import { type DaduFiles, filesNative } from '../../platform/media/files.ts';
import type { ChatMessage } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { isAcquainted } from '../filing.ts';
import { mediaOf } from './media.ts';

// A file is sent to only one of the recipient's phones. His other phones know it only from the message.

/** The missing files from this person. Photos with a preview aren't included. */
export async function listMissing(
  peer: string,
  files: Pick<DaduFiles, 'list'> | null = filesNative,
): Promise<readonly string[]> {
  const needed = listNeeded().filter(({ sender }) => sender === peer);
  if (!files || needed.length === 0) return [];
  const held = await files.list();
  return needed.flatMap(({ name }) => (held.has(name) ? [] : [name]));
}

/**
 * The sender of a missing file. Null if he is a stranger: a request would tell him that the user is online.
 */
export function findSender(name: string): string | null {
  const { sender } = listNeeded().find((file) => file.name === name) ?? {};
  return sender && isAcquainted(getChatState(), sender) ? sender : null;
}

/** Whether the user sent this file to this peer. Only then may the peer request it. */
export function wasSentTo(peer: string, name: string): boolean {
  const { convs, groups } = getChatState();
  return Object.entries(convs).some(
    ([key, list]) =>
      (key === peer || groups[key]?.members.includes(peer)) &&
      list.some((message) => message.mine && fileOf(message)?.name === name),
  );
}

const listNeeded = () =>
  Object.entries(getChatState().convs).flatMap(([key, list]) =>
    list.flatMap((message) => {
      const file = message.mine ? null : fileOf(message);
      return file?.isNeeded ? [{ name: file.name, sender: message.sender ?? key }] : [];
    }),
  );

function fileOf(
  message: ChatMessage,
): { readonly name: string; readonly isNeeded: boolean } | null {
  const media = mediaOf(message);
  if (media?.source.in !== 'phone') return null;
  return { name: media.source.name, isNeeded: media.kind === 'voice' || !media.small };
}
