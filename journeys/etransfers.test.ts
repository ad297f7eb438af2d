/*
 * Plays transfers of money by e-mail between two phones in one simulated world: Ann sends from the
 * first and Bob claims on the second. The helpers bring each phone to the screen where a journey
 * starts. They also carry over the two things Bob needs: the link, taken from the newest e-mail in
 * the sandbox, and the claim code, read from Ann's screen. Ann must therefore have sent a transfer
 * before openRecipient runs. Several journeys intercept the requests to ajax.php or change the
 * simulated chain to cause a failure, and then compare the screens with the records of the
 * sandbox.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './kit.ts';
import { createWallet, keepNewPhrase, logIn } from './steps.ts';
import type { Phone, World } from './world.ts';

const ANN = 'ann@example.com';
const BOB = 'bob@example.com';

/**
 * The name must match in full. Without exact, Playwright also accepts a button whose name merely
 * contains the text, and a click fails as soon as several buttons match.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const fill = (page: Page, name: string, text: string) =>
  page.getByRole('textbox', { name, exact: true }).fill(text);

/** Opens Ann's phone, signs her in and shows her transfers. */
async function openSender(world: World): Promise<Phone> {
  const phone = await world.openPhone();
  await press(phone.page, 'Get started');
  await logIn(phone.page, ANN, 'secret');
  await keepNewPhrase(phone);
  await openList(phone);
  return phone;
}

/**
 * Works from any screen that shows the tabs. The wait at the end lets callers look for transfers
 * right away, because the list screen is open by then.
 */
async function openList({ page }: Phone): Promise<void> {
  await page.getByRole('tab', { name: 'Profile' }).click();
  await press(page, 'Send funds by email');
  await page.getByText('Auto-release', { exact: true }).waitFor();
}

type Order = { readonly asset?: string; readonly securityCode?: string };

/**
 * Stops after Continue, where the sender chooses how the money travels. Callers go on from there
 * with a claim link, a typed address or a saved wallet. Without an order it sends USDC Base.
 */
async function fillForm(
  page: Page,
  amount: string,
  { asset = 'USDC Base', securityCode = '' }: Order = {},
): Promise<void> {
  await press(page, 'New vIrer');
  await fill(page, 'Recipient email', BOB);
  await fill(page, 'Security code (optional)', securityCode);
  await press(page, asset);
  await fill(page, 'Amount', amount);
  await press(page, 'Continue');
}

/** Creates a transfer by e-mail. Returns the code that Ann tells Bob. */
async function sendLink(page: Page, amount: string, order?: Order): Promise<string> {
  await fillForm(page, amount, order);
  await press(page, 'Send as a claim link instead');
  // The code has to be read before Done is pressed, because that leaves the screen which shows it.
  const code = await readCode(page);
  await press(page, 'Done');
  return code;
}

/**
 * Finds an element whose whole text is two groups of four characters with a hyphen between, such
 * as ABCD-EFGH. The digits 0 and 1 don't occur in the pattern. The query waits until such a text
 * appears, so no separate wait is needed.
 */
async function readCode(page: Page): Promise<string> {
  const code = await page.getByText(/^[A-Z2-9]{4}-[A-Z2-9]{4}$/).textContent();
  return code ?? '';
}

/**
 * Follows the newest e-mail, so its result changes with each transfer that is sent or reissued. A
 * journey that needs an older link must store it first.
 */
const lastLink = ({ sandbox }: World) => sandbox.services.etransfers.emails.at(-1)?.link ?? '';

/** Opens Bob's phone with the link from the last e-mail. */
async function openRecipient(world: World): Promise<Phone> {
  const phone = await world.openPhone({ which: 2 });
  await createWallet(phone);
  // The link starts the app, which is locked.
  await phone.page.goto('about:blank');
  // Coming from about:blank makes this a full page load. From the app's own address only the part
  // after # would change, the browser would keep the running page, and there would be no Unlock
  // button to press.
  await phone.page.goto(`${phone.address}#link=${encodeURIComponent(lastLink(world))}`);
  await press(phone.page, 'Unlock');
  await phone.page.getByText('YOU HAVE RECEIVED FUNDS').waitFor();
  return phone;
}

/**
 * Changes only the fragment of the running app, so the page isn't loaded again and stays unlocked.
 * This is the counterpart of openRecipient, which starts the app with the link.
 */
const openLink = ({ page }: Phone, link: string) =>
  page.evaluate(
    (hash) => {
      window.location.hash = hash;
    },
    `link=${encodeURIComponent(link)}`,
  );

async function claim({ page }: Phone, code: string): Promise<void> {
  await fill(page, 'Claim code (from the sender)', code);
  await press(page, 'Use this wallet');
  await press(page, 'Claim funds');
}

