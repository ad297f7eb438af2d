// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { getChatState } from '../chat/chat-store.ts';
import { shortPubOf } from '../chat/npub.ts';
import { mulberry32 } from '../core/mulberry32.ts';
import { type NostrEvent, parseEvent } from '../core/nostr/events.ts';
import { mutate } from '../core/test-mutations.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { Contained } from '../ui/components/Contained.tsx';
import { ThemeProvider } from '../ui/theme.tsx';
import { ingestNotices, ingestSocialEvents } from './ingest.ts';
import { hydrateSocial, socialToJson } from './saved-social.ts';
import { NoteCard } from './screens/card/NoteCard.tsx';
import { RepostLine } from './screens/card/RepostLine.tsx';
import { FeedScreen } from './screens/feed/FeedScreen.tsx';
import { NoticeLine } from './screens/notifications/NoticeLine.tsx';
import { noticeRows } from './screens/notifications/notice-rows.ts';
import { AuthorSheet } from './screens/people/AuthorSheet.tsx';
import { ThreadView } from './screens/thread/ThreadView.tsx';
import { emptySocialState, type SocialNote } from './social-state.ts';
import { getSocialState, replaceSocial } from './social-store.ts';
import { event, hexId, ME } from './test-events.ts';

const STRANGERS = 250;
/**
 * Events are drawn each time the count of strangers reaches a multiple of 20. Drawing several
 * strangers together also covers what depends on more than one author.
 */
const AT_ONCE = 20;

const nothing = () => {};
const SHEET = {
  ...{ onClose: nothing, onZap: nothing, onMessage: nothing },
  ...{ onViewNotes: nothing, onClaimName: nothing },
};
const nowSec = Math.floor(Date.now() / 1000);
const mine = event(1, { id: hexId('mine'), pubkey: ME, created_at: nowSec, content: 'Hello' });

/** One event of each kind that is drawn, all from one stranger. */
function eventsOf(name: string | number): NostrEvent[] {
  const pubkey = hexId(`stranger ${name}`);
  const say = (kind: number, content: string, tags: string[][] = []) =>
    event(kind, { pubkey, created_at: nowSec - 60, content, tags, sig: '0'.repeat(128) });
  const profile = {
    ...{ name: 'ann', display_name: 'Ann', about: 'Hi', picture: 'https://a.localhost/a.png' },
    ...{ nip05: 'ann@a.localhost', lud16: 'ann@a.localhost' },
  };
  const npub = 'npub1qqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqkv8cv5';
  // A hashtag, an npub in two notations, a name without an npub, an image address and a page
  // address, so that one note leads the text through many ways of drawing.
  const note = say(
    1,
    `#hi @${npub} nostr:${npub} @bob https://a.localhost/a.png https://b.example/`,
  );
  // Names the owner and his note, so that the reaction, the repost and the first zap can also lead
  // to notices.
  const toMine = [
    ['e', mine.id],
    ['p', ME],
  ];
  const invoice = 'lnbc210n1pjqqqqqpp5qqqqqq';
  // The reply and the second zap refer to the stranger's own note by its id. `mutateEvent` keeps
  // ids, so the reference still fits unless the tags themselves are changed.
  return [
    say(0, JSON.stringify(profile)),
    note,
    say(1, 'Indeed', [
      ['e', note.id, '', 'root'],
      ['p', ME],
    ]),
    say(7, '🙏', toMine),
    say(6, JSON.stringify(note), toMine),
    say(9735, '', [...toMine, ['bolt11', invoice]]),
    say(9735, '', [
      ['e', note.id],
      ['p', pubkey],
      ['bolt11', invoice],
    ]),
    say(3, '', [['p', ME]]),
  ];
}

/** Changes an event at random, except for its id, author and kind. Strangers can sign any content. */
function mutateEvent(random: () => number, { id, pubkey, kind, sig, ...said }: NostrEvent) {
  const fields = mutate(random, said);
  // Later spreads win: a field that the mutation removed comes back from `said`, and the four kept
  // fields can't be overwritten. `parseEvent` gets JSON text, as from a relay, and gives null for
  // an event it refuses.
  return parseEvent(JSON.stringify({ ...said, ...(fields as object), id, pubkey, kind, sig }));
}

