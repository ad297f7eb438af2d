/*
 * Tests `keepStores` with in-memory stores and keychains whose failures and delays the tests
 * control. A change to a store is meant to reach the keychain by itself, and `saved` or `whenRead`
 * is awaited before the result is checked. Plain text entries use `setUp`, and stores in parts use
 * `setUpParts`; tests that need several entries or a special write order build their own rows. The
 * order of statements matters, because `keepStores` starts reading at once and a test often acts
 * before that read has finished.
 */
import { expect, test } from 'vitest';
import { createStore } from '../core/store.ts';
import { createKeyStore } from '../platform/key-store.ts';
import { noRoom } from '../platform/storage/no-room.ts';
import { memoryTable } from '../platform/storage/table.ts';
import { keepStores, type PartedRow, type StoreRow } from './persistence.ts';

/**
 * A timer fires after the promise callbacks that are already queued, so pending reads and writes
 * can advance without a real delay.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 0));

/** A store of one text, and a keychain that a test can make fail. */
function setUp({ stored = null as string | null, canClear = true } = {}) {
  const store = createStore('');
  // The flags are looked up during each call, so a test can flip them midway. `writes` counts
  // successful writes only.
  const keychain = { text: stored, isReadable: true, isWritable: true, writes: 0 };
  const retries: { ms: number; go: () => void }[] = [];
  const row: StoreRow = {
    service: 'dadu-test',
    // The row doesn't set `loadsAbsent`, so null should never get here. If it did, 'nothing' would
    // show up in the store.
    load: (text) => store.set(text ?? 'nothing'),
    toText: store.get,
    subscribe: store.subscribe,
    ...(canClear && { clear: () => store.set('') }),
  };
  const persistence = keepStores([row], {
    async read() {
      // `keepStores` calls this before `setUp` returns. The pause lets a test still clear
      // `isReadable` for the very first read.
      await null;
      if (!keychain.isReadable) throw new Error('locked');
      return keychain.text;
    },
    async write(_service, text) {
      await null;
      if (!keychain.isWritable) throw new Error('full');
      keychain.text = text;
      keychain.writes += 1;
    },
    // Records the pause and ends it only when the test calls `go`, so a minute of waiting takes no
    // time.
    wait: (ms) => new Promise((resolve) => retries.push({ ms, go: resolve })),
  });
  return { store, keychain, retries, persistence };
}

test('the stored text replaces the store’s own, and later changes are written', async () => {
  const { store, keychain, persistence } = setUp({ stored: 'old' });
  store.set('too early');
  await persistence.whenRead('dadu-test');
  expect(store.get()).toBe('old'); // The loaded text is written back once.
  // The three changes come in one go and share one write. With the loaded 'old' before it, that
  // makes two writes, and the last text is 'c'.
  for (const text of ['a', 'b', 'c']) store.set(text);
  expect(await persistence.saved('dadu-test')).toBe(true);
  expect(keychain).toMatchObject({ text: 'c', writes: 2 });
});

test('a change made before an absent entry was read is kept and written', async () => {
  const { store, keychain, persistence } = setUp();
  store.set('new');
  await persistence.saved('dadu-test');
  expect(store.get()).toBe('new');
  expect(keychain.text).toBe('new');
});

test('a failed read is repeated, and nothing is written until it succeeds', async () => {
  const { store, keychain, retries, persistence } = setUp({ stored: 'precious' });
  keychain.isReadable = false;
  store.set('empty');
  // Each round lets a read fail and then ends its pause. The `settle` after the loop lets a ninth
  // read fail, hence the `slice` below, and leaves one more pause to end.
  for (let attempt = 0; attempt < 8; attempt += 1) {
    await settle();
    retries.at(-1)?.go();
  }
  await settle();
  expect(keychain.writes).toBe(0);
  // The pause doubles from 1 second. After 32 it would be 64, but it is capped at 60.
  expect(retries.map(({ ms }) => ms / 1000).slice(0, 8)).toEqual([1, 2, 4, 8, 16, 32, 60, 60]);
  keychain.isReadable = true;
  retries.at(-1)?.go();
  await persistence.whenRead('dadu-test');
  expect(store.get()).toBe('precious');
});

