/*
 * Follows the wallet's lock through reloads and restarts: opening it with each kind of lock,
 * coping with a biometric reader that fails, recovering when the vault's files are gone, and
 * erasing the wallet after ten wrong PINs. A table pairs the step that sets a lock with the step
 * that opens it, and a later journey borrows one of the setting steps. Opening the address again
 * keeps the browser's storage, so the app then meets the lock that was set earlier in the same
 * journey.
 */
import { expect } from 'vitest';
import { addBiometric, moveVaultClock } from './core-kit.ts';
import { journey, type Phone } from './kit.ts';
import { readStored } from './read-stored.ts';
import {
  createWallet,
  drawPattern,
  importPhrase,
  importWallet,
  inWallet,
  KNOWN_ADDRESSES,
  keepNewPhrase,
  logIn,
  openSecurity,
  PLAY_MONEY,
  seePassing,
  setPattern,
  setPin,
  typePin,
} from './steps.ts';

const PIN = '135790';
const ERASE = 'Erase wallet after 10 failed attempts';

const typeIt = (phone: Phone) => typePin(phone, PIN);
const drawIt = (phone: Phone) => drawPattern(phone, phone.page.getByLabel('Pattern'));
const touchIt = ({ page }: Phone) =>
  page.getByRole('button', { name: 'Unlock with biometrics' }).click();

async function setBiometric(phone: Phone): Promise<void> {
  await phone.page.getByRole('radio', { name: 'Biometric' }).click();
  await seePassing(phone, 'Biometric Lock Active');
}

/**
 * The first factor has to be active already, because `enter` repeats it after the button is
 * pressed. For the PIN, `setPin` runs first and `typeIt` then types the same digits again.
 */
const addSecondFactor = async (
  phone: Phone,
  name: string,
  enter: (phone: Phone) => Promise<void>,
) => {
  await phone.page.getByRole('button', { name: '+ Require biometric too' }).click();
  await enter(phone);
  await phone.page.getByText(name).waitFor();
};

/** For each lock: how it is set, and how the wallet is opened after a restart. */
const LOCKS: Readonly<
  Record<string, [(phone: Phone) => Promise<void>, (phone: Phone) => Promise<void>]>
> = {
  pin: [(phone) => setPin(phone, PIN), typeIt],
  pattern: [setPattern, drawIt],
  biometric: [setBiometric, touchIt],
  'pin and biometric': [
    async (phone) => {
      await setPin(phone, PIN);
      await addSecondFactor(phone, 'PIN + biometric lock active', typeIt);
    },
    typeIt,
  ],
};

for (const [name, [setLock, unlock]] of Object.entries(LOCKS)) {
  journey(`a restart with the lock "${name}"`, async ({ world }) => {
    const phone = await world.openPhone();
    // The reader is added whatever the lock is, before the wallet exists, so these journeys differ
    // only in the lock itself.
    await addBiometric(phone.page);
    await createWallet(phone);
    await openSecurity(phone);
    await setLock(phone);
    await phone.page.goto(phone.address);
    await unlock(phone);
    await inWallet(phone);
  });
}

journey(
  'the wallet can be opened if the fingerprint reader refuses or is missing',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const reader = await addBiometric(page);
    await createWallet(phone);
    await openSecurity(phone);
    await setBiometric(phone);
    await page.goto(phone.address);
    // The reader worked while the lock was set and fails only after the reload, so the lock itself
    // is in order.
    await reader.setState('missing');
    await touchIt(phone);
    // The app itself notices the missing reader. The browser's question would stay open for much longer.
    await page.getByText('This device has no biometric now.').waitFor({ timeout: 15_000 });

    await reader.setState('refuses');
    const reset = page.getByRole('button', { name: /Reset vault/ });
    // Refusals 1 and 2 show a text that starts with "Cancelled". Refusal 3 shows the one saying
    // that something may have been invalidated, and the journey then presses the reset button.
    for (let time = 1; time <= 3; time += 1) {
      await touchIt(phone);
      await page.getByText(time < 3 ? /^Cancelled/ : /may have been invalidated/).waitFor();
    }
    await reset.click();
    const erase = page.getByRole('button', { name: 'Erase wallet' });
    // Asking for the reset erases nothing yet: the button starts out disabled, and after "Cancel"
    // the working reader still opens the same wallet.
    expect(await erase.isDisabled()).toBe(true);
    await page.getByRole('button', { name: 'Cancel' }).click();
    await reader.setState('works');
    await touchIt(phone);
    await inWallet(phone);
  },
);

