/*
 * Runs the history through reloads, replacements and overlapping moves, comparing page numbers to
 * see which steps share a document.
 */
import { expect, test } from 'vitest';
import { createSteps, type Move } from './steps.ts';

const move = (url: string, changes: Partial<Move> = {}): Move => ({
  url,
  state: null,
  isPush: true,
  top: 0,
  to: null,
  ...changes,
});

test('a reloaded page keeps its history steps, and another page in its place gets none of them', () => {
  const steps = createSteps();
  steps.open('/', false);
  steps.move(move('/?step=2', { state: { step: 2 }, top: 300 }));
  steps.open('/other', true);
  expect(steps.find(-2)).toMatchObject({ url: '/', top: 300 });

  steps.go(-1);
  // The address equals the current step's, so this is a reload: both steps of page 1 become page
  // 3, while '/other' keeps page 2.
  steps.open('/?step=2', false);
  expect(steps.find(-1)?.page).toBe(steps.now()?.page);
  expect(steps.find(1)?.page).not.toBe(steps.now()?.page);

  steps.open('/login', false);
  expect(steps.now()?.url).toBe('/login');
  expect(steps.find(-1)?.page).not.toBe(steps.now()?.page);
});

test('if a page navigates while it is sent back, the position that it reports counts', () => {
  const steps = createSteps();
  steps.open('/', false);
  steps.move(move('/1'));
  const to = steps.go(-1);
  steps.move(move('/2'));
  // The late report carries index 0, so the position returns from 1 to 0. As it isn't a push, '/2'
  // stays ahead.
  steps.move(move('/', { isPush: false, to }));
  expect(steps.now()?.url).toBe('/');
  expect([steps.find(-1), steps.find(1)?.url]).toEqual([undefined, '/2']);
});
