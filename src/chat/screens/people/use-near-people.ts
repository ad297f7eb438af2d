import { useMemo } from 'react';
import { useNearRows } from '../../../ui/use-near-rows.ts';
import { type ScrollEvent, useScrollPlace } from '../../../ui/use-scroll-place.ts';
import { useChat } from '../../chat-store.ts';
import { sortedContacts, useContacts } from '../../contacts.ts';
import { unsavedPeers } from '../../conversations.ts';
import { newestGroups, toLetterRuns } from './people-lists.ts';

/** The rows that are drawn at first, which fill a screen. More follow as the user scrolls. */
const FIRST_ROWS = 12;
const LOWEST_ROW_PX = 50;

/** The lists of contacts, groups and other people, cut off a little below the visible part. */
export function useNearPeople() {
  const contacts = useContacts();
  const chat = useChat();
  const place = useScrollPlace(useNearPeople);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `sortedContacts` reads the contacts from the store
  const people = useMemo(sortedContacts, [contacts]);
  const groups = newestGroups(chat);
  const peers = unsavedPeers(chat);
  const near = useNearRows(people.length + groups.length + peers.length, {
    first: FIRST_ROWS + Math.ceil(place.startY / LOWEST_ROW_PX),
    step: 10,
  });

  let room = near.count;
  function take<Row>(rows: readonly Row[]): readonly Row[] {
    const taken = rows.slice(0, room);
    room -= taken.length;
    return taken;
  }
  return {
    runs: toLetterRuns(take(people)),
    groups: take(groups),
    peers: take(peers),
    scrolling: {
      ...near.scrolling,
      ...place.scrolling,
      onScroll(event: ScrollEvent) {
        near.scrolling.onScroll(event);
        place.scrolling.onScroll(event);
      },
    },
  };
}