/** Hides the app and shows it again, as if the user had looked at another app. */
async function lookAway({ page }: Phone): Promise<void> {
  // The browser's own visibilityState can't be assigned, so a property on the document itself
  // hides it. It must be configurable, because it is defined twice here, first as hidden and then
  // as visible. The app learns of each change through the event.
  await page.evaluate(() => {
    const show = (state: string) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    show('hidden');
    show('visible');
  });
}

/**
 * The service finds a transfer by the last part of its link. Like lastLink, this means the newest
 * transfer, and the record has no destination to compare until Bob has claimed.
 */
const recordOf = (world: World) =>
  world.sandbox.services.etransfers.find(lastLink(world).split('/').at(-1) ?? '');
/**
 * USDC counts in millionths, so a raw balance of 520000000 is 520 USDC.
 */
const heldBy = ({ sandbox }: World, owner = '') =>
  Number(sandbox.services.evm.chain(8453).token('USDC').balanceOf(owner)) / 1e6;

/** The pay service carries out the next request of this kind, but its answer is lost. */
async function loseAnswer({ page }: Phone, { sandbox }: World, request: string): Promise<void> {
  // Requests of other kinds fall through to the next handler or the network. For the chosen one
  // the sandbox is asked directly in Ann's name, so the effect is real while the app sees a broken
  // connection. The unroute then lets a repeated request pass. It removes all handlers for this
  // pattern, so a further route must be added only after this one has done its work.
  await page.route('**/ajax.php', async (route) => {
    const body = route.request().postData() ?? '';
    if (!body.startsWith(`function=${request}&`)) return route.fallback();
    sandbox.services.etransfers.ask(ANN, body);
    await route.abort();
    await page.unroute('**/ajax.php');
  });
}

/** The service reissues a transfer but reports a failure. Its list fails too, until the route is removed. */
async function denyReissue({ page }: Phone, { sandbox }: World): Promise<void> {
  await page.route('**/ajax.php', async (route) => {
    const body = route.request().postData() ?? '';
    // The request is carried out before the failure is reported, so the service and the app
    // disagree about the reissue. Unlike loseAnswer, this handler stays in place and the caller
    // has to remove it.
    if (!/^function=etransfer-(reissue|list)\b/.test(body)) return route.fallback();
    sandbox.services.etransfers.ask(ANN, body);
    await route.fulfill({ json: { success: false, response: 'Out of order.' } });
  });
}

/** The list is loaded again when it is opened. */
async function openListAgain(phone: Phone): Promise<void> {
  await phone.page.getByRole('tab', { name: 'Wallet' }).click();
  await openList(phone);
}

journey('money sent by e-mail is paid while the sender’s app is open', async ({ world }) => {
  const ann = await openSender(world);
  await loseAnswer(ann, world, 'etransfer-create');
  const code = await sendLink(ann.page, '20');
  // The app had to ask again after the lost answer. A single e-mail shows that the repeated
  // request didn't create a second transfer.
  expect(world.sandbox.services.etransfers.emails).toHaveLength(1);
  await ann.page.getByText('20 USDC · Awaiting claim').waitFor();
  await ann.page.getByText(`Claim code: ${code}`).waitFor();
  await ann.page.getByRole('tab', { name: 'Wallet' }).click();

  const bob = await openRecipient(world);
  await bob.page.getByText('20 USDC').waitFor();
  // Codes are shown in capitals, but Bob may type them in small letters.
  await claim(bob, code.toLowerCase());
  await bob.page.getByText("The sender's device is completing this transfer.").waitFor();

  await ann.page.getByText('1 transfer(s) released automatically.').waitFor({ timeout: 60_000 });
  await bob.page.getByText('FUNDS DELIVERED').waitFor();
  // The wallet starts with 500 USDC in the sandbox, so 20 more make 520. A second payment of the
  // same transfer would give 540.
  expect(heldBy(world, recordOf(world)?.destination)).toBe(520);
  await press(bob.page, 'Done');
  await bob.page
    .getByRole('button', { name: /^USDC wallet, / })
    .getByText('520')
    .waitFor();
});

journey(
  'a sender whose session has expired is told, and pays after signing in again',
  async ({ world }) => {
    const ann = await openSender(world);
    const code = await sendLink(ann.page, '5');
    // Removing the cookies ends the session behind the app's back. Ann then waits on the Wallet
    // tab, so the notice has to appear without her opening the list.
    await ann.context.clearCookies();
    await ann.page.getByRole('tab', { name: 'Wallet' }).click();
    const bob = await openRecipient(world);
    await claim(bob, code);
    await ann.page.getByText('Sign in so that your transfers can be paid.').waitFor({
      timeout: 75_000,
    });
    await press(ann.page, 'Sign in');
    await logIn(ann.page, ANN, 'secret');
    // Signing in is all that Ann does. The waiting transfer is paid without another press.
    await bob.page.getByText('FUNDS DELIVERED').waitFor();
  },
);

