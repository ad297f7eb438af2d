/*
 * Sends gold packets and transfers of USDC through chats and checks who gets the money. Ann's
 * phone creates transfers at the pay service and posts them in a chat; the other phones claim them
 * there, and Ann's phone releases the money when it learns of a claim. The journeys disturb this
 * path with lost connections, claims at the same moment, a second phone with the same wallet and a
 * failed creation. `transfersIn` ties the steps together: it finds the transfers through the
 * recorded calls to the service, whose state the checks then compare.
 */
import { generateSecretKey, getPublicKey } from 'nostr-tools/pure';
import { expect } from 'vitest';
import { button, field, joinChat, openTab, press, startChat } from './chat-steps.ts';
import { journey, type Phone, type World } from './kit.ts';
import { importWallet, keepNewPhrase, logIn } from './steps.ts';

const DAY_MS = 24 * 60 * 60_000;

/**
 * Several buttons can have the same name, as with `Gold packet` in the message field and in the
 * form. The last one in the document is taken.
 */
const tap = ({ page }: Phone, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
const choose = ({ page }: Phone, name: string) => page.getByRole('tab', { name }).click();

/** Opens the phone of Ann, who is signed in and has turned gold packets on. */
async function openGiver(world: World): Promise<Phone> {
  const ann = await world.openPhone();
  await press(ann, 'Get started');
  await logIn(ann.page, 'ann@example.com', 'secret');
  await keepNewPhrase(ann);
  await openTab(ann, 'Profile');
  for (const name of ['Advanced Mode', 'Gold packets']) {
    await ann.page.getByRole('switch', { name }).click();
  }
  await openTab(ann, 'Chat');
  return ann;
}

async function startGroup(phone: Phone, ...members: readonly string[]): Promise<void> {
  await press(phone, 'New group');
  await field(phone, 'Group name').fill('Boat trip');
  for (const member of members) {
    await field(phone, 'handle@chat.dadu.localhost or npub').fill(member);
    await press(phone, 'Add member');
  }
  await press(phone, 'Create group');
}

/** Opens the packet form from the message field and enters an amount of USDC on Base. */
async function openForm(phone: Phone, kind: string, amount: string): Promise<void> {
  await tap(phone, 'Gold packet');
  await tap(phone, kind);
  await field(phone, 'Amount').fill(amount);
}

/**
 * `Done` is pressed after `Sent` has appeared, so that the form isn't left while the message is
 * still on its way.
 */
async function sendInChat(phone: Phone): Promise<void> {
  await tap(phone, 'Send in chat');
  await button(phone, 'Sent').waitFor();
  await tap(phone, 'Done');
}

/** Every transfer that the pay service was asked for, without duplicates. */
function transfersIn({ sandbox }: World) {
  // A retry repeats the token of its first attempt, so two calls can lead to the same transfer,
  // which the set keeps once. The order is that of the first calls, so the last entry is the
  // newest transfer. A token without a transfer gives `undefined`, which is why callers write
  // `share?.`.
  const { pay, etransfers } = sandbox.services;
  const creations = pay.calls.filter(({ name }) => name === 'etransfer-create');
  return [...new Set(creations.map(({ fields }) => etransfers.find(fields.token ?? '')))];
}

journey('a friend claims a gold packet, and a transfer sent while offline', async ({ world }) => {
  const ann = await openGiver(world);
  const bob = await world.openPhone({ which: 2, theme: 'dark' });
  await bob.page.setViewportSize({ width: 320, height: 568 });
  await startChat(ann, await joinChat(bob));
  await openForm(ann, 'Gold packet', '20');
  await field(ann, 'Greeting').fill('For your boat');
  await tap(ann, 'Continue');
  await sendInChat(ann);
  await press(ann, /^You: Gold packet/);
  await ann.page.getByText(/^You sent this yourself/).waitFor();
  await press(ann, 'Go back');

  await press(bob, /1 unread, Gold packet/);
  // Bob loses the network before he opens the packet, so the first attempt to load it must end in
  // a message. After that the same view has to recover once he is online again.
  await bob.setOnline(false);
  await press(bob, /: Gold packet, For your boat, Tap to open, \d\d:\d\d$/);
  await bob.page.getByText('Could not reach the transfer page.').waitFor();
  await bob.setOnline(true);
  await press(bob, 'Claim funds');
  await button(ann, /^You: Gold packet, For your boat, Claimed/).waitFor();
  // Ann's phone receives the claim and pays.
  await bob.page.getByText('FUNDS DELIVERED').waitFor();
  await press(bob, 'Done');
  await button(bob, /: Gold packet, For your boat, Claimed/).waitFor();

  // Bob's app is closed while Ann sends the transfer, so he finds it as an unread message when he
  // starts it again.
  await bob.page.close();
  await openForm(ann, 'Send a transfer', '5');
  await choose(ann, '7 days');
  await tap(ann, 'Continue');
  await sendInChat(ann);
  const transfer = transfersIn(world).at(-1);
  // Changes the service's own record: the transfer now ends a day earlier than Ann's choice of
  // seven days, as though it had already been waiting for a day.
  if (transfer) transfer.expiresAt -= DAY_MS;
  await bob.restart();
  await press(bob, 'Unlock');
  await openTab(bob, 'Chat');
  await press(bob, /1 unread, Transfer/);
  await press(bob, /: Transfer, Tap to accept/);
  await button(bob, 'Claim funds').waitFor();
  // The app closes before the answer to the claim arrives.
  const isClaimed = new Promise<void>((resolve) => {
    // Catches Bob's claim on its way to the service. Other requests go on as usual, but the claim
    // is neither passed on nor answered, so his app is left waiting.
    void bob.page.route('**/transfer/*', (route) => {
      const fields = new URLSearchParams(route.request().postData() ?? '');
      if (fields.get('action') !== 'submit') return route.continue();
      const [destination, mac] = [fields.get('destination'), fields.get('mac')];
      // Writes the claim into the service's record by hand, as if it had arrived. The service now
      // waits for a release while Bob's app doesn't know that its claim succeeded.
      Object.assign(transfer ?? {}, { destination, mac, status: 'awaiting_release' });
      resolve();
    });
  });
  await press(bob, 'Claim funds');
  // The restart must come after the claim is recorded. Earlier, it would test a claim that was
  // never made.
  await isClaimed;
  await bob.restart();
  await press(bob, 'Unlock');
  // Ann learns of the claim after Bob's restart, so his app has to pick up the unfinished claim
  // without another press.
  await button(ann, /^You: Transfer, Claimed/).waitFor();
});

/** Presses the button until there is a share, or until no share is left. */
async function claimShare(phone: Phone): Promise<string | null> {
  const end = phone.page.getByText(/is completing this transfer|^Every share/);
  // `isVisible` answers at once, so the loop alternates between looking and pressing. The button
  // can be missing or disabled for a moment; the short timeout and the ignored failure then lead
  // to another look.
  while (!(await end.isVisible())) {
    await button(phone, 'Claim funds')
      .click({ timeout: 500 })
      .catch(() => {});
  }
  return end.textContent();
}

journey('three people open a lucky draw with two shares at the same time', async ({ world }) => {
  const ann = await openGiver(world);
  const bob = await world.openPhone({ which: 2 });
  const cyd = await world.openPhone({ theme: 'dark' });
  // Ann is a member too, so three people compete for two shares.
  await startGroup(ann, await joinChat(bob), await joinChat(cyd));
  await openForm(ann, 'Gold packet', '30');
  await choose(ann, '2 surprise shares');
  await tap(ann, 'Continue');
  await sendInChat(ann);

  for (const phone of [bob, cyd]) await press(phone, /^Boat trip/);
  const all = [ann, bob, cyd];
  // Every phone has the claim button in view before the first one presses it. Otherwise an early
  // phone could be done before the others have started.
  for (const phone of all) {
    await press(phone, /Best wishes!, Opened 0 of 2, Tap to open/);
    await button(phone, 'Claim funds').waitFor();
  }
  const ends = await Promise.all(all.map(claimShare));
  // `ends` has the order of `all`, so `late` is also the index of the phone that got nothing. An
  // index of 0 means Ann; -1 would mean that nobody was late, which the check below rules out.
  const late = ends.indexOf('Every share of this red packet has been opened.');
  expect(ends.filter((end) => end?.startsWith('The sender')).length).toBe(2);
  expect(late).toBeGreaterThanOrEqual(0);

  // Ann's view depends on how she fared: it has `Done` if she was the late one and `Back` if she
  // has a share.
  await press(ann, late === 0 ? 'Done' : 'Back');
  await button(ann, /Best wishes!, Opened 2 of 2, Claimed/).waitFor();
  await ann.page.getByText(/transfer\(s\) released automatically/).waitFor();
  const shares = transfersIn(world);
  // USDC has six decimals, so 30 USDC is 30_000_000n. The sizes of the two shares are left to
  // chance, but their sum must match exactly; 12 and 18 would do, for example.
  expect(shares.reduce((sum, share) => sum + (share?.amountBase ?? 0n), 0n)).toBe(30_000_000n);
  await expect
    .poll(() => transfersIn(world).map((share) => share?.status))
    .toEqual(['delivered', 'delivered']);
});

/** Imports a wallet that other phones have too and opens its chat. Returns its public key. */
async function importChat(phone: Phone): Promise<string> {
  await importWallet(phone);
  await openTab(phone, 'Chat');
  // The label has the form `Copy your chat key: npub1…`, and the part after the colon and space is
  // the key.
  const label = await button(phone, /^Copy your chat key: npub1/).getAttribute('aria-label');
  return label?.split(': ')[1] ?? '';
}

journey('a friend with two phones gets one share, not two', async ({ world }) => {
  const ann = await openGiver(world);
  const phones = [await world.openPhone({ which: 2 }), await world.openPhone({ theme: 'dark' })];
  // Both phones hold the same wallet and so return the same key. One of them is enough to invite
  // this friend.
  const [bob = ''] = await Promise.all(phones.map(importChat));
  // The second member is a fresh key without a phone. With Ann and Bob that makes three members,
  // which matches the three shares expected below.
  await startGroup(ann, bob, getPublicKey(generateSecretKey()));
  await openForm(ann, 'Gold packet', '30');
  await tap(ann, 'Continue');
  await sendInChat(ann);
  for (const phone of phones) {
    await press(phone, /^Boat trip/);
    await press(phone, /Best wishes!, Opened 0 of 3, Tap to open/);
    await button(phone, 'Claim funds').waitFor();
  }
  const [first, second] = phones as [Phone, Phone];
  // The first phone asks for payment to a different address, so the two claims aren't simply
  // identical. The second phone must still be led to the share that its owner already has.
  await field(first, 'Your wallet address').fill(`0x${'cd'.repeat(20)}`);
  await press(first, 'Claim funds');
  await first.page.getByText('FUNDS DELIVERED').waitFor();
  await press(second, 'Claim funds');
  await second.page.getByText('FUNDS DELIVERED').waitFor();
  const states = transfersIn(world).map((share) => share?.status);
  // Sorting makes it irrelevant which share was taken. Had the second phone got its own, there
  // would be two `delivered` and one `open`.
  expect(states.toSorted()).toEqual(['delivered', 'open', 'open']);
});

journey('a lucky draw that fails halfway continues there after a retry', async ({ world }) => {
  const ann = await openGiver(world);
  await startGroup(ann, getPublicKey(generateSecretKey()));
  const tokens: (string | null)[] = [];
  await ann.context.route('**/ajax.php', async (route) => {
    const fields = new URLSearchParams(route.request().postData() ?? '');
    if (fields.get('function') !== 'etransfer-create') return route.continue();
    tokens.push(fields.get('token'));
    // Just the third creation fails, and it never reaches the service. The retry is the fourth
    // request and passes.
    if (tokens.length !== 3) return route.continue();
    await route.fulfill({ json: { success: false, response: { error: 'Too busy.' } } });
  });
  await openForm(ann, 'Gold packet', '50000');
  await ann.page.getByText('Insufficient USDC balance.').waitFor();
  // 50000 USDC was more than the balance. 500 is within it, but four shares hold at most 400, so
  // 100 each; five shares hold exactly 500.
  await field(ann, 'Amount').fill('500');
  await choose(ann, '4 surprise shares');
  await ann.page.getByText('4 shares hold at most 400 USDC.').waitFor();
  await choose(ann, '5 surprise shares');
  await tap(ann, 'Continue');
  await ann.page.getByText('Share 3 of 5 could not be created.').waitFor();
  await ann.page.getByText('Too busy.').waitFor();
  await ann.page.getByText('The 2 created shares are safe in your vIrer list.').waitFor();
  await tap(ann, 'Retry');
  await sendInChat(ann);
  await button(ann, /^You: Gold packet, Best wishes!, Opened 0 of 5, Tap to open/).waitFor();
  // The requests are for shares 1, 2, 3, then 3, 4, 5 after the retry: six in all. Share 3 keeps
  // its token, so there are five different ones, and shares 1 and 2 aren't created again.
  expect([tokens.length, new Set(tokens).size]).toEqual([6, 5]);
  const amounts = transfersIn(world).map((share) => share?.amountBase);
  // At the limit there is no room for chance: 500 USDC in five shares of at most 100 makes each
  // one 100_000_000n.
  expect(amounts).toEqual(Array(5).fill(100_000_000n));
});
