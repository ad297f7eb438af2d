/*
 * Drives the app in a browser while the sandbox's account and pay services change underneath it,
 * and checks what the Profile tab then shows. Each journey begins with openSignedIn, which leaves
 * a phone signed in and with an imported wallet. After that a journey steers a service directly,
 * by ending the sessions, setting the credit or making pay behave as gone, and waits for the text
 * that must follow. These waits are the assertions: a text that doesn't appear fails the journey.
 */
import { expect } from 'vitest';
import { journey, type Phone, type World } from './kit.ts';
import { importPhrase, inWallet, logIn } from './steps.ts';

const EMAIL = 'ann@example.com';
const PASSWORD = 'a password';

async function openSignedIn(world: World): Promise<Phone> {
  const phone = await world.openPhone();
  await phone.page.getByRole('button', { name: 'Get started' }).click();
  await logIn(phone.page, EMAIL, PASSWORD);
  await phone.page.getByText('Create your wallet').waitFor();
  await importPhrase(phone);
  return phone;
}

journey('the credit is shown again after the user has signed in again', async ({ world }) => {
  const { accounts, payWallets } = world.sandbox.services;
  const phone = await openSignedIn(world);
  const { page } = phone;
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByText('$25.00').waitFor();
  // Waits for the backup after the first sign-in, because it could restart the pay service's hidden page.
  await expect.poll(() => payWallets.accountOf(EMAIL).registry).not.toBeNull();

  for (const credit of [30, 35]) {
    // The amount differs from the one on the screen in both rounds, 25 to 30 and then 30 to 35, so
    // the old text can't satisfy the wait. The second round shows that signing in again works more
    // than once.
    accounts.people.endSessions();
    payWallets.accountOf(EMAIL).credit = credit;
    const again = page.getByRole('button', { name: 'Login to your Dadr Ovadodi again' }).first();
    await again.click();
    await logIn(page, EMAIL, PASSWORD);
    await page.getByText(`$${credit}.00`).waitFor();
  }
});

journey('the payments are shown after the user has signed in again', async ({ world }) => {
  const { accounts, payWallets } = world.sandbox.services;
  const phone = await openSignedIn(world);
  const { page } = phone;
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect.poll(() => payWallets.accountOf(EMAIL).registry).not.toBeNull();
  accounts.people.endSessions();
  await page.getByRole('button', { name: 'See recent payments' }).click();
  await page.getByText('Login to your pay account first.').waitFor();
  await page.getByRole('button', { name: 'Login to your Dadr Ovadodi again' }).click();
  await logIn(page, EMAIL, PASSWORD);
  await page.getByText('12.50').waitFor();
});

journey('the credit appears by itself once the service is back', async ({ world }) => {
  const { pay } = world.sandbox.services;
  const phone = await openSignedIn(world);
  pay.behave('gone');
  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await inWallet(phone);
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByText("Couldn't reach Pay. Pull to refresh.").waitFor();
  // Waits until the pay service's hidden page has failed, too.
  await phone.page.waitForTimeout(4000);
  // Nothing is pressed or reloaded after this, so the amount can only appear because the app tries
  // again by itself.
  pay.behave('normal');
  await phone.page.getByText('$25.00').waitFor();
});