test('an erased wallet comes back neither from a late read nor from a late write', async () => {
  const { store, keychain, persistence } = setUp({ stored: 'old wallet' });
  persistence.forgetWallet();
  // Gives the read that was under way time to deliver 'old wallet', which must be ignored because
  // the entry already counts as read.
  await settle();
  expect(store.get()).toBe('');
  expect(keychain.writes).toBe(0);
  store.set('new wallet');
  await persistence.saved('dadu-test');
  expect(keychain.text).toBe('new wallet');

  // Without `clear` the data doesn't belong to the wallet, so the same call leaves this store and
  // its pending read alone.
  const other = setUp({ stored: 'chats', canClear: false });
  other.persistence.forgetWallet();
  await other.persistence.whenRead('dadu-test');
  expect(other.store.get()).toBe('chats');
});

test('a failed write is reported, and repeated at the next call of `saved`', async () => {
  const { store, keychain, persistence } = setUp();
  await persistence.whenRead('dadu-test');
  keychain.isWritable = false;
  store.set('payment');
  // Two attempts fail here: the write that the change started, and the retry by `saved`.
  expect(await persistence.saved('dadu-test')).toBe(false);
  keychain.isWritable = true;
  expect(await persistence.saved('dadu-test')).toBe(true);
  expect(keychain.text).toBe('payment');
});

test('a full phone is reported once, and all entries are stored as soon as there is room', async () => {
  const disk = { isFull: true, texts: new Map<string, string>(), warnings: 0 };
  const services = ['dadu-chat', 'dadu-contacts', 'dadu-language'];
  const stores = services.map(() => createStore(''));
  const rows = stores.map(
    ({ get: toText, subscribe }, at): StoreRow => ({
      service: services[at] as string,
      load: () => {},
      toText,
      subscribe,
    }),
  );
  const { saved } = keepStores(rows, {
    read: async () => null,
    async write(service, text) {
      if (disk.isFull) throw noRoom();
      disk.texts.set(service, text);
    },
    onFull() {
      disk.warnings += 1;
    },
  });
  const change = async (at: number, text: string) => {
    stores[at]?.set(text);
    await settle();
    return saved(services[at] as string);
  };
  expect([await change(0, 'a message'), await change(1, 'a friend')]).toEqual([false, false]);
  // Each change was tried twice, so four writes have failed. Only the first found no entry waiting
  // for room, and so only it warned.
  expect(disk.warnings).toBe(1);

  disk.isFull = false;
  // Only the third store changes. Its successful write sets off the retries of the two waiting
  // entries.
  await change(2, 'de');
  await settle();
  expect([...disk.texts.values()].sort()).toEqual(['a friend', 'a message', 'de']);
  disk.isFull = true;
  await change(2, 'es');
  // The waiting list had become empty, so the next failure counts as a new shortage and warns
  // again.
  expect(disk.warnings).toBe(2);
});

test('an entry that isn’t JSON is set aside before it is overwritten', async () => {
  const keychain = createKeyStore(memoryTable());
  // `keepStores` passes only a service and a text, so the user name is filled in here.
  const write = (service: string, text: string) => keychain.write(service, 'dadu', text);
  await Promise.all(['dadu-list', 'dadu-name'].map((service) => write(service, '[1, 2')));
  const rows = ['dadu-list', 'dadu-name'].map((service): StoreRow => {
    const store = createStore('');
    const load = (text: string | null) => store.set(text ?? '');
    const { get: toText, subscribe } = store;
    return { service, load, toText, subscribe, isBareText: service === 'dadu-name' };
  });
  const persistence = keepStores(rows, { ...keychain, write });
  await Promise.all(rows.map(({ service }) => persistence.whenRead(service)));
  // Both entries hold the same broken JSON. The list is checked and keeps its empty text, while
  // the name is bare text and is loaded as it is.
  expect(rows.map((row) => row.toText())).toEqual(['', '[1, 2']);
});

/** A store with many parts, and its keychain. */
function setUpParts(keychain = createKeyStore(memoryTable()), whenPartsMayLoad = async () => {}) {
  const store = createStore<Readonly<Record<string, object>>>({});
  // One inner list for each call of `writeParts` that wasn't refused, so tests can see which parts
  // were written together.
  const puts: string[][] = [];
  const disk = { isFull: false };
  const row: PartedRow = {
    service: 'dadu-parts',
    load(parts) {
      const texts = [...parts].map(([name, text]) => [name, JSON.parse(text)]);
      if (parts.size > 0) store.set(Object.fromEntries(texts));
    },
    // Hands out the stored objects themselves, because an unchanged part is recognised by being
    // the same object.
    toParts: () => new Map(Object.entries(store.get())),
    subscribe: store.subscribe,
    clear: () => store.set({}),
  };
  const persistence = keepStores([row], {
    ...keychain,
    whenPartsMayLoad,
    // The options require it, but a store in parts writes through `writeParts`.
    write: async () => {},
    async writeParts(service, user, changes) {
      if (disk.isFull) throw new Error('full');
      puts.push([...changes].map(([name, text]) => `${name} ${text}`));
      await keychain.writeParts(service, user, changes);
    },
  });
  const saved = () => persistence.saved('dadu-parts');
  return { store, keychain, puts, disk, persistence, saved };
}

