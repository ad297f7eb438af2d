/*
 * Tests that a payment and a message hop from phone to phone by mesh radio, and stop after a
 * limited number of hops. The first and the fifth phone are complete apps in a browser, while the
 * phones between and behind them run just the mesh code in this process. Phones stand on a line
 * and reach only their neighbours, so the test moves the cargo on by adding the next phone and
 * then removing the one before.
 */
import { expect } from 'vitest';
import { nearbyOf } from '../sandbox/air/test-nearby.ts';
import { startPhone } from '../src/mesh/test-phone.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { reachAir } from './air-kit.ts';
import { button, field, joinChat, openTab, startChat } from './chat-steps.ts';
import { journey, type Phone, type World } from './kit.ts';
import { expectPayments, goOffline, press, SLOW, signOffline } from './offline-kit.ts';

async function openMesh(phone: Phone): Promise<void> {
  await openTab(phone, 'Wallet');
  await press(phone, 'Receive');
  await press(phone, 'Deliver a payment');
  await press(phone, 'Open mesh mode');
  await press(phone, 'Open for 10 minutes');
  await phone.page.getByText('Waiting for nearby phones…').waitFor();
}

/** A phone at a position on a line, with its exchange window open. Only neighbours reach each other. */
async function standAt({ sandbox }: World, place: number) {
  const host = `phone-${place}.localhost`;
  sandbox.services.air.radioOf(host).place = place;
  const [phone, nearby] = [await startPhone(), nearbyOf(sandbox.port, host)];
  let isOpen = true;
  const seen: string[] = [];
  const onStatus = (status: string) => seen.push(status);
  const leftMs = () => (isOpen ? 600_000 : 0);
  // The window runs in the background until `leave`. Its error is ignored, because ending the
  // session may break off an exchange.
  phone.runMeshWindow(nearby, { leftMs, onStatus }).catch(() => {});
  return {
    ...phone,
    // The statuses are joined by commas, so this matches only an exchange that was directly
    // followed by waiting again.
    hasTraded: () => seen.join().includes(`Exchanging with a nearby phone…,${phone.WAITING}`),
    hasBoth: () => phone.carried().length === 1 && phone.filed.length > 0,
    async leave(): Promise<void> {
      // Set before the session ends, so that the window has no time left when it asks again.
      isOpen = false;
      await nearby.endSession();
    },
  };
}

journey(
  'a payment and a message travel over four phones without a network, and no further',
  async ({ world }) => {
    const [first, fifth] = [await world.openPhone(), await world.openPhone({ which: 2 })] as const;
    const { air } = world.sandbox.services;
    // The places 1 to 3 stay free for the carriers that are added one by one below.
    air.radioOf(APP_HOSTS_SANDBOX[1]).place = 4;
    const [, peer] = [await joinChat(first), await joinChat(fifth)];
    await Promise.all([first, fifth].map(reachAir));
    await openTab(first, 'Wallet');
    await goOffline(first);
    await signOffline(first, '0.25');
    await openTab(first, 'Chat');
    await startChat(first, peer);
    await field(first, 'Message').fill('Nobody has a network here');
    await press(first, 'Send');

    await openMesh(first);
    await first.page.getByText('Payments you carry: 1').waitFor();
    // The link breaks in the middle of the first try.
    air.cutAfter(12);
    let carrier = await standAt(world, 1);
    await expect.poll(carrier.hasBoth, SLOW).toBe(true);
    await first.page.getByText('Handed to another phone: 0.25 ETH').waitFor(SLOW);
    for (const place of [2, 3]) {
      const next = await standAt(world, place);
      await expect.poll(next.hasBoth, SLOW).toBe(true);
      // A carrier may leave only after the next phone has both items, or the cargo would be lost
      // with it.
      await carrier.leave();
      carrier = next;
    }
    await fifth.setOnline(false);
    await openMesh(fifth);
    await fifth.page.getByText('Payments you carry: 1').waitFor(SLOW);
    // With the carrier at place 3 gone, the fifth phone can trade only with the sixth.
    await carrier.leave();

    const sixth = await standAt(world, 5);
    // Without a finished exchange, the empty lists below could simply mean that the two phones
    // never met.
    await expect.poll(sixth.hasTraded, SLOW).toBe(true);
    expect([sixth.carried(), sixth.filed]).toEqual([[], []]);
    await sixth.leave();
    // The payment reaches the chain only through the fifth phone, since the first one is still
    // offline.
    await fifth.setOnline(true);
    await expectPayments(world, 250);
    await press(fifth, 'Close mesh mode');
    await press(fifth, 'Done');
    await openTab(fifth, 'Chat');
    await button(fifth, /1 unread, Nobody has a network here/).waitFor(SLOW);
  },
  300_000,
);
