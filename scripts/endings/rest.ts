import { toWallet } from './forms.ts';
import { type Phone, readScreen } from './phone.ts';

export type Rest = {
  /** How often the user pressed "Retry". */
  readonly retries: number;
  /** True if the user discarded a payment because it couldn't be retried: its quote had expired. */
  readonly hasDiscarded: boolean;
};

const PATIENCE_MS = 180_000;
/**
 * All payments must look finished this many times in a row, because the app may be about to store a change.
 */
const CALM_LOOKS = 4;

/**
 * Presses "Retry" on parked payments until the app has recorded the end of every payment. `isAtRest` says
 * whether the chain is idle too.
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

/** Returns false if the button has disappeared. The app may settle a payment by itself at any moment. */
function tap({ page }: Phone, name: string): Promise<boolean> {
  const button = page.getByRole('button', { name, exact: true }).first();
  return button.click({ timeout: 5000 }).then(
    () => true,
    () => false,
  );
}
