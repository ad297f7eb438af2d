/*
 * Fills a relay with signed notes and likes, lets the page receive them, and reports how long the
 * page was blocked. The events are signed before the page opens, so that work stays out of the
 * measurement. Saving is measured last, on the store that `receive` has filled.
 */
import { finalizeEvent, generateSecretKey } from 'nostr-tools/pure';
import { report } from './kit.ts';
import { withPage } from './page.ts';
import type { square } from './square-page/main.ts';

declare global {
  interface Window {
    readonly square: typeof square;
  }
}

const PHRASE = 'abandon '.repeat(11).concat('about');
/** The largest number of events that a relay sends at once. */
const COUNT = 500;

const people = Array.from({ length: 20 }, generateSecretKey);
const nowSec = Math.floor(Date.now() / 1000);
/**
 * Events lie one second apart and all in the past: number 0 is 500 seconds old, number 499 one
 * second.
 */
const say = (at: number, kind: number, content: string, tags: string[][] = []) =>
  finalizeEvent(
    { kind, content, tags, created_at: nowSec - COUNT + at },
    people[at % people.length] as Uint8Array,
  );
const notes = Array.from({ length: COUNT / 2 }, (_, at) => say(at, 1, 'Hello square! '.repeat(20)));
/**
 * Like 0 is event 250, signed by person 250 % 20 = 10, while note 0 is by person 0. The shift of
 * ten holds for each pair, so nobody likes their own note.
 */
const likes = notes.map(({ id }, at) => say(notes.length + at, 7, '+', [['e', id]]));

await withPage('square-page', async (page, sandbox) => {
  const { social } = sandbox.services;
  social.leaveEmpty();
  for (const event of [...notes, ...likes]) social.relay.store.add(event);
  const pauseMs = await page.evaluate(([phrase, count]) => window.square.receive(phrase, count), [
    PHRASE,
    notes.length,
  ] as const);
  report(
    `longest pause while ${COUNT} waiting notes and reactions come`,
    Math.round(pauseMs),
    50,
    'ms',
  );
  const { writeMs, readMs } = await page.evaluate(() => window.square.save());
  report('pause for the text of the feed', Math.round(writeMs), 50, 'ms');
  report('pause for reading it', Math.round(readMs), 50, 'ms');
});
