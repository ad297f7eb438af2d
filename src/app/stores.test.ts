import { expect, test } from 'vitest';
import { WIPE_KEYCHAIN_SERVICES } from '../core/keychain.ts';
import { STORES } from './stores.ts';

test('exactly the entries that go with an erased wallet can be emptied in memory', () => {
  for (const { service, clear } of STORES) {
    expect([service, clear !== undefined]).toEqual([
      service,
      WIPE_KEYCHAIN_SERVICES.includes(service),
    ]);
  }
});
