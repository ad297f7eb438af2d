/*
 * Runs the encrypted store on in-memory tables and checks what can be read back, how queued calls
 * are ordered and merged, and what remains after a failure. Each store has its own queues and key
 * cache, so a second store on the same table acts like a restart of the app: it has only what the
 * table holds. Failures come from wrapping or changing a table, whose records can still be
 * inspected afterwards.
 */
import { expect, test } from 'vitest';
import { createKeyStore } from './key-store.ts';
import { memoryTable, type Table } from './storage/table.ts';

/** A table whose writes fail or wait as `fault` decides. `log` lists the writes that weren't refused. */
function faultyTable(fault: (change: string) => Promise<void> | void): Table & { log: string[] } {
  const inner = memoryTable();
  const log: string[] = [];
  return {
    log,
    get: inner.get,
    getAll: inner.getAll,
    async put(changes) {
      for (const [key, value] of Object.entries(changes)) {
        // The store puts its key in the same call as the text. Without this skip, one write would
        // be logged twice.
        if (key.startsWith('key:')) continue;
        const level = (value as { level?: string } | undefined)?.level ?? 'reset';
        await fault(level);
        log.push(`${key} ${level}`);
      }
      // Reached only if no fault was thrown, so a refused call leaves neither text nor key behind.
      await inner.put(changes);
    },
  };
}

test('each service has one text, which is encrypted in the table', async () => {
  const table = memoryTable();
  const store = createKeyStore(table);
  // The leading U+FEFF must survive the round trip, although UTF-8 decoders often drop it as a
  // byte order mark.
  await store.write('dadu-a', 'dadu', '\ufeffSecret words');
  await store.write('dadu-b', 'dadu', 'other');
  expect(await createKeyStore(table).read('dadu-a')).toBe('\ufeffSecret words');
  const sealed = (await table.get('dadu-a')) as { bytes: ArrayBuffer };
  expect(Buffer.from(sealed.bytes).toString('latin1')).not.toContain('Secret');
  await store.reset('dadu-a');
  expect(await store.read('dadu-a')).toBeNull();
  expect(await store.read('dadu-b')).toBe('other');
});

test('a text written after the table was emptied can be read at the next start', async () => {
  const table = memoryTable();
  const store = createKeyStore(table);
  await store.write('dadu-a', 'dadu', 'old');
  // The key is deleted too, but the first store still has it in its cache. The next write has to
  // put it back beside the text, or a new store couldn't decrypt that text.
  await table.put({ 'dadu-a': undefined, 'key:default': undefined });
  await store.write('dadu-a', 'dadu', 'new');
  expect(await createKeyStore(table).read('dadu-a')).toBe('new');
});

test('calls take effect in order, and of several waiting texts only the newest is stored', async () => {
  const table = faultyTable(() => new Promise((resolve) => setTimeout(resolve, 5)));
  const store = createKeyStore(table);
  // '1' counts as running, so '2' gets its own step; '3' and '4' then replace the text of that
  // step. The read ends the merging, so '5' is a third step: three puts, and the read sees '4'.
  const writes = ['1', '2', '3', '4'].map((text) => store.write('dadu-a', 'dadu', text));
  const seen = store.read('dadu-a');
  const last = store.write('dadu-a', 'dadu', '5');
  await Promise.all([...writes, last]);
  expect(await seen).toBe('4');
  expect(await store.read('dadu-a')).toBe('5');
  expect(table.log).toHaveLength(3);
});

test('if the hardware level fails, the text is stored at the default level in the same step', async () => {
  const table = faultyTable((level) => {
    if (level === 'hardware') throw new Error('no hardware');
  });
  const store = createKeyStore(table);
  const failures: string[] = [];
  const onHardwareFailure = (error: unknown) => failures.push((error as Error).message);
  const first = store.write('dadu-a', 'dadu', 'old', { hardware: true, onHardwareFailure });
  const second = store.write('dadu-a', 'dadu', 'new', { hardware: true, onHardwareFailure });
  await Promise.all([first, second]);
  expect(await store.read('dadu-a')).toBe('new');
  expect(failures).toEqual(['no hardware', 'no hardware']);
  // Without a callback there is no fallback: the write rejects and the earlier text stays.
  await expect(store.write('dadu-a', 'dadu', 'x', { hardware: true })).rejects.toThrow(
    'no hardware',
  );
  expect(await store.read('dadu-a')).toBe('new');
});

test('a text that can’t be decrypted is set aside and counts as absent, but not after a failed read', async () => {
  const table = memoryTable();
  const asides: string[] = [];
  const start = () => createKeyStore(table, (service) => asides.push(service));
  await start().write('dadu-a', 'dadu', 'old');
  await start().writeParts(
    'dadu-a',
    'dadu',
    new Map([
      ['x', 'old'],
      ['y', 'good'],
    ]),
  );
  const [sealed, part] = [await table.get('dadu-a'), await table.get('dadu-a/x')];
  // Both records are intact but now lie under each other's names. Decryption also takes the name,
  // so neither can be opened.
  await table.put({ 'dadu-a': part, 'dadu-a/x': sealed });

  const silent = { ...table, get: () => Promise.reject(new Error('no answer')) };
  await expect(createKeyStore(silent).read('dadu-a')).rejects.toThrow('no answer');
  // The read failed before any record was examined, so nothing may be moved.
  expect(await table.get('dadu-a')).toBe(part);

  const store = start();
  expect(await store.read('dadu-a')).toBeNull();
  expect(await store.readParts('dadu-a')).toEqual(new Map([['y', 'good']]));
  // One report for the text and one for part 'x', both with the service's id and not the part's
  // name.
  expect(asides).toEqual(['dadu-a', 'dadu-a']);
  await store.write('dadu-a', 'dadu', 'new');
  expect(await start().read('dadu-a')).toBe('new');
  expect(await table.get('set-aside:dadu-a')).toBe(part);
  await store.reset('dadu-a');
  expect([...(await table.getAll('')).keys()]).toEqual(['key:default']);
});

test('all parts of a service change together or not at all, and each service has its own parts', async () => {
  const table = memoryTable();
  const store = createKeyStore(table);
  await store.writeParts(
    'dadu-a',
    'dadu',
    new Map([
      ['x', '1'],
      ['y/z', '2'],
    ]),
  );
  // 'dadu-ab' begins with 'dadu-a', so only the slash in the prefix keeps their parts separate.
  await store.writeParts('dadu-ab', 'dadu', new Map([['x', 'other']]));
  const failing = createKeyStore({ ...table, put: () => Promise.reject(new Error('full')) });
  const changes = new Map([
    ['x', null],
    ['y/z', '3'],
    ['new', '4'],
  ]);
  await expect(failing.writeParts('dadu-a', 'dadu', changes)).rejects.toThrow('full');
  expect(await store.readParts('dadu-a')).toEqual(
    new Map([
      ['x', '1'],
      ['y/z', '2'],
    ]),
  );
  await store.writeParts('dadu-a', 'dadu', changes);
  expect(await store.readParts('dadu-a')).toEqual(
    new Map([
      ['new', '4'],
      ['y/z', '3'],
    ]),
  );
});
