/*
 * Drives the send form through two cases where servers give an unclear answer about a recipient.
 * Each test first makes the sandbox servers misbehave, then fills the form and checks the text
 * shown to the user. Conflicting answers block the payment, while a missing answer only adds a
 * warning that the user can approve.
 */
import { expect } from 'vitest';
import { addCoin, friendsAddress, press, rowOf } from './coin-steps.ts';
import { journey } from './kit.ts';
import { createWallet } from './steps.ts';

const HANDLE = 'alice@dadu';

journey(
  'a name that servers disagree about is not paid, and the app says why',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const { names, evm } = world.sandbox.services;
    names.lieAboutFio(HANDLE, { ETH: `0x${'de'.repeat(20)}` });
    await createWallet(phone);
    await rowOf(phone, { family: 'evm' }).click();
    await page.getByRole('tab', { name: 'Send' }).click();
    const recipient = page.getByRole('textbox', { name: 'Recipient address' });
    await recipient.fill(HANDLE);
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.5');
    await page.getByText('The name servers disagree').waitFor();
    // `isDisabled` reads the state once, so the wait for the message above must come first.
    expect(await page.getByRole('button', { name: 'Review send' }).isDisabled()).toBe(true);

    // Without the lying server only one is left, and the user is told so before he decides.
    names.fioHosts[0]?.behave('gone');
    // The field already holds the handle. Emptying it first makes the second fill a real change,
    // so the name is looked up again.
    await recipient.fill('');
    await recipient.fill(HANDLE);
    await press(phone, 'Review send');
    await page.getByText('Only one server confirmed').waitFor();
    await press(phone, 'Approve');
    await page.getByText('Transaction broadcast').waitFor();
    // Exactly one transaction also proves that the disputed first attempt sent nothing.
    expect(evm.chain(1).transactions).toHaveLength(1);
  },
);

journey(
  'if it is unknown whether an address needs a memo, the sheet says so',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const { ton } = world.sandbox.services;
    await createWallet(phone);
    await addCoin(phone, { family: 'ton' });
    // 429 means "too many requests". It is set before the coin is opened, so that no earlier
    // answer is at hand.
    ton.hosts.at(-1)?.behave({ status: 429 });
    await rowOf(phone, { family: 'ton' }).click();
    await page.getByRole('tab', { name: 'Send' }).click();
    const friend = await friendsAddress('ton');
    await page.getByRole('textbox', { name: 'Recipient address' }).fill(friend);
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('1');
    await press(phone, 'Review');
    await page.getByText('Nobody could tell whether this address needs a memo').waitFor();
    await press(phone, 'Approve');
    await page.getByText('Sent', { exact: true }).waitFor();
  },
);