test('of a store in parts, only changed parts are written, in one step, and again after a failure', async () => {
  const first = setUpParts();
  first.store.set({ a: [1], b: [2], c: [3] });
  expect(await first.saved()).toBe(true);

  const { store, puts, disk, saved } = setUpParts(first.keychain);
  await saved();
  expect(store.get()).toEqual({ a: [1], b: [2], c: [3] });
  // Reuses the loaded object. A new `[1]` would have equal content but count as a change.
  const { a = {} } = store.get();
  disk.isFull = true;
  store.set({ a, b: [4] });
  expect(await saved()).toBe(false);
  disk.isFull = false;
  store.set({ a, b: [4], d: [5] });
  expect(await saved()).toBe(true);
  // The failed attempt didn't update the record of written parts, so the next one still compares
  // with a, b and c as loaded. Deletions come first, the untouched `a` is absent, and loading
  // alone wrote nothing.
  expect(puts).toEqual([['c null', 'b [4]', 'd [5]']]);
});

test('an entry is written after the entries that it refers to, unless its wallet is erased meanwhile', async () => {
  const [queue, chat] = [createStore(''), createStore('')];
  const disk: string[] = [];
  const { whenRead, saved, forgetWallet } = keepStores(
    [
      {
        service: 'dadu-chat',
        load: () => {},
        toText: chat.get,
        subscribe: chat.subscribe,
        clear: () => chat.set(''),
        writesAfter: ['dadu-queue'],
      },
      { service: 'dadu-queue', load: () => {}, toText: queue.get, subscribe: queue.subscribe },
    ],
    {
      read: async () => null,
      async write(service, text) {
        // Makes the queue slow, so the chat would reach the disk first if it didn't wait.
        if (service === 'dadu-queue') for (let turn = 0; turn < 5; turn += 1) await settle();
        disk.push(`${service} ${text}`);
      },
    },
  );
  await Promise.all(['dadu-chat', 'dadu-queue'].map(whenRead));
  for (const text of ['one', 'two']) {
    queue.set(text);
    chat.set(text);
    await saved('dadu-chat');
  }
  const expected = ['one', 'two'].flatMap((t) => [`dadu-queue ${t}`, `dadu-chat ${t}`]);
  expect(disk).toEqual(expected);

  queue.set('three');
  chat.set('three');
  // Brings the chat's write to the point where it waits for the queue. Erasing the wallet then
  // cancels it, but the queue has no `clear`, so its write still finishes.
  await settle();
  forgetWallet();
  await saved('dadu-chat');
  expect(disk).toEqual([...expected, 'dadu-queue three']);
});

test('after its wallet was erased, a store in parts writes all its parts anew', async () => {
  const { store, keychain, persistence, saved } = setUpParts();
  // The same object is in both wallets. If the record of written parts outlived the erasure, this
  // part would be skipped and missing from the emptied keychain.
  const same = ['in both wallets'];
  store.set({ same, old: [1] });
  await saved();
  persistence.forgetWallet();
  await keychain.reset('dadu-parts');
  store.set({ same });
  await saved();
  expect(await keychain.readParts('dadu-parts')).toEqual(
    new Map([['same', '["in both wallets"]']]),
  );
});

test('a store in parts is read only once the first screen is there', async () => {
  const { keychain, store, saved } = setUpParts();
  store.set({ a: [1] });
  await saved();
  let show = () => {};
  // The constructor runs its callback at once, so `show` is already the real resolver when
  // `setUpParts` is called.
  const isThere = new Promise<void>((resolve) => {
    show = resolve;
  });
  const late = setUpParts(keychain, () => isThere);
  // Long enough for a read that didn't wait for the screen to fill the store.
  await settle();
  expect(late.store.get()).toEqual({});
  show();
  await late.persistence.whenRead('dadu-parts');
  expect(late.store.get()).toEqual({ a: [1] });
});
