/*
 * Fills the social store with a made-up feed, draws the chat screen and puts timing functions on
 * window. Every event comes from say, which takes its id, author and time from one shared counter.
 * The benchmark first calls open, which replaces the chat screen by the feed, and then react and
 * post, which each add one event and wait for the next frame.
 */
import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { ChatScreen } from '../../src/chat/screens/ChatScreen.tsx';
import type { NostrEvent } from '../../src/core/nostr/events.ts';
import { ingestSocialEvents } from '../../src/social/ingest.ts';
import { FeedScreen } from '../../src/social/screens/feed/FeedScreen.tsx';
import { emptySocialState } from '../../src/social/social-state.ts';
import { replaceSocial } from '../../src/social/social-store.ts';
import { ThemeProvider } from '../../src/ui/theme.tsx';

const NOTES = 300;
const REPOSTS = 100;
const WORDS =
  'Up at five, on the ridge at eight: worth every step of it, said the boat to the lake. ';
const PHOTO = '\nhttps://photos.net.localhost/ridge.png #hiking';

const hex = (number: number): string => number.toString(16).padStart(64, '0');
const nowSec = Math.floor(Date.now() / 1000);
let count = 0;

/**
 * The first call gives id 1, author 2 and a time 9,999 seconds ago. Each later event is one second
 * newer and comes from the next of 80 authors. With a target, the event refers to that id in an
 * "e" tag.
 */
function say(kind: number, content: string, target?: string): NostrEvent {
  count += 1;
  const tags = target ? [['e', target]] : [];
  const created_at = nowSec - 10_000 + count;
  return {
    id: hex(count),
    pubkey: hex((count % 80) + 1),
    created_at,
    kind,
    tags,
    content,
    sig: '',
  };
}

/** A full feed: every fifth note has a photo, and every second one has reactions. */
replaceSocial(emptySocialState(hex(1)));
/**
 * The text has 20 to 219 characters, so the rows differ in height: note 0 has 20 and note 1 has
 * 57, before any photo.
 */
const notes = Array.from({ length: NOTES }, (_, at) =>
  say(1, WORDS.repeat(3).slice(0, 20 + ((at * 37) % 200)) + (at % 5 === 0 ? PHOTO : '')),
);
/**
 * Eighty calls in a row meet each of the 80 authors exactly once, so every author gets a profile.
 */
const profiles = Array.from({ length: 80 }, (_, at) =>
  say(0, JSON.stringify({ name: `Person ${at}`, picture: 'https://photos.net.localhost/mia.png' })),
);
ingestSocialEvents([...notes, ...profiles], 'square');
// Comes after the notes, because these events refer to their ids. The first 100 notes are
// reposted, and each odd one gets three reactions from three different authors.
ingestSocialEvents(
  notes.flatMap(({ id }, at) => [
    ...(at < REPOSTS ? [say(6, '', id)] : []),
    ...(at % 2 ? [say(7, '👍', id), say(7, '❤️', id), say(7, '👍', id)] : []),
  ]),
  'square',
);

const root = createRoot(document.getElementById('root') as HTMLElement);
const draw = (screen: ReactNode) => root.render(<ThemeProvider>{screen}</ThemeProvider>);
// In the app, the feed is opened from the chat screen.
draw(<ChatScreen sessionToken="" onPush={() => {}} />);
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/**
 * The work runs synchronously. The time ends after the next frame, so drawing that React does
 * until then is included.
 */
async function time(work: () => void): Promise<number> {
  const start = performance.now();
  work();
  await nextFrame();
  return performance.now() - start;
}

export const feed = {
  /** Measures the time until the newest notes are on the screen, in ms. */
  async open(): Promise<number> {
    const start = performance.now();
    draw(<FeedScreen route={{}} onOpenChat={() => {}} />);
    // Looks once a frame for the first article, so the result is precise to about one frame.
    while (!document.querySelector('[role=article]')) await nextFrame();
    return performance.now() - start;
  },
  // Aims at the last of the prepared notes. The counter moves on, so repeated calls react as
  // different authors.
  react: () => time(() => void ingestSocialEvents([say(7, '👍', notes.at(-1)?.id)], 'square')),
  post: () => time(() => void ingestSocialEvents([say(1, WORDS)], 'square')),
};
Object.assign(window, { feed });