/** Draws everything that the events lead to. Returns the errors that React error boundaries caught. */
function draw(events: readonly NostrEvent[], isRestarted = false): unknown[] {
  const caught: unknown[] = [];
  // One test calls this many times, so the former drawing and state must go first. Otherwise an
  // earlier batch could cause the error, and `findCulprits` would blame the wrong events.
  cleanup();
  replaceSocial(emptySocialState(ME));
  ingestSocialEvents([mine, ...events], 'square');
  ingestNotices(events);
  // Saves the state as JSON and loads it again, so that the screens also draw what a restart would
  // bring back.
  if (isRestarted) hydrateSocial(socialToJson());
  const { notes, repostFeed, profiles } = getSocialState();
  // Each row is a component, not a finished element, so its function runs inside its own
  // `Contained`. An error in `noticeRows` or while ingesting isn't collected: it leaves `draw` at
  // once and fails the test.
  const rows = [
    ...[...notes.values()].map((note) => () => <NoteCard note={note} onOpen={nothing} />),
    ...repostFeed.square.map((repost) => () => <RepostLine by={repost.by} onOpen={nothing} />),
    ...noticeRows(getSocialState(), getChatState(), { shortPub: shortPubOf }).map((row) => () => (
      <NoticeLine row={row} onPress={nothing} />
    )),
    ...[...profiles.keys()].map((pub) => () => <AuthorSheet pub={pub} {...SHEET} />),
  ];
  render(
    <ThemeProvider>
      {rows.map((Row, at) => {
        const key = `${at}`;
        // With a boundary for each row, an error takes away only that row, and the others are
        // still tried.
        return (
          <Contained key={key} name="row">
            <Row />
          </Contained>
        );
      })}
    </ThemeProvider>,
    { onCaughtError: (error) => void caught.push(error) },
  );
  return caught;
}

/**
 * The events that can't be drawn even alone. If there are none, the fault needs several events: returns
 * all.
 */
function findCulprits(events: readonly NostrEvent[]): readonly NostrEvent[] {
  // Draws without a restart, so a fault that appears only after one leads to the whole batch, too.
  const culprits = events.filter((one) => draw([one]).length > 0);
  return culprits.length > 0 ? culprits : events;
}

// Requests through this client fail as if offline, so the addresses in random profiles can't make
// the result depend on the network.
beforeEach(() => replaceHttpClient(() => Promise.reject(new TypeError('Failed to fetch'))));
afterEach(cleanup);

test('random events from strangers never break a screen', () => {
  // The fixed seed gives the same random numbers in each run, so a failure can be repeated. The
  // choice of a restart uses them too: another batch size changes the later events.
  const random = mulberry32(44);
  let batch: NostrEvent[] = [];
  let drawn = 0;
  for (let stranger = 1; stranger <= STRANGERS; stranger += 1) {
    // A refused event gives null, which becomes an empty list and so vanishes from the batch.
    batch.push(...eventsOf(stranger).flatMap((sent) => mutateEvent(random, sent) ?? []));
    if (stranger % AT_ONCE > 0) continue;
    const [error] = draw(batch, random() < 0.5);
    if (error)
      throw new Error(`can't draw ${JSON.stringify(findCulprits(batch))}`, { cause: error });
    drawn += batch.length;
    batch = [];
  }
  // Each stranger sends eight events, and more than 1000 in all must get through `parseEvent`.
  // Otherwise the test could pass while drawing almost nothing.
  expect(drawn).toBeGreaterThan(STRANGERS * 4);
}, 120_000);

test('an invalid picture URL stays text in a note, and in a profile the badge is shown', async () => {
  // A lone % isn't allowed in a host name, so `new URL` throws for this address.
  const address = 'https://%.localhost/x.png';
  const pubkey = hexId('stranger');
  const profile = event(0, { pubkey, content: JSON.stringify({ name: 'Eve', picture: address }) });
  expect(draw([profile, event(1, { pubkey, content: `Look ${address}` })])).toEqual([]);
  // The query accepts only a single match, so the address must be the text of just one element.
  await screen.findByText(address);
  screen.getByText('Look');
  expect(document.querySelectorAll('img')).toHaveLength(0);
});

test("a note that can't be drawn is replaced by one line until it changes, and its thread still accepts replies", () => {
  const [bad, good] = [event(1, { content: 'Bad' }), event(1, { content: 'Good' })];
  draw([bad, good]);
  // The drawing only served to fill the store. This removes the rows but keeps the state.
  cleanup();
  const setText = (text: unknown) => {
    const { notes, ...state } = getSocialState();
    // The cast lets a number stand where a string belongs, which makes the card fail while it is
    // drawn.
    const changed = { ...notes.get(bad.id), text } as SocialNote;
    replaceSocial({ ...state, notes: new Map(notes).set(bad.id, changed) });
  };
  setText(5);
  // The errors are expected here, so React's usual report in the console is turned off.
  const options = { onCaughtError: nothing };
  const feed = render(<FeedScreen route={{}} onOpenChat={nothing} />, options);
  screen.getByText('Good');
  screen.getByText("Can't be shown");
  // `act` applies the update before the next line looks at the screen.
  act(() => setText('Better'));
  screen.getByText('Better');
  expect(screen.queryByText("Can't be shown")).toBeNull();
  // If the feed stayed in the document, the queries below could find its texts as well and fail
  // with two matches.
  feed.unmount();

  setText(5);
  render(<ThreadView rootId={bad.id} onOpen={nothing} onClose={nothing} />, options);
  screen.getByText("Can't be shown");
  screen.getByRole('button', { name: 'Close' });
  screen.getByPlaceholderText('Reply...');
});
