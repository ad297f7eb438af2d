import { nowSec } from '../core/now-sec.ts';
import { createStore } from '../core/store.ts';

/** The state of fetching from relays. No screen shows it. */
type Inbox = {
  /** By relay: the time in seconds up to which everything on it was fetched and handled. */
  readonly cursors: Readonly<Record<string, number>>;
  /**
   * The ids of handled gift wraps and of the messages in them, joined into numbered pages. A new id changes
   * only the last page.
   */
  readonly pages: ReadonlyMap<number, string>;
  /**
   * By day and relay: seconds for which all wraps of the relay were handled. These seconds aren't requested
   * again.
   */
  readonly seconds: ReadonlyMap<string, readonly number[]>;
};

/** Only the beginning of each id is stored. Nobody can make another wrap with the same beginning. */
const ID_LENGTH = 16;
const IDS_ON_PAGE = 250;
const MAX_PAGES = 120;
const DAY_SEC = 86_400;
/**
 * Known seconds are kept for this many days before the relay's cursor. Only the first search goes further
 * back.
 */
const REACH_DAYS = 20;
const MOST_DAYS = 120;
const EMPTY: Inbox = { cursors: {}, pages: new Map(), seconds: new Map() };

const inbox = createStore(EMPTY);
const handled = new Set<string>();

export const getInbox = inbox.get;
export const subscribeInbox = inbox.subscribe;

export function loadInbox(saved: Inbox): void {
  handled.clear();
  for (const page of saved.pages.values()) for (const id of idsOn(page)) handled.add(id);
  inbox.set(saved);
}

export const clearInbox = (): void => loadInbox(EMPTY);

/**
 * Whether a wrap was handled before: relays send the same wraps at every start, and these needn't be opened
 * again.
 */
export const isWrapHandled = (wrapId: string): boolean => handled.has(wrapId.slice(0, ID_LENGTH));

/** Stores the ids of handled wraps. The oldest ids are dropped. */
export function noteHandled(wrapIds: readonly string[]): void {
  const pages = new Map(getInbox().pages);
  let number = Math.max(0, ...pages.keys());
  for (const wrapId of wrapIds) {
    const id = wrapId.slice(0, ID_LENGTH);
    if (handled.has(id)) continue;
    handled.add(id);
    if ((pages.get(number)?.length ?? 0) >= IDS_ON_PAGE * ID_LENGTH) number += 1;
    pages.set(number, (pages.get(number) ?? '') + id);
  }
  for (const [old, page] of pages) {
    if (old > number - MAX_PAGES) continue;
    pages.delete(old);
    for (const id of idsOn(page)) handled.delete(id);
  }
  inbox.set({ ...getInbox(), pages });
}

/** The relay's cursor in seconds; 0 if the relay was never read completely. */
export const getRelayCursor = (url: string): number => getInbox().cursors[url] ?? 0;

/**
 * The time in seconds up to which everything from this source was handled. A wrap that another phone brings
 * may come from any relay, so the newest cursor counts. It also counts for a relay that was never read
 * completely.
 */
export const getReadUntil = (source = ''): number =>
  getRelayCursor(source) || Math.max(0, ...Object.values(getInbox().cursors));

/** Records that every wrap up to this time was handled. A cursor never passes the present. */
export function advanceRelayCursor(url: string, atSec: number): void {
  const now = nowSec();
  const cursor = Math.min(atSec, now);
  const old = getRelayCursor(url);
  // A stored cursor in the future comes from a clock that was ahead, and is replaced.
  if (cursor <= old && old <= now) return;
  inbox.set({ ...getInbox(), cursors: { ...getInbox().cursors, [url]: cursor } });
}

/** The seconds for which all wraps of this relay were handled. */
export const getKnownSeconds = (url: string): readonly number[] =>
  [...getInbox().seconds].flatMap(([name, seconds]) => (isOf(url, name) ? seconds : []));

export const isSecondKnown = (url: string, second: number): boolean =>
  getInbox().seconds.get(nameDay(url, second))?.includes(second) ?? false;

export function markSecond(url: string, second: number, isKnown: boolean): void {
  if (isSecondKnown(url, second) === isKnown) return;
  const name = nameDay(url, second);
  const before = getInbox().seconds.get(name) ?? [];
  const next = isKnown ? [...before, second] : before.filter((other) => other !== second);
  const seconds = new Map(getInbox().seconds).set(name, next);
  const isNewDay = before.length === 0;
  inbox.set({ ...getInbox(), seconds: isNewDay ? withoutOldDays(seconds, url) : seconds });
}

/** Keeps a limited number of days, those nearest to today, because strangers can send wraps with any date. */
function withoutOldDays(seconds: Inbox['seconds'], url: string): Inbox['seconds'] {
  const [today, oldest] = [dayOf(nowSec()), dayOf(getRelayCursor(url)) - REACH_DAYS];
  const distanceOf = (name: string) => Math.abs(Number.parseInt(name, 10) - today);
  const names = [...seconds.keys()].filter((name) => isOf(url, name));
  const kept = names
    .filter((name) => Number.parseInt(name, 10) >= oldest)
    .sort((a, b) => distanceOf(a) - distanceOf(b))
    .slice(0, MOST_DAYS);
  return new Map([...seconds].filter(([name]) => !isOf(url, name) || kept.includes(name)));
}

const dayOf = (second: number): number => Math.floor(second / DAY_SEC);
const nameDay = (url: string, second: number): string => `${dayOf(second)} ${url}`;
const isOf = (url: string, name: string): boolean => name.endsWith(` ${url}`);

const idsOn = (page: string): string[] => page.match(new RegExp(`.{${ID_LENGTH}}`, 'g')) ?? [];
