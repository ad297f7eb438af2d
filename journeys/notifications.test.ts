/*
 * Registers a phone for push messages, silences the gateway, and switches notifications off. The
 * gateway's `owners` set shows what it has really been told, while the switch shows only the
 * phone's own state. The two may differ until a restart with a working gateway.
 */
import { expect } from 'vitest';
import { journey, type Phone } from './kit.ts';
import { importWallet } from './steps.ts';

/**
 * The state is part of the locator, so waiting for it also checks that the switch has flipped.
 */
const theSwitch = ({ page }: Phone, checked: boolean) =>
  page.getByRole('switch', { name: 'Message notifications', checked });

journey(
  'if notifications are switched off while the push gateway is down, it is told after a restart',
  async ({ world }) => {
    const { push, media } = world.sandbox.services.chat;
    const phone = await world.openPhone({ permissions: ['notifications'] });
    await importWallet(phone);
    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await phone.page.getByRole('switch', { name: 'Advanced Mode' }).click();
    await theSwitch(phone, false).click();
    await theSwitch(phone, true).waitFor();
    expect(push.owners.size).toBe(1);

    media.scripts.behave('silent');
    await theSwitch(phone, true).click();
    // The switch changes at once. The request itself only times out after ten seconds.
    await theSwitch(phone, false).waitFor({ timeout: 8000 });
    await phone.restart();
    await phone.page.getByRole('button', { name: 'Unlock' }).waitFor();
    // The first restart happens while the gateway is still silent, so the registration must
    // remain.
    expect(push.owners.size).toBe(1);

    media.scripts.behave('normal');
    await phone.restart();
    await expect.poll(() => push.owners.size).toBe(0);
  },
);
