/*
 * Checks that choices made on the Profile tab outlast a restart, and that two phones can hand over
 * a wallet by reading codes from each other's screens. In the second journey both phones run in
 * one browser with one fake camera. Each code is therefore read from one screen and put before the
 * camera before the other phone scans, in the order offer, then reply.
 */
import { expect } from 'vitest';
import { createFakeCamera, readCode } from './camera-kit.ts';
import { createWorld, journey, launchBrowser, type Phone } from './kit.ts';
import { createWallet, importWallet, inWallet, KNOWN_PHRASE, setPin } from './steps.ts';

const PIN = '135790';

/**
 * The returned function keeps the page that the phone had at the time of the call, which is why
 * the first journey asks for a new one after the restart.
 */
async function openProfile({ page }: Phone) {
  await page.getByRole('tab', { name: 'Profile' }).click();
  return (name: string) => page.getByRole('button', { name, exact: true }).click();
}

journey('theme, currency and language are kept after a restart', async ({ world }) => {
  const phone = await world.openPhone();
  await createWallet(phone);
  let press = await openProfile(phone);
  await phone.page.getByRole('tab', { name: 'Dark' }).click();
  await press('Display currency');
  await press('€, Euro');

  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await inWallet(phone);
  press = await openProfile(phone);
  await phone.page.getByRole('tab', { name: 'Dark', selected: true }).waitFor();
  await phone.page.getByText('EUR', { exact: true }).waitFor();

  await press('App language');
  await press('DE, German');
  await phone.page.getByText('Deutsch').waitFor();
  await phone.restart();
  // The language must already be set on the start screen, because nobody has unlocked the app yet.
  await phone.page.locator('html[lang="de"]').waitFor();
});

// The fake camera is handed over as launch arguments, which a running browser can't take, so this
// journey starts a browser of its own.
journey('one phone hands its wallet to another', async () => {
  const camera = createFakeCamera();
  const browser = await launchBrowser(camera.browserArgs);
  const world = await createWorld(browser);
  try {
    const [old, next] = await Promise.all([
      world.openPhone({ permissions: ['camera'] }),
      world.openPhone({ permissions: ['camera'], which: 2 }),
    ]);
    await importWallet(old);
    const press = await openProfile(old);
    await press('Security settings');
    await setPin(old, PIN);
    await press('Go back');

    await next.page.getByRole('button', { name: 'Get started' }).click();
    await next.page.getByRole('button', { name: 'Skip login' }).click();
    await next.page.getByRole('button', { name: 'Pair with your other device' }).click();
    const offer = next.page.getByRole('img', { name: 'Pair with your other device' });
    camera.show(await readCode(offer));

    await press('Add a device');
    await press('Add this device');
    // If several dialogs carry this name, the one that comes last in the page is used. The locator
    // is evaluated again at each use, so it also finds the question when it opens a second time.
    const question = old.page.getByRole('dialog', { name: 'Add a device' }).last();
    // Refusing the PIN once must end in a message instead of a reply code, and the same button
    // must work again afterwards.
    await question.getByRole('button', { name: 'Cancel' }).click();
    await old.page.getByText('Could not read your recovery phrase.').waitFor();
    await press('Add this device');
    await question.locator('input').fill(PIN);
    await question.getByRole('button', { name: 'Confirm' }).click();
    const sealed = old.page.getByRole('img', { name: 'Add a device' });
    camera.show(await readCode(sealed));

    await next.page.getByRole('button', { name: 'Scan the reply code' }).click();
    const digits = next.page.getByText(/^\d{3}-\d{3}$/);
    // Both phones must show the same six digits, in a form like 123-456.
    expect(await old.page.getByText(/^\d{3}-\d{3}$/).textContent()).toBe(
      await digits.textContent(),
    );
    await press('Done');
    await next.page.getByRole('button', { name: 'Continue' }).click();
    await inWallet(next);
    const pressNext = await openProfile(next);
    await pressNext('Security settings');
    await pressNext('Reveal recovery phrase');
    // Seeing the last word of the phrase is enough here. The fallback only satisfies the type,
    // because split returns at least one item.
    await next.page.getByText(KNOWN_PHRASE.split(' ').at(-1) ?? '', { exact: true }).waitFor();
  } finally {
    await world.close();
    await browser.close();
    camera.remove();
  }
});
