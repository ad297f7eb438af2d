/*
 * Moves a fake clock past two stored files, to show that a file's week starts anew while something
 * names it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createFiles } from '../../platform/media/files.ts';
import { memoryTable } from '../../platform/storage/table.ts';
import { tidyFiles } from './tidy-files.ts';

const DAY_MS = 86_400_000;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a file is deleted a week after the last message that names it', async () => {
  const files = createFiles(memoryTable());
  await files.put('named', new Uint8Array(1));
  await files.put('early', new Uint8Array(2));
  const later = async (days: number, named: readonly string[]) => {
    vi.advanceTimersByTime(days * DAY_MS);
    await tidyFiles(files, new Set(named));
    return [...(await files.list()).keys()].sort();
  };
  expect(await later(6, ['named'])).toEqual(['early', 'named']);
  // On day 8, the unnamed file is older than 7 days. The other one was renewed on day 6, and is
  // renewed again now.
  expect(await later(2, ['named'])).toEqual(['named']);
  // Day 14 is only 6 days after the last renewal; two days later it is 8.
  expect(await later(6, [])).toEqual(['named']);
  expect(await files.get('named')).toEqual(new Uint8Array(1));
  expect(await later(2, [])).toEqual([]);
  expect(await files.get('named')).toBeNull();
});
