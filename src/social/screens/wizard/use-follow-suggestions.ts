/*
 * Builds a list of people to follow from three sources: a configured account, the handle directory
 * and a JSON file on the first relay's host. The directory is read live, while the file is fetched
 * once per mount and joins the list when it arrives. The merged list has one entry per key and
 * leaves out the user himself.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { fetchJson } from '../../../core/http.ts';
import { isHexId } from '../../../core/nostr/events.ts';
import { type Nip05Entry, nip05Directory, subscribeNip05 } from '../../../core/nostr/nip05.ts';
import { isRecord } from '../../../core/parse.ts';
import { settings } from '../../../settings.ts';
import { useSocial } from '../../social-store.ts';
import { authorLabel } from '../people/author-label.ts';

export type FollowSuggestion = { readonly handle: string; readonly pub: string };

const MOST_HANDLES = 8;
const MOST_SEEDS = 24;

/**
 * People to follow: the makers of the app, some people from the chat service's directory, and those that
 * the relay of the public feed recommends.
 */
export function useFollowSuggestions(): readonly FollowSuggestion[] {
  const directory = useSyncExternalStore(subscribeNip05, nip05Directory);
  const owner = useSocial((state) => state.owner);
  const [seeds, setSeeds] = useState<readonly string[]>([]);
  // The flag keeps an answer that arrives after unmounting from setting state.
  useEffect(() => {
    let isGone = false;
    void fetchSeeds().then((keys) => isGone || setSeeds(keys));
    return () => {
      isGone = true;
    };
  }, []);
  return listSuggestions(directory, seeds).filter(({ pub }) => pub !== owner);
}

function listSuggestions(
  directory: readonly Nip05Entry[],
  seeds: readonly string[],
): FollowSuggestion[] {
  const official = { handle: 'dadu', pub: settings.officialAccount };
  const all = [
    ...(official.pub ? [official] : []),
    ...directory.slice(0, MOST_HANDLES).map(({ handle, pubkey: pub }) => ({ handle, pub })),
    ...seeds.map((pub) => ({ handle: authorLabel(pub), pub })),
  ];
  // The first entry of a key wins, so a directory handle is preferred to the label made for a
  // recommended key. At most 1 + 8 + 24 = 33 entries remain.
  return all.filter(({ pub }, at) => all.findIndex((other) => other.pub === pub) === at);
}

/** The relay's recommended people; an empty list if it has none. */
async function fetchSeeds(): Promise<readonly string[]> {
  const host = settings.socialRelays[0]?.replace(/^wss:/, 'https:') ?? '';
  const request = { hosts: [host], path: '/seed-follows.json', timeoutMs: 8000 };
  // A failed request becomes null and ends as an empty list, so the caller needs no error
  // handling.
  const answer = await fetchJson(request).catch(() => null);
  const keys = isRecord(answer) && Array.isArray(answer.pubkeys) ? answer.pubkeys : [];
  return keys.filter(isHexId).slice(0, MOST_SEEDS);
}
