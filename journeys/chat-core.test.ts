/*
 * Tests the messenger's delivery, queue and contact synchronisation without its screens, against
 * the relays of a local sandbox. Each browser context is a phone with its own storage, and each
 * page in it is one run of the app. Closing a page and opening another in the same context is
 * therefore a restart with the stored data. The tests act through `window.phone` and poll its
 * answers, because delivery takes an unknown time. The page is built once, while each test gets a
 * new sandbox.
 */
import { generateMnemonic } from '@scure/bip39';
import { wordlist } from '@scure/bip39/wordlists/english.js';
import { privateKeyFromSeedWords } from 'nostr-tools/nip06';
import { decrypt, getConversationKey } from 'nostr-tools/nip44';
import { generateSecretKey, getPublicKey } from 'nostr-tools/pure';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../sandbox/sandbox.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import type { phone } from './chat-core-page/main.ts';
import { journey } from './kit.ts';
import { buildPage } from './page-kit.ts';
import { KNOWN_PHRASE } from './steps.ts';

/**
 * The import above is only a type, so the page's module doesn't run in Node, where it would
 * replace `Date.now` and fail for lack of a `window`.
 */
declare global {
  interface Window {
    readonly phone: typeof phone;
  }
}

const [ALICE, BOB] = [generateMnemonic(wordlist), generateMnemonic(wordlist)] as const;

let built: Awaited<ReturnType<typeof buildPage>>;
let sandbox: Sandbox;
const contexts: BrowserContext[] = [];

beforeAll(async () => {
  built = await buildPage('chat-core-page');
});
afterAll(() => built.remove());
beforeEach(async () => {
  sandbox = await startSandbox({ app: built.app });
});
afterEach(async () => {
  // `splice(0)` empties the shared list as it hands over the contexts, so the next test doesn't
  // close them again. The phones close before the sandbox they talk to.
  await Promise.all(contexts.splice(0).map((context) => context.close()));
  await sandbox.close();
});

const newPhone = async (browser: Browser): Promise<BrowserContext> => {
  const context = await browser.newContext();
  contexts.push(context);
  return context;
};

/** Starts the app on a phone and leaves it locked. `days` shifts the phone's clock. */
async function start(context: BrowserContext, days = 0): Promise<Page> {
  const page = await context.newPage();
  await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  // `phone` exists once the page's script has run to its last line, which can be later than `goto`
  // resolves.
  await page.waitForFunction(() => 'phone' in window);
  // The function runs in the page and can't see variables of this file, so `days` has to be passed
  // along as an argument.
  await page.evaluate((days) => window.phone.start(days), days);
  return page;
}

const unlock = (page: Page, phrase: string) =>
  page.evaluate((phrase) => window.phone.unlock(phrase), phrase);
const send = (page: Page, peer: string, texts: readonly string[]) =>
  page.evaluate(([peer, texts]) => window.phone.send(peer, ...texts), [peer, texts] as const);
const textsFrom = (page: Page, key: string) =>
  page.evaluate((key) => window.phone.textsFrom(key), key);
/**
 * A rejected call counts as "not yet", just like `false`, and is repeated every 100 ms for up to a
 * minute.
 */
const until = (isTrue: () => Promise<boolean>) =>
  vi.waitFor(async () => expect(await isTrue()).toBe(true), { timeout: 60_000, interval: 100 });

journey('messages to a phone that was off arrive once and in order', async ({ browser }) => {
  const [alice, bob] = [await newPhone(browser), await newPhone(browser)];
  const bobBefore = await start(bob, -8);
  const bobKey = await unlock(bobBefore, BOB);
  const expected: string[] = [];
  let aliceKey = '';

  // The rounds go from the oldest to the newest, so `expected` is also in order of time. Six
  // rounds of 25 texts make 150.
  for (const days of [-8, -7, -5, -2, -1, -0.5]) {
    const page = await start(alice, days);
    aliceKey = await unlock(page, ALICE);
    // Each text is unique, such as "-8 days, 0", so the comparison at the end reveals a lost,
    // doubled or misplaced one.
    const texts = Array.from({ length: 25 }, (_, at) => `${days} days, ${at}`);
    await send(page, bobKey, texts);
    expected.push(...texts);
    // Alice's page may close only when her queue is empty, or part of the round would wait for her
    // next start.
    await until(async () => (await page.evaluate(() => window.phone.countWaiting())) === 0);
    await page.close();
    // Bob's phone receives the first messages, and is then switched off for a week.
    if (days > -8) continue;
    await until(async () => (await textsFrom(bobBefore, aliceKey)).length === 25);
    // The first 25 messages have to be stored before the page closes, because Bob's next run
    // begins with what is stored.
    await bobBefore.evaluate(() => window.phone.settle());
    await bobBefore.close();
  }

  const interrupted = await start(bob);
  await unlock(interrupted, BOB);
  // The 26th message shows that catching up has begun. The page then closes without `settle`, so
  // the next run has to continue from a partly stored state.
  await until(async () => (await textsFrom(interrupted, aliceKey)).length > 25);
  await interrupted.close();

  const page = await start(bob);
  await unlock(page, BOB);
  // With `>=`, a doubled message ends the wait too, and the comparison below then shows it instead
  // of a timeout.
  await until(async () => (await textsFrom(page, aliceKey)).length >= expected.length);
  expect(await textsFrom(page, aliceKey)).toEqual(expected);

  await page.evaluate(() => window.phone.lock());
  const sender = await start(alice);
  await unlock(sender, ALICE);
  await send(sender, bobKey, ['are you there?', 'hello?']);
  await until(async () => (await sender.evaluate(() => window.phone.countWaiting())) === 0);
  // Something that must not happen can't be awaited, so the locked phone gets half a second in
  // which a message could wrongly appear.
  await page.waitForTimeout(500);
  expect(await textsFrom(page, aliceKey)).toEqual(expected);
  await unlock(page, BOB);
  // This waits for both new messages, which means at least 152 texts.
  await until(async () => (await textsFrom(page, aliceKey)).length > expected.length + 1);
  expect(await textsFrom(page, aliceKey)).toEqual([...expected, 'are you there?', 'hello?']);
});

