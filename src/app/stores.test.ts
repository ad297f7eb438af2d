/*
 * Guards the table of stored entries with two checks. One compares the `clear` of each row with
 * the list of keychain services that are wiped with the wallet. The other searches the source tree
 * for code that saves a store, imports the files it finds and looks for their functions among the
 * values of the rows.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { WIPE_KEYCHAIN_SERVICES } from '../core/keychain.ts';
import { isRecord } from '../core/parse.ts';
import { STORES } from './stores.ts';

const SOURCE = join(import.meta.dirname, '..');

test('exactly the stores that are erased with the wallet have a `clear` function', () => {
  for (const { service, clear } of STORES) {
    // The service is in both arrays, so that a failed comparison names the row and doesn't just
    // show true against false.
    expect([service, clear !== undefined]).toEqual([
      service,
      WIPE_KEYCHAIN_SERVICES.includes(service),
    ]);
  }
});

test('every saved store has a row in `STORES`: without one, it would be lost at each start', async () => {
  // Functions are compared by identity. A row must therefore hold the exported `hydrate…` function
  // itself, as a wrapper around it would count as missing.
  const rowParts = new Set<unknown>(STORES.flatMap((row) => Object.values(row)));
  const missing: string[] = [];
  for (const file of filesWithSavedStores()) {
    const exported = Object.entries<unknown>(await import(join(SOURCE, file)));
    const savers = exported.flatMap(([name, value]) => {
      if (name.startsWith('hydrate')) return [{ name, part: value }];
      return isRecord(value) && 'toText' in value ? [{ name, part: value.toText }] : [];
    });
    // A file that matched the search but exports no saver is reported too, so a store that is kept
    // private can't go unnoticed.
    if (savers.length === 0) missing.push(file);
    const lost = savers.filter(({ part }) => !rowParts.has(part));
    missing.push(...lost.map(({ name }) => `${name} in ${file}`));
  }
  expect(missing).toEqual([]);
});

/** The files that create a saved store, or export a function that reads one: `hydrateContacts`. */
function filesWithSavedStores(): readonly string[] {
  const files = readdirSync(SOURCE, { recursive: true, encoding: 'utf8' });
  return files.filter(
    (file) =>
      /\.tsx?$/.test(file) &&
      !/\.test\.|\btest-/.test(file) &&
      /= createSavedStore\b|^export function hydrate|: hydrate\w+,$/m.test(
        readFileSync(join(SOURCE, file), 'utf8'),
      ) &&
      file !== 'app/stores.ts',
  );
}
