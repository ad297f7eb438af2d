import { toWallet } from './forms.ts';
import { type Phone, readScreen } from './phone.ts';

export type Rest = {
  /** How often the user sent something on. */
  readonly retries: number;
  /** He gave something up that couldn't be sent on, as its prices were gone. */
  readonly hasDiscarded: boolean;
};

const PATIENCE_MS = 180_000;
/** So many looks in a row have to find nothing: the app may still be about to store what it has just found out. */
const CALM_LOOKS = 4;

/**
 * Sends on what waits for the user, until the app has noted the end of all that it was asked for. `isAtRest` is asked
 * again and again whether the chain has nothing to do either.
 */
export async function waitForRest(phone: Phone, isAtRest: () => boolean): Promise<Rest> {
  const { page } = phone;
  const deadlineMs = Date.now() + PATIENCE_MS;
  let retries = 0;
  let hasDiscarded = false;
  let calmLooks = 0;
  await toWallet(page);
  while (calmLooks < CALM_LOOKS) {
    await page.waitForTimeout(500);
    const payments = await phone.readPayments();
    const open = payments.filter(({ status }) => status !== 'settled' && status !== 'dropped');
    calmLooks = isAtRest() && open.length === 0 ? calmLooks + 1 : 0;
    if (calmLooks > 0) continue;
    if (Date.now() > deadlineMs) {
      throw new Error(`still waiting: ${JSON.stringify(open)}; ${await readScreen(page)}`);
    }
    const waitsForUser = open.some(
      ({ status, isUnanswered }) => status === 'parked' && !isUnanswered,
    );
    if (!waitsForUser || !(await tap(phone, 'Queued sends'))) continue;
    if (await tap(phone, 'Retry')) retries += 1;
    else if (await tap(phone, 'Discard')) hasDiscarded = true;
    await toWallet(page);
  }
  return { retries, hasDiscarded };
}

/** False where there is no such button any more: the app may find out by itself at any moment. */
function tap({ page }: Phone, name: string): Promise<boolean> {
  const button = page.getByRole('button', { name, exact: true }).first();
  return button.click({ timeout: 5000 }).then(
    () => true,
    () => false,
  );
}