journey('a rejected payment frees the money, even if the service misses it', async ({ world }) => {
  const ann = await openSender(world);
  const { page } = ann;
  await sendLink(page, '20');
  const wallet = `0x${'b0b'.padEnd(40, '0')}`;
  await fillForm(page, '400');
  await fill(page, 'Or enter an address directly', wallet);
  // Only the cancellation is blocked, so the service still believes that 400 USDC are on their way
  // when Ann rejects the payment.
  await page.route('**/ajax.php', (route) =>
    route.request().postData()?.includes('etransfer-cancel') ? route.abort() : route.fallback(),
  );
  await press(page, 'Send directly to this address');
  await press(page, 'Reject');
  await page.getByText('Nothing was sent.').waitFor();
  await press(page, 'Back to eSends');
  await page.getByText('400 USDC · Cancelled').waitFor();
  await press(page, 'New vIrer');
  // Of 500 USDC only the 20 of the open claim link are set aside, which leaves 480. If the
  // rejected 400 were still held, the balance would be 80.
  await page.getByText('Balance: 480 USDC').waitFor();
  await page.getByText('20 USDC held for a transfer').waitFor();

  await page.unroute('**/ajax.php');
  const { etransfers } = world.sandbox.services;
  const states = () =>
    JSON.stringify(etransfers.ask(ANN, 'function=etransfer-list')).match(/"status":"\w+"/g);
  // With the route gone, the app must report the cancellation again by itself. The list starts
  // with the newer transfer of 400, followed by the open one of 20.
  await expect.poll(states).toEqual(['"status":"cancelled"', '"status":"open"']);
  // However many transfers were made, the list is only once in the navigation history.
  await press(page, 'Go back');
  await press(page, 'Go back');
  await page.getByText('Pay account').waitFor();
});

journey('wrong codes are refused, and above the cap the sender must approve', async ({ world }) => {
  const ann = await openSender(world);
  // Keyboards often add a space after a word.
  const code = await sendLink(ann.page, '300', { securityCode: 'tulip ' });
  const bob = await openRecipient(world);
  // The first code is wrong and must be refused on the same form. The second leaves out the space
  // that Ann's keyboard added and must still be accepted.
  for (const securityCode of ['rose', 'tulip']) {
    await fill(bob.page, 'Security code', securityCode);
    await press(bob.page, 'Open transfer');
    if (securityCode === 'rose') {
      await bob.page.getByText('That security code is not correct.').waitFor();
    }
  }
  // This code has the right form but the wrong value. Bob's page first says that the sender's
  // device is at work, and the refusal follows once Ann's phone has handled the claim.
  await claim(bob, 'ABCD-EFGH');
  await bob.page.getByText("The sender's device is completing this transfer.").waitFor();
  await openListAgain(ann);
  await ann.page.getByText('300 USDC · Wrong code').waitFor();
  await bob.page.getByText(/^That claim code was not correct/).waitFor();

  await ann.page.getByRole('tab', { name: 'Wallet' }).click();
  // Only the code is typed again. The wallet that Bob chose in his first attempt is kept, so
  // claim, which would choose it once more, isn't used.
  await fill(bob.page, 'Claim code (from the sender)', code);
  await press(bob.page, 'Claim funds');
  await bob.page.getByText("The sender's device is completing this transfer.").waitFor();
  const notice = ann.page.getByText('Some transfers need your approval to release.');
  await notice.waitFor({ timeout: 60_000 });
  await bob.page.getByText('The sender has to open the app').waitFor({ timeout: 75_000 });
  // Bob's message can take more than a minute, and Ann's notice must still be there after that
  // time.
  expect(await notice.isVisible()).toBe(true);
  await openListAgain(ann);
  await ann.page.getByText('Over your daily auto-release cap.').waitFor();
  await press(ann.page, 'Release now');
  await press(ann.page, 'Approve');
  await ann.page.getByText('Transfer released.').waitFor();
  await bob.page.getByText('FUNDS DELIVERED').waitFor();
});

