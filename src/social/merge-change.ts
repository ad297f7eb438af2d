import { getEventQueue } from '../core/nostr/event-queue.ts';
import type { NostrEvent } from '../core/nostr/events.ts';
import type { Tag } from '../core/nostr/public-event.ts';
import { fieldsOf, parseJson } from '../core/parse.ts';
import { FOLLOWS_KIND, PROFILE_KIND } from './parse-social.ts';
import { getSocialState } from './social-store.ts';

type Version = Pick<NostrEvent, 'tags' | 'content'>;

/** Events of these kinds hold the user's whole follow list or profile, so each replaces the one before. */
export const isWhole = ({ kind }: Pick<NostrEvent, 'kind'>): boolean =>
  kind === FOLLOWS_KIND || kind === PROFILE_KIND;

/**
 * Applies the user's queued change to the follow list or profile that another phone of his has published
 * meanwhile (three-way merge). Null if nothing is queued, or if the published version isn't newer than the
 * one that the user has changed.
 */
export function mergeChange(published: NostrEvent): Version | null {
  const { owner, heldVersions } = getSocialState();
  const { id, kind, pubkey, created_at, tags, content } = published;
  if (pubkey !== owner || !isWhole(published)) return null;
  const base = heldVersions.get(String(kind));
  const queued = [...getEventQueue().values()].findLast(
    ({ event }) => event.kind === kind && event.pubkey === owner,
  );
  // The relay may have an earlier change of this phone, whose OK was lost.
  if (!base || !queued || base.own?.includes(id) || created_at <= base.created_at) return null;
  return kind === FOLLOWS_KIND
    ? { content, tags: mergeFollows(base.tags, queued.event.tags, tags) }
    : { tags, content: mergeProfile(base.content, queued.event.content, content) };
}

function mergeFollows(
  base: readonly Tag[],
  changed: readonly Tag[],
  published: readonly Tag[],
): readonly Tag[] {
  const [before, after, there] = [base, changed, published].map(keysOf) as [Keys, Keys, Keys];
  const isRemoved = (key = '') => before.has(key) && !after.has(key);
  const isAdded = (key = '') => !before.has(key) && after.has(key) && !there.has(key);
  return [
    ...changed.filter(([name, key]) => name === 'p' && isAdded(key)),
    ...published.filter(([name, key]) => name !== 'p' || !isRemoved(key)),
  ];
}

type Keys = ReadonlySet<string>;

const keysOf = (tags: readonly Tag[]): Keys =>
  new Set(tags.flatMap(([name, key]) => (name === 'p' && key ? key : [])));

function mergeProfile(base: string, changed: string, published: string): string {
  const [before, after, there] = [base, changed, published].map((text) =>
    fieldsOf(parseJson(text)),
  ) as [Fields, Fields, Fields];
  const isChanged = (name: string) => JSON.stringify(before[name]) !== JSON.stringify(after[name]);
  const names = Object.keys({ ...before, ...after }).filter(isChanged);
  // A removed field becomes undefined, and JSON leaves it out.
  const changes = Object.fromEntries(names.map((name) => [name, after[name]]));
  return JSON.stringify({ ...there, ...changes });
}

type Fields = Readonly<Record<string, unknown>>;
