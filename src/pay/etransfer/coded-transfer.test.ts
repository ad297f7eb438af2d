import { expect, test } from 'vitest';
import { makeCodedTransfer } from './coded-transfer.ts';
import { getEtransferStore, writeIntentsWith } from './etransfer-store.ts';

test('no transfer is made whose claim code the phone has not stored: nobody else knows it', async () => {
  writeIntentsWith(async () => false);
  const claim = { token: `st_${'ab'.repeat(20)}`, code: 'ABCDEFGH' };
  const order = { mode: 'code', amount: '5', asset: 'usdc_base' } as const;
  // Whatever is asked of the pay service fails at once, with other words.
  const making = makeCodedTransfer(order, claim, { signal: AbortSignal.abort() });
  await expect(making).rejects.toThrow('could not be stored on this phone, so nothing was sent');
  expect(getEtransferStore().intents).toEqual([]);
});