journey('without the coin for the fee, the recipient waits for a top-up', async ({ world }) => {
  const chain = world.sandbox.services.evm.chain(8453);
  const ann = await openSender(world);
  const code = await sendLink(ann.page, '5');
  const address = recordOf(world)?.senderAddress ?? '';
  // The USDC stay in Ann's wallet, but the chain takes its fee in ether. The balance is emptied
  // before Bob claims, so that the payment can't slip through.
  chain.setBalance(address, 0n);
  const bob = await openRecipient(world);
  await claim(bob, code);
  await bob.page.getByText("The sender's device is completing this transfer.").waitFor();
  await ann.restart();
  await press(ann.page, 'Unlock');
  await bob.page.getByText('Transfer delayed').waitFor();

  // This is one whole ether, counted in units of 10^-18. A look at another app is enough to make
  // Ann's phone try again, with no restart or press.
  chain.setBalance(address, 10n ** 18n);
  await lookAway(ann);
  await bob.page.getByText('FUNDS DELIVERED').waitFor();
});

journey('a direct transfer to a saved wallet works despite lost answers', async ({ world }) => {
  const wallet = `0x${'b0b'.padEnd(40, '0')}`;
  // The wallet is linked to Bob's account before Ann fills in the form, so that it can be offered
  // to her as a button.
  world.sandbox.services.payWallets.accountOf(BOB).addresses.link({ ethereum: wallet });
  const ann = await openSender(world);
  const { page } = ann;
  await fillForm(page, '7');
  await loseAnswer(ann, world, 'etransfer-create');
  await press(page, 'Dadu wallet');
  const approve = page.getByRole('button', { name: 'Approve', exact: true });
  // The Approve button appears only after the creation has got past its lost answer. By then
  // loseAnswer has removed its route, and the next one can't be removed along with it.
  await approve.waitFor();
  await page.route('**/ajax.php', (route) =>
    route.request().postData()?.includes('release-report') ? route.abort() : route.fallback(),
  );
  await approve.click();
  await page.getByText('VIRER SENT').waitFor();
  // Leaves the app time to fail with its report while the route still blocks it. Afterwards the
  // payment must still end up as delivered.
  await page.waitForTimeout(2000);
  await page.unroute('**/ajax.php');
  await press(page, 'Done');
  await page.getByText(/^7 USDC · (Sending|Delivered)/).waitFor();
  // The wallet holds 500 USDC at first, so exactly 507 also rules out a second payment.
  await expect.poll(() => heldBy(world, wallet)).toBe(507);
  await page.getByText('7 USDC · Delivered').waitFor();
});

journey(
  'a transfer is reissued to another e-mail address after nodes refused its payment',
  async ({ world }) => {
    const chain = world.sandbox.services.evm.chain(8453);
    const ann = await openSender(world);
    // Ether is sent here because its transactions name the recipient in their to field. A token
    // payment would name the token's contract there, and the count at the end wouldn't work.
    const firstCode = await sendLink(ann.page, '0.01', { asset: 'ETH Base' });
    const firstLink = lastLink(world);
    const bob = await openRecipient(world);
    await claim(bob, firstCode);
    chain.refuse('eth_sendRawTransaction', 'insufficient funds for transfer');
    await openListAgain(ann);
    await ann.page.getByText('0.01 ETH · Needs top-up').waitFor();
    // The first wallet is noted now, as the link was above, because recordOf and lastLink move on
    // to the new e-mail once the transfer is reissued.
    const firstWallet = recordOf(world)?.destination ?? '';

    await press(ann.page, 'Send to another email');
    await fill(ann.page, 'New recipient email', 'cyd@example.com');
    await denyReissue(ann, world);
    await press(ann.page, 'Continue');
    await ann.page.getByRole('button', { name: 'Retry' }).waitFor();
    await ann.page.unroute('**/ajax.php');
    await press(ann.page, 'Retry');
    await press(ann.page, 'Continue');
    const code = await readCode(ann.page);
    // The nodes accept payments again only now, after the reissue. The first wallet must not be
    // paid even though that has become possible.
    chain.refuse('eth_sendRawTransaction', null);
    await openLink(bob, firstLink);
    await bob.page.getByText('This transfer link is not valid.').waitFor();

    await openLink(bob, lastLink(world));
    const wallet = `0x${'c1d'.padEnd(40, '0')}`;
    await fill(bob.page, 'Claim code (from the sender)', code);
    await fill(bob.page, 'Your wallet address', wallet);
    await press(bob.page, 'Claim funds');
    // Ann's phone releases the transfer although it still shows the claim code.
    await ann.page.getByText('1 transfer(s) released automatically.').waitFor();
    await bob.page.getByText('FUNDS DELIVERED').waitFor();
    const paid = (to: string) => chain.transactions.filter((tx) => tx.to === to).length;
    // Nothing went to the wallet of the first claim, and the new one was paid exactly once despite
    // the repeated reissue.
    expect([paid(firstWallet), paid(wallet)]).toEqual([0, 1]);
  },
);
