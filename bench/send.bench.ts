/*
 * Makes real payments through the send page and reports the slowest of each series against a
 * limit. The first series runs undisturbed and yields the app's own share. The second starts a
 * balance refresh before each payment and yields the whole time.
 */
import type { Page } from 'playwright-core';
import { report } from './kit.ts';
import { withPage } from './page.ts';
import type { Measured } from './send-page/main.tsx';

const ROUNDS = 3;
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

await withPage('send-page', async (page) => {
  await page.waitForFunction(() => 'start' in window);
  await page.evaluate('start()');
  const ownMs: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) ownMs.push((await pay(page)).ownMs);
  const wholeMs: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    // `refresh` doesn't hand back its promise, so this returns at once and the payment competes
    // with the balance requests.
    await page.evaluate('refresh()');
    wholeMs.push((await pay(page)).wholeMs);
  }
  reportSlowest('our own work from "Approve" to the broadcast', ownMs, 100);
  reportSlowest('from "Approve" to the broadcast while balances are read', wholeMs, 2000);
});

async function pay(page: Page): Promise<Measured> {
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(`0x${'b0'.repeat(20)}`);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.01');
  await press(page, 'Review send');
  await press(page, 'Approve');
  await page.getByText('Transaction broadcast').waitFor();
  // This has to come before "Done": that click would move the noted press past the broadcast, and
  // `measured` would throw.
  const measured: Measured = await page.evaluate('measured()');
  await press(page, 'Done');
  return measured;
}

function reportSlowest(name: string, times: readonly number[], limitMs: number): void {
  // The maximum is used, so a single slow round is enough to exceed the limit.
  report(name, Math.round(Math.max(...times)), limitMs, 'ms');
}
