import { expect } from 'vitest';
import { journey } from './kit.ts';
import { readStored } from './read-stored.ts';
import { createWallet, inWallet } from './steps.ts';

/** A page that is told to hangs from its next read of the storage on, before it has taken the answer. */
const HANG = `{
  const { get } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.get = function (key) {
    if (window.hangsNext) queueMicrotask(() => { debugger; });
    return get.call(this, key);
  };
}`;

journey('the window after one that hangs can store what the user does', async ({ world }) => {
  const phone = await world.openPhone({ initScript: HANG });
  const former = phone.page;
  await createWallet(phone);
  await former.getByRole('tab', { name: 'Profile' }).click();
  const session = await phone.context.newCDPSession(former);
  await session.send('Debugger.enable');
  const hangs = new Promise((resolve) => session.once('Debugger.paused', resolve));
  await former.evaluate('window.hangsNext = true');
  const press = former.getByRole('button', { name: 'Login to Dadr Ovadodi' }).click();
  await hangs;

  const page = await phone.context.newPage();
  const unlock = () => page.getByRole('button', { name: 'Unlock' }).click();
  const dark = page.getByRole('tab', { name: 'Dark' });
  await page.goto(phone.address);
  await page.getByRole('button', { name: 'Use it here' }).click();
  await unlock();
  await inWallet({ page });
  await page.getByRole('tab', { name: 'Profile' }).click();
  await dark.click();
  await expect.poll(() => readStored({ page })).toContain('"text":"dark"');
  await page.reload();
  await unlock();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect.poll(() => dark.getAttribute('aria-selected')).toBe('true');

  await session.send('Debugger.disable');
  await press.catch(() => {});
});