journey('a group message that no relay accepted is sent after a restart', async ({ browser }) => {
  const [alice, bob] = [await newPhone(browser), await newPhone(browser)];
  const reader = await start(bob);
  const bobKey = await unlock(reader, BOB);
  const { relays } = sandbox.services.chat;
  // The relays must ignore events before the sender starts, so that the whole group message stays
  // in her queue.
  for (const relay of relays) relay.judge(() => 'ignore');

  const sender = await start(alice);
  await unlock(sender, ALICE);
  // With Bob, the message has 15 recipients, and so 15 separate events to keep and send again.
  const others = Array.from({ length: 14 }, () => getPublicKey(generateSecretKey()));
  await sender.evaluate(
    (members) => window.phone.sendToGroup(members, 'hello'),
    [bobKey, ...others],
  );
  await sender.evaluate(() => window.phone.settle());
  await sender.close();

  for (const relay of relays) relay.judge(() => 'take');
  // This run is not unlocked. The queue has to empty through the work that `start` begins, without
  // the seed phrase.
  const again = await start(alice);
  // The stored queue must be loaded first. Until then it looks empty.
  await again.evaluate(() => window.phone.settle());
  await until(async () => (await again.evaluate(() => window.phone.countWaiting())) === 0);
  // The first tag of a stored event names its recipient. Both lists are sorted because the order
  // of arrival doesn't matter, but a missing or repeated recipient still fails the test.
  const recipients = relays[0]?.store.all().map(({ tags }) => tags[0]?.[1]);
  expect(recipients?.sort()).toEqual([bobKey, ...others].sort());
  await until(async () => (await textsFrom(reader, 'g:all')).length === 1);
});

journey('two phones with the same seed phrase synchronise their contacts', async ({ browser }) => {
  const [first, second] = [await newPhone(browser), await newPhone(browser)];
  const [ann, ben, cid] = ['a', 'b', 'c'].map((digit) => digit.repeat(64)) as [string, ...string[]];
  /**
   * Restarts the app and unlocks it. With each unlock, phones that share a seed phrase exchange changed
   * contacts.
   */
  async function open(context: BrowserContext): Promise<Page> {
    for (const page of context.pages()) {
      // The changes of the old run have to be stored before its page closes, or the new run
      // wouldn't know them.
      await page.evaluate(() => window.phone.settle());
      await page.close();
    }
    const page = await start(context);
    await unlock(page, KNOWN_PHRASE);
    return page;
  }
  const see = (page: Page, names: string) =>
    until(async () => (await page.evaluate(() => window.phone.contacts().join())) === names);
  const seePublished = (name: string) => until(async () => readPublishedContacts().includes(name));

  const one = await open(first);
  await one.evaluate(
    ([ann = '', ben = '']) => {
      window.phone.addContact(ann, 'Ann');
      window.phone.addContact(ben, 'Ben');
    },
    [ann, ben],
  );
  // The contacts were added after the unlock, so it takes another one to publish them.
  await open(first);
  await seePublished('Ben');

  const two = await open(second);
  await see(two, 'Ann,Ben');
  await two.evaluate(
    ([ann = '', cid = '']) => {
      window.phone.removeContact(ann);
      window.phone.addContact(cid, 'Cid');
    },
    [ann, cid],
  );
  // The first phone's page is still open and hasn't heard of the second phone's changes. Now each
  // phone has a change that the other lacks, and merging must keep both: Ann gone, Cid added and
  // Ben renamed.
  const [still] = first.pages();
  await still?.evaluate((ben = '') => window.phone.renameContact(ben, 'Benny'), ben);
  await open(second);
  await seePublished('Cid');
  await see(await open(first), 'Benny,Cid');
  await seePublished('Benny');
  await see(await open(second), 'Benny,Cid');
});

/**
 * The contact names that the chat service's relay stores. They can be decrypted only with the seed phrase.
 */
function readPublishedContacts(): string[] {
  const secret = privateKeyFromSeedWords(KNOWN_PHRASE);
  const [relay] = sandbox.services.chat.relays;
  const event = relay?.store.all().find(({ tags }) => tags[0]?.[1] === 'dadu:contacts:v1');
  // Before the first publication the list is empty, so `seePublished` keeps polling.
  if (!event) return [];
  // The contacts are encrypted from the user to himself, so the key comes from his own secret key
  // and his own public key.
  const text = decrypt(event.content, getConversationKey(secret, getPublicKey(secret)));
  const contacts: { name: string }[] = Object.values(JSON.parse(text).contacts);
  return contacts.map(({ name }) => name);
}
