import type { DaduFiles } from '../../platform/media/files.ts';
import type { ChatMessage, ConversationKey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { contactFor } from '../contacts.ts';
import { namesIn } from './named-files.ts';

/** Files of people whom the user doesn't know yet, up to 10 MB each: the next ones wait on their phones. */
const MOST_OF_ONE = 5;
const MOST_IN_ALL = 20;

/** Neither has the user written to him, pinned or saved him, nor do they share a group that he trusts. */
export function isStranger(peer: string): boolean {
  if (knows(peer)) return false;
  const { groups, convs } = getChatState();
  return !Object.entries(groups).some(
    ([key, { members }]) => members.includes(peer) && isTrusted(key, convs[key] ?? []),
  );
}

/** Tells whether a peer may leave a file on this phone. */
export function createStrangersRoom(files: Pick<DaduFiles, 'list'>) {
  const offered = new Map<string, Set<string>>();
  return async (peer: string, f: string): Promise<boolean> => {
    if (!isStranger(peer)) return true;
    const names = offered.get(peer) ?? new Set();
    if (!names.has(f) && names.size >= MOST_OF_ONE) return false;
    offered.set(peer, names.add(f));
    const trusted = Object.entries(getChatState().convs).filter(([key, list]) =>
      isTrusted(key, list),
    );
    const needed = namesIn(trusted.flatMap(([, list]) => list));
    const others = [...(await files.list()).keys()].filter((name) => name !== f);
    return others.filter((name) => !needed.has(name)).length < MOST_IN_ALL;
  };
}

/** The user wrote in this conversation, or somebody whom he knows: the sender of a message is proven. */
const isTrusted = (key: ConversationKey, list: readonly ChatMessage[]): boolean =>
  knows(key) || list.some(({ sender }) => sender !== undefined && knows(sender));

function knows(key: ConversationKey): boolean {
  const { convs, pinned } = getChatState();
  const hasWritten = convs[key]?.some(({ mine }) => mine) ?? false;
  return hasWritten || pinned.includes(key) || contactFor(key) !== null;
}