journey('a refused fingerprint after the PIN isn’t a wrong entry', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  const reader = await addBiometric(page);
  await createWallet(phone);
  await openSecurity(phone);
  // Index 0 is the half of the pair that sets the lock. The opening half isn't used, because here
  // the PIN is right and the fingerprint after it is refused.
  await LOCKS['pin and biometric']?.[0](phone);
  await page.goto(phone.address);
  await reader.setState('refuses');
  await typeIt(phone);
  await page.getByText('Cancelled. Tap the padlock to try again.').waitFor();
  await reader.setState('works');
  // The refusal ends the whole attempt, so the PIN has to be typed again before the reader is
  // asked once more.
  await typeIt(phone);
  await inWallet(phone);
});

journey('a wallet whose file the browser has deleted asks for its phrase', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await page.evaluate(async () => {
    const folder = await navigator.storage.getDirectory();
    // `removeEntry` rejects for a name that doesn't exist, so the catch lets the loop go on if one
    // of the two files is absent.
    for (const name of ['a', 'b']) await folder.removeEntry(`dadu-vault-${name}`).catch(() => {});
  });
  await page.goto(phone.address);
  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByText("This browser has deleted the wallet's file.").waitFor();
  await page.getByRole('button', { name: /^Reset vault and recover/ }).click();
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Erase wallet' }).click();
  // The erased wallet can be imported from its phrase in the same browser, so the reset must leave
  // the app ready for a new start.
  await page.goto(phone.address);
  await importWallet(phone);
});

const EMAIL = 'ann@example.com';
const OLD_TRACES = [
  EMAIL,
  KNOWN_ADDRESSES.ethereum,
  KNOWN_ADDRESSES.bitcoin,
  '2000000000000000000',
];
/**
 * Keeps the order of `OLD_TRACES`, so finding all of them gives a list equal to that one, and
 * finding none gives an empty list.
 */
const findTraces = async (phone: Phone) => {
  const stored = await readStored(phone);
  return OLD_TRACES.filter((trace) => stored.includes(trace));
};

journey('ten wrong entries erase the wallet, and none of its data is left', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, EMAIL, 'secret');
  await importPhrase(phone);
  await page.getByText(PLAY_MONEY).waitFor();
  // Proves that the traces can be found while the wallet exists. Without this, the empty result
  // after the erasure would prove nothing.
  await expect.poll(() => findTraces(phone)).toEqual(OLD_TRACES);

  const { press } = await openSecurity(phone);
  await setPin(phone, PIN);
  await press(ERASE);
  await typePin(phone, PIN);
  await press('Turn on');
  await page.getByRole('button', { name: ERASE, pressed: true }).waitFor();
  await phone.restart();

  // Nine wrong entries must leave the wallet in place, and each ends with an empty PIN field. The
  // tenth stands apart below because it ends with the message about the erasure instead.
  for (let entry = 1; entry < 10; entry += 1) {
    await typePin(phone, '000000');
    await phone.page.getByLabel('0 digits entered of 6').waitFor();
    await moveVaultClock(phone.page, 3_600_000);
  }
  await typePin(phone, '000000');
  await phone.page.getByText(/The wallet on this device was erased/).waitFor();
  // The person who guessed still holds the phone and may not restart the app, so the data must be gone now.
  await expect.poll(() => findTraces(phone)).toEqual([]);

  await phone.restart();
  await phone.page.getByRole('button', { name: 'Get started' }).click();
  const email = phone.page.getByRole('textbox', { name: 'Dadr Ovadodi email' });
  expect(await email.inputValue()).toBe('');
  await phone.page.getByRole('button', { name: 'Skip login' }).click();
  await phone.page.getByText('Create your wallet').waitFor();
  // Without a network, a balance on the screen could only come from the old wallet.
  await phone.setOnline(false);
  await keepNewPhrase(phone);
  await phone.page.getByText('BTC', { exact: true }).waitFor();
  expect(await phone.page.getByText(/9858|306fyu|37,256/).count()).toBe(0);
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByText('Not signed in').waitFor();
  // Looks a second time, now that the app has been restarted and a new wallet has been made on the
  // same storage.
  expect(await findTraces(phone)).toEqual([]);
});
