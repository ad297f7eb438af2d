import { expect, test } from 'vitest';
import { memoryTable } from '../storage/table.ts';
import { createStandIn } from './stand-in.ts';

test('removing a key removes no other one, and keys of earlier wallets can still be read', async () => {
  const table = memoryTable();
  await table.put({ keys: { old: Uint8Array.of(1), older: Uint8Array.of(2) } });
  const get = async (name: string) => {
    const found = await table.get(name);
    await new Promise((resolve) => setTimeout(resolve, 5));
    return found;
  };
  const late = createStandIn({ ...table, get }, async () => true);
  const standIn = createStandIn(table, async () => true);
  const [created] = await Promise.all([standIn.createKey(''), late.removeKey('older')]);
  const next = await standIn.createKey('');
  await Promise.all([late.removeKey(next?.id ?? ''), standIn.removeKey('none')]);

  const read = (id = '') => standIn.readKey(id, '');
  expect(await read(created?.id)).toEqual({ kind: 'confirmed', secret: created?.secret });
  expect(await read('old')).toEqual({ kind: 'confirmed', secret: Uint8Array.of(1) });
  for (const id of ['older', next?.id]) expect(await read(id)).toEqual({ kind: 'invalidated' });
});
