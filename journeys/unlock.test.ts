import { expect } from 'vitest';
import { addBiometric, moveVaultClock } from './core-kit.ts';
import { journey, type Phone } from './kit.ts';
import {
  createWallet,
  drawPattern,
  importWallet,
  inWallet,
  openSecurity,
  seePassing,
  setPattern,
  setPin,
  startOnboarding,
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

const addSecondFactor = async (
  phone: Phone,
  name: string,
  enter: (phone: Phone) => Promise<void>,
) => {
  await phone.page.getByRole('button', { name: '+ Require biometric too' }).click();
  await enter(phone);
  await phone.page.getByText(name).waitFor();
};

/** How each lock is set, and what opens the wallet after a restart. */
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
  'ten wrong entries erase the wallet, and a new one shows nothing of it',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    await importWallet(phone);
    const { press } = await openSecurity(phone);
    await setPin(phone, PIN);
    await press(ERASE);
    await typePin(phone, PIN);
    await press('Turn on');
    await page.getByRole('button', { name: ERASE, pressed: true }).waitFor();
    await phone.restart();

    for (let entry = 1; entry < 10; entry += 1) {
      await typePin(phone, '000000');
      await phone.page.getByLabel('0 digits entered of 6').waitFor();
      await moveVaultClock(phone.page, 3_600_000);
    }
    await typePin(phone, '000000');
    await phone.page.getByText(/The wallet on this device was erased/).waitFor();

    await phone.restart();
    await startOnboarding(phone);
    expect(await phone.page.getByText('abandon').count()).toBe(0);
  },
);
