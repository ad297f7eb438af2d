/**
 * Takes each language through a first start, receiving, sending and the settings, in both themes, and keeps
 * a picture of every screen in `shots/languages`. `npm run pictures -- de ja` takes only these two, and
 * `npm run pictures -- readme` only the pictures of the README.
 */
import { mkdirSync } from 'node:fs';
import { createWallet, KNOWN_ADDRESSES } from '../../journeys/steps.ts';
import { createWorld, launchBrowser, type Phone } from '../../journeys/world.ts';
import { LANGUAGES, type LanguageEntry, type TranslationTable } from '../../src/i18n/translate.ts';
import { takeReadmePictures } from '../readme-pictures.ts';

const FOLDER = 'shots/languages';
const THEMES = ['light', 'dark'] as const;

const codes = process.argv.slice(2);
const chosen = LANGUAGES.filter(({ code }) =>
  codes.length > 0 ? codes.includes(code) : code !== 'en',
);

mkdirSync(FOLDER, { recursive: true });
const browser = await launchBrowser();
if (codes.length === 0 || codes.includes('readme')) await takeReadmePictures(browser);
for (const language of chosen) {
  const world = await createWorld(browser);
  for (const theme of THEMES) {
    const phone = await world.openPhone({ theme });
    await takePictures(phone, language, `${FOLDER}/${language.code}-${theme}`);
  }
  await world.close();
  console.log(`${language.label}: ${FOLDER}/${language.code}-*.png`);
}
await browser.close();

async function takePictures(phone: Phone, { code, label }: LanguageEntry, path: string) {
  const { TABLE }: { TABLE: TranslationTable } = await import(`../../src/i18n/tables/${code}.ts`);
  let taken = 0;

  /** Finds a control by its English name. */
  const find = (name: string, role: 'button' | 'tab' | 'checkbox' = 'button') =>
    phone.page.getByRole(role, { name: TABLE[name] ?? name, exact: true }).last();
  async function keep(): Promise<void> {
    // Balances and images load a moment later.
    await phone.page.waitForTimeout(1000);
    taken += 1;
    await phone.page.screenshot({ path: `${path}-${String(taken).padStart(2, '0')}.png` });
  }
  async function visit(...names: readonly string[]): Promise<void> {
    for (const name of names) await find(name).or(find(name, 'tab')).last().click();
    await keep();
  }

  await createWallet(phone);
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByRole('button', { name: 'App language' }).click();
  await phone.page.getByRole('button', { name: `${code.toUpperCase()}, ${label}` }).click();
  await find('Lock wallet').waitFor();
  await keep();
  await visit('Security settings');
  await visit('Discover');
  await visit('Chat');
  await visit('Wallet');
  await visit('Receive');
  await visit('Wallet', 'Send');
  const [recipient, amount] = ['Recipient address', 'Amount to send'].map((name) =>
    phone.page.getByRole('textbox', { name: TABLE[name] ?? name }),
  );
  await recipient?.fill(KNOWN_ADDRESSES.ethereum);
  await amount?.fill('0.1');
  await visit('Review send');
  await visit('Approve');

  await loseWallet(phone);
  await keep();
  await visit('Get started');
  await visit('Skip login');
  await find('I have written down my recovery phrase', 'checkbox').click();
  await visit('Continue');
}

/** Deletes the wallet, so that the phone starts anew in the chosen language. */
async function loseWallet(phone: Phone): Promise<void> {
  await phone.page.goto(`${phone.address}icon.svg`);
  await phone.page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        const deletion = indexedDB.deleteDatabase('dadu-vault');
        deletion.onsuccess = () => resolve(null);
        deletion.onerror = reject;
      }),
  );
  await phone.restart();
}
