/*
 * Checks, by way of the real store, how feedRows limits the reposts of a note.
 */
import { expect, test } from 'vitest';
import { ingestSocialEvents } from '../../ingest.ts';
import { event } from '../../test-events.ts';
import { feedRows } from './feed-rows.ts';

test('only the latest three reposts of a note are shown', () => {
  const [popular, other] = [event(1, { content: 'popular' }), event(1, { content: 'other' })];
  const reposts = Array.from({ length: 9 }, () => event(6, { tags: [['e', popular.id]] }));
  ingestSocialEvents([popular, other, ...reposts], 'square');
  // Of nine reposts the last three remain, in their order; a row without a repost is named by its
  // text.
  expect(feedRows('square').map(({ note, repost }) => repost?.id ?? note.text)).toEqual([
    'popular',
    'other',
    ...reposts.slice(-3).map(({ id }) => id),
  ]);
});
