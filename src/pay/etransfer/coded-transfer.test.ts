import { expect, test } from 'vitest';
import { hydrateOutbox, hydrateTombstones } from '../../outbox/engine/outbox.ts';
import { changeKnownBackup } from '../account/registry-backup-known.ts';
import { makeCodedTransfer, reissueTransfer } from './coded-transfer.ts';
import { getEtransferStore, saveIntent, writeIntentsWith } from './etransfer-store.ts';

test('no transfer is created if the phone can’t store its claim code', async () => {
  writeIntentsWith(async () => false);
  const claim = { token: `st_${'ab'.repeat(20)}`, code: 'ABCDEFGH' };
  const order = { mode: 'code', amount: '5', asset: 'usdc_base' } as const;
  // Requests to the pay service are aborted at once, and would fail with another text.
  const making = makeCodedTransfer(order, claim, { signal: AbortSignal.abort() });
  await expect(making).rejects.toThrow('could not be stored on this phone, so nothing was sent');
  expect(getEtransferStore().intents).toEqual([]);
});

test('a reissued transfer keeps the asset and amount of the phone’s own record, whatever the service says', async () => {
  hydrateOutbox(null);
  hydrateTombstones(null);
  writeIntentsWith(async () => true);
  changeKnownBackup({ email: 'ann@example.com' });
  const own = { asset: 'usdc_base', amount: '5', token: `st_${'1'.repeat(40)}`, ref: 'vr-1' };
  saveIntent({ ...own, code: 'ABCDEFGH', recipient: 'bob@example.com', createdAt: Date.now() });
  // Another phone of the user may have given the transfer a new token, or the service only says so.
  const listed = { ...own, token: `st_${'3'.repeat(40)}`, asset: 'eth_base', amount: '500' };
  const claim = { token: `st_${'2'.repeat(40)}`, code: 'HGFEDCBA' };
  // The code is stored before the request, which fails here.
  const signal = AbortSignal.abort();
  await expect(reissueTransfer(listed, 'cyd@example.com', claim, { signal })).rejects.toThrow();
  const [next] = getEtransferStore().intents.filter(({ token }) => token === claim.token);
  expect(next).toMatchObject({ asset: 'usdc_base', amount: '5', recipient: 'cyd@example.com' });
  expect(next?.account).toBe('ann@example.com');
});
