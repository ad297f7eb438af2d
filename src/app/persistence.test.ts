import { expect, test } from 'vitest';
import { createStore } from '../core/store.ts';
import { keepStores, type StoreRow } from './persistence.ts';

const settle = () => new Promise((resolve) => setTimeout(resolve, 0));

/** A store of one text beside a keychain that a test can break. */
function setUp({ stored = null as string | null, canClear = true } = {}) {
  const store = createStore('');
  const keychain = { text: stored, isReadable: true, isWritable: true, writes: 0 };
  const retries: { ms: number; go: () => void }[] = [];
  const row: StoreRow = {
    service: 'dadu-test',
    load: (text) => store.set(text ?? 'nothing'),
    toText: store.get,
    subscribe: store.subscribe,
    ...(canClear && { clear: () => store.set('') }),
  };
  const persistence = keepStores([row], {
    async read() {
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
    wait: (ms) => new Promise((resolve) => retries.push({ ms, go: resolve })),
  });
  return { store, keychain, retries, persistence };
}

test('what is stored replaces what the store holds, and later changes are written', async () => {
  const { store, keychain, persistence } = setUp({ stored: 'old' });
  store.set('too early');
  await persistence.whenRead('dadu-test');
  expect(store.get()).toBe('old'); // which is written back once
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

test('a failed read is no absent entry: it is repeated, and nothing is written meanwhile', async () => {
  const { store, keychain, retries, persistence } = setUp({ stored: 'precious' });
  keychain.isReadable = false;
  store.set('empty');
  for (let attempt = 0; attempt < 8; attempt += 1) {
    await settle();
    retries.at(-1)?.go();
  }
  await settle();
  expect(keychain.writes).toBe(0);
  expect(retries.map(({ ms }) => ms / 1000).slice(0, 8)).toEqual([1, 2, 4, 8, 16, 32, 60, 60]);
  keychain.isReadable = true;
  retries.at(-1)?.go();
  await persistence.whenRead('dadu-test');
  expect(store.get()).toBe('precious');
});

test('an erased wallet comes back neither from a late read nor from a late write', async () => {
  const { store, keychain, persistence } = setUp({ stored: 'old wallet' });
  persistence.forgetWallet();
  await settle();
  expect(store.get()).toBe('');
  expect(keychain.writes).toBe(0);
  store.set('new wallet');
  await persistence.saved('dadu-test');
  expect(keychain.text).toBe('new wallet');

  const other = setUp({ stored: 'chats', canClear: false });
  other.persistence.forgetWallet();
  await other.persistence.whenRead('dadu-test');
  expect(other.store.get()).toBe('chats');
});

test('a failed write says so, and is tried again when somebody asks', async () => {
  const { store, keychain, persistence } = setUp();
  await persistence.whenRead('dadu-test');
  keychain.isWritable = false;
  store.set('payment');
  expect(await persistence.saved('dadu-test')).toBe(false);
  keychain.isWritable = true;
  expect(await persistence.saved('dadu-test')).toBe(true);
  expect(keychain.text).toBe('payment');
});
