/*
 * Finds its way through the app by roles and accessible names, as assistive technology does. The
 * first journey follows WALK from top to bottom and then fills in a payment. The order of the list
 * matters, because each entry starts from the screen or dialog that the previous one left open.
 * The second journey switches to forced colours and measures borders.
 */
import { expect } from 'vitest';
import { journey } from './kit.ts';
import { createWallet, KNOWN_ADDRESSES } from './steps.ts';

/** A button or tab to press, and the title of the screen or the name of the dialog that opens. */
const WALK: readonly (readonly [
  press: string | RegExp,
  opens: 'heading' | 'dialog',
  name: string,
])[] = [
  ['Search', 'dialog', 'Search'],
  ['Cancel search', 'heading', 'Wallet'],
  ['Add a wallet', 'dialog', 'Add a coin or token'],
  ['Close', 'heading', 'Wallet'],
  ['Lightning wallet', 'dialog', 'Lightning'],
  ['Close', 'heading', 'Wallet'],
  [/^ETH wallet, /, 'heading', 'ETH'],
  ['Go back', 'heading', 'Wallet'],
  ['Swap', 'heading', 'Swap'],
  ['Discover', 'heading', 'Discover'],
  ['Chat', 'heading', 'Chat'],
  ['Square', 'heading', 'Square'],
  ['Profile', 'heading', 'Profile'],
  ['App language', 'dialog', 'App language'],
  ['EN, English', 'heading', 'Profile'],
  ['Add a device', 'dialog', 'Point at the code on your new device'],
  ['Close QR scanner', 'heading', 'Profile'],
  ['Security settings', 'heading', 'Security'],
  ['Wallet', 'heading', 'Wallet'],
  ['Send', 'heading', 'Send'],
];

journey(
  'screen readers hear one title per screen, and the name of each dialog',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    await createWallet(phone);
    for (const [press, opens, name] of WALK) {
      // Playwright ignores exact for a regular expression, so the ETH entry can match a name that
      // goes on after its comma.
      const target = { name: press, exact: true };
      // The entry doesn't say whether it means a button or a tab, so both are tried. A click on
      // several matches would be refused, so the last one in the page is taken.
      await page.getByRole('button', target).or(page.getByRole('tab', target)).last().click();
      await page.getByRole(opens, { name, exact: true }).waitFor();
      // The title is counted after dialogs open, too, so the screen behind a dialog must keep
      // exactly one. The name is passed as the message, to tell which step failed.
      expect(await page.locator('main h1').allTextContents(), name).toHaveLength(1);
    }
    // The last entry of WALK has left the Send screen open, which these fields need.
    await page.getByRole('textbox', { name: 'Recipient address' }).fill(KNOWN_ADDRESSES.ethereum);
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.1');
    await page.getByRole('button', { name: 'Review send' }).click();
    await page.getByRole('dialog', { name: 'Send ETH' }).waitFor();
  },
);

journey('in high contrast, buttons and the chosen option have a border', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await page.emulateMedia({ forcedColors: 'active' });
  await page.getByRole('tab', { name: 'Profile' }).click();
  const borderOf = (role: 'button' | 'tab', name: string) =>
    page.getByRole(role, { name }).evaluate((element) => getComputedStyle(element).borderTopWidth);
  expect(await borderOf('button', 'Lock wallet')).toBe('1px');
  // Forced colours replace the page's own backgrounds, so the choice has to show as a border: 3px
  // on the chosen theme and none on another. System is the chosen one because this journey hasn't
  // picked a theme.
  expect(await borderOf('tab', 'System')).toBe('3px');
  expect(await borderOf('tab', 'Dark')).toBe('0px');
});
