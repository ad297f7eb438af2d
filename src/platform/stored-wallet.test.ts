/*
 * Reads stored data from a JSON fixture through the vault and the key store, so that a change
 * which can no longer open it fails here. `revive` turns the JSON back into byte arrays, buffers
 * and blobs. Each test puts the result into a memory table beside the device key, and the code
 * under test then has to find the known phrase or settings in that table.
 */
import { expect, test } from 'vitest';
import { createKeyStore } from './key-store.ts';
import { type Files, memoryFiles } from './storage/files.ts';
import { memoryTable } from './storage/table.ts';
import stored from './stored-wallet.json';
import { createVault } from './vault/vault.ts';

/** Data of the first release, as it is stored on users' phones. `stored-wallet.json` must never change. */
const PHRASE = `${'abandon '.repeat(11)}about`;
const PROMPT = 'Unlock your wallet';

const fromBase64 = (text: string) => new Uint8Array(Buffer.from(text, 'base64'));

/** Restores byte arrays, which JSON can't hold: they are stored as objects with the name of their type. */
function revive(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const { bytes, buffer, blob } = value as Readonly<Record<string, unknown>>;
  if (typeof blob === 'string') return new Blob([fromBase64(blob)]);
  if (typeof buffer === 'string') return fromBase64(buffer).buffer;
  if (typeof bytes === 'string') return fromBase64(bytes);
  // An object without a marker is rebuilt field by field, so markers deeper inside are restored
  // too.
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, revive(field)]));
}

const deviceKey = () =>
  crypto.subtle.importKey('raw', fromBase64(stored.deviceKey), 'AES-GCM', false, [
    'encrypt',
    'decrypt',
  ]);

test.each(['none', 'both'] as const)('the vault with the lock "%s" opens', async (name) => {
  const table = memoryTable();
  await table.put({ 'key:device': await deviceKey(), vault: revive(stored[name]) });
  const secret = new Uint8Array(32).fill(9);
  const biometric = {
    isEnrolled: async () => true,
    enroll: async () => {},
    createKey: async () => null,
    // Each read hands out a copy, so a reader that overwrites its bytes doesn't change the secret
    // for the next start.
    readKey: async () => ({ kind: 'confirmed', secret: secret.slice() }) as const,
    removeKey: async () => {},
    provesOwner: async () => true,
  };
  const entryPrompt = { ask: async () => null };
  const start = (storage: Files) => createVault({ table, files: storage, biometric, entryPrompt });
  const files = memoryFiles();
  // Reading works as before, but each write fails as on a full device.
  const full = { ...files, write: () => Promise.reject(new Error('full')) };

  // The vault starts three times on one table: first with files that can't be written, then twice
  // with files that can. The last start meets whatever the second one left behind.
  for (const { core, lock } of [full, files, files].map(start)) {
    expect(await core.hasStoredSeed()).toBe(true);
    if (name === 'both') await core.softCheck('pin', '123456');
    const token = await (name === 'both' ? lock.unlockBound(PROMPT) : core.unlock('Dadu App'));
    expect(await lock.revealMnemonic(token)).toBe(PHRASE);
  }
});

test('the keychain opens', async () => {
  const table = memoryTable();
  const key = await deviceKey();
  await table.put({
    'key:default': key,
    'key:hardware': key,
    ...(revive(stored.entries) as object),
  });
  const store = createKeyStore(table);
  expect(await store.read('dadu-currency')).toBe('CHF');
  expect(await store.read('dadu-wallets')).toBe('{"wallets":[]}');
});
