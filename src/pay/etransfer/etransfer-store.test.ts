/*
 * Checks how records of transfers are replaced, pruned and reloaded. The first test passes store
 * values from call to call; the second uses the module's shared store, so each reload starts from
 * the result of the one before.
 */
import { expect, test } from 'vitest';
import {
  type EtransferIntent,
  emptyStore,
  findIntent,
  getEtransferStore,
  hydrateEtransferStore,
  pruneStore,
  recordSent,
  upsertIntent,
} from './etransfer-store.ts';

const DAY_MS = 24 * 3_600_000;
const intent: EtransferIntent = {
  ...{ token: 'st_1', code: 'ABCDEFGH', ref: 'a', asset: 'usdc_base', amount: '50' },
  ...{ recipient: 'ann@example.com', createdAt: 1 },
};

test('a reissued transfer has one record, and old records are dropped with their payments', () => {
  const first = recordSent(upsertIntent(emptyStore, intent), 'a', '0x1');
  const again = upsertIntent(first, { ...intent, token: 'st_2', createdAt: 2 });
  expect(again.intents.map(({ token }) => token)).toEqual(['st_2']);
  expect(findIntent(again, { ref: 'a' })?.token).toBe('st_2');
  // A record of exactly 30 days is kept, since the limit is then 2, its own `createdAt`. One ms
  // later the limit is 3, and the hash goes with the record.
  expect(pruneStore(again, 30 * DAY_MS + 2)).toEqual(again);
  expect(pruneStore(again, 30 * DAY_MS + 3)).toEqual(emptyStore);
});

test('a claim code is kept after the transfer’s last day, because a claim may still wait for the sender', () => {
  const made = (daysAgo: number) => Date.now() - daysAgo * DAY_MS;
  const intents = [
    { ...intent, ref: 'old', createdAt: made(62) },
    { ...intent, ref: 'claimed late', createdAt: made(31) },
    { ...intent, code: 7 },
  ];
  // The newest valid record is 31 days old, so the limit is 31 + 30 = 61 days, and 62 is too old.
  // The numeric `code` fails the field check.
  hydrateEtransferStore(JSON.stringify({ intents, sent: { old: '0x1', 'claimed late': '0x2' } }));
  expect(getEtransferStore()).toMatchObject({
    intents: [intents[1]],
    sent: { 'claimed late': '0x2' },
  });
  // Without `sent` the text is ignored as a whole, so the record loaded before stays.
  hydrateEtransferStore('{"intents":[]}');
  expect(getEtransferStore().intents).toHaveLength(1);
  // To a clock that is a year ahead, the newest record seems a year old.
  hydrateEtransferStore(
    JSON.stringify({ intents: [{ ...intent, createdAt: made(366) }], sent: {} }),
  );
  expect(getEtransferStore().intents).toHaveLength(1);
});
