/*
 * Tests web apps that run in a frame inside the wallet and ask it for payments and signatures
 * through `window.ethereum`. `openShop` signs the user in, imports a known wallet and opens the
 * shop, and gives back helpers for both sides: buttons and outputs inside the frame, and the
 * wallet's approval sheet around it. The results are then checked against the sandbox chain or
 * with the public address of the wallet. The journeys cover changes under an open sheet, reloads,
 * locks, lost answers, navigation and hostile pages.
 */
import type { Page } from 'playwright-core';
import { verifyMessage, verifyTypedData } from 'viem';
import { mnemonicToAccount } from 'viem/accounts';
import { expect, onTestFinished } from 'vitest';
import { HOSTILE_REQUESTS } from '../sandbox/apps/hostile-requests.ts';
import type { EvmChain } from '../sandbox/evm/evm.ts';
import { decodeTransaction } from '../sandbox/evm/transaction.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { openWithBackButton } from './back-button.ts';
import { journey, type World } from './kit.ts';
import { importPhrase, KNOWN_ADDRESSES, KNOWN_PHRASE, logIn, type OnPhone } from './steps.ts';

declare global {
  interface Window {
    /** The wallet's provider (EIP-1193), which a web app finds in its page. */
    readonly ethereum: {
      readonly chainId: string;
      request(call: { method: string; params?: unknown[] }): Promise<unknown>;
    };
  }
}

const SHOP = '0x5400000000000000000000000000000000000054';
const EMAIL = 'ann@example.com';

/** Opens a web app by the app's maker from the wallet. The user has signed in only once, in the wallet. */
async function enterShop(phone: OnPhone) {
  const { page } = phone;
  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, EMAIL, 'secret');
  await page.getByText('Create your wallet').waitFor();
  await importPhrase(phone);
  await page.getByRole('button', { name: 'Sell' }).click();
  const shop = shopOf(page);
  // The shop shows the user's address without a login of its own, which proves that the login in
  // the wallet was passed on.
  await shop.site.getByText(`Signed in as ${EMAIL}`).waitFor();
  return shop;
}

function shopOf(page: Page) {
  const site = page.frameLocator('iframe[title^="sell."]');
  return {
    site,
    /** Runs scripts inside the page, as its own scripts would. */
    body: site.locator('body'),
    press: (name: string) => site.getByRole('button', { name, exact: true }).click(),
    // Waits for an output that matches and returns its whole text, so a caller can match a pattern
    // and go on with the actual hash or signature.
    async expectSaid(text: string | RegExp): Promise<string> {
      const output = site.locator('output').filter({ hasText: text });
      await output.waitFor();
      return (await output.textContent()) ?? '';
    },
    sheet: page.getByRole('dialog'),
    // Searches the wallet's page and not the frame, because the sheet belongs to the wallet.
    decide: (name: 'Approve' | 'Reject') => page.getByRole('button', { name, exact: true }).click(),
  };
}

async function openShop(world: World) {
  const phone = await world.openPhone();
  return { phone, page: phone.page, ...(await enterShop(phone)) };
}

/**
 * Counts only payments to the shop, so the one that `payElsewhere` makes to another address
 * doesn't disturb the checks.
 */
const paymentsTo = ({ sandbox }: World, chainId: number) =>
  sandbox.services.evm.chain(chainId).transactions.filter(({ to }) => to === SHOP);

journey('a user who has signed in once can pay and sign in a web app', async ({ world }) => {
  const { press, sheet, decide, expectSaid } = await openShop(world);
  await press('Use Polygon');
  await sheet.getByText('To: Polygon').waitFor();
  await decide('Approve');
  // 0x89 is 137, the chain number of Polygon that the payment is looked up under below.
  await expectSaid('Now on Polygon, provider says 0x89');

  await press('Pay 0.01');
  await sheet.getByText('0.01 POL').waitFor();
  await decide('Approve');
  const hash = await expectSaid(/^0x[\da-f]{64}$/);
  // 10 ** 16 is 0.01 of a coin with 18 decimals.
  expect(paymentsTo(world, 137)).toMatchObject([{ hash, value: 10n ** 16n }]);
  // The same payment must not show up on the first network, which the page had before the switch.
  expect(paymentsTo(world, 1)).toEqual([]);

  const address = KNOWN_ADDRESSES.ethereum as `0x${string}`;
  await press('Sign hello');
  await sheet.getByText('Hello', { exact: true }).waitFor();
  await decide('Approve');
  // A signature has 65 bytes, so 130 hex digits. The pattern for a transaction hash above has 64.
  const greeting = (await expectSaid(/^0x[\da-f]{130}$/)) as `0x${string}`;
  expect(greeting).toMatch(/^0x5a1a22bb/);
  expect(await verifyMessage({ address, message: 'Hello', signature: greeting })).toBe(true);

  // Both buttons must lead to the same sheet and to a valid signature of the same offer.
  for (const name of ['Sign offer', 'Sign record']) {
    await press(name);
    // The sheet names the chain from the offer's own domain, which is 1, although the page has
    // moved to Polygon.
    await sheet.getByText('“Offer” · “Sandbox shop” (chain 1)').waitFor();
    await decide('Approve');
    const isRight = await verifyTypedData({
      address,
      domain: { name: 'Sandbox shop', version: '1', chainId: 1 },
      types: {
        Offer: [
          { name: 'goods', type: 'string' },
          { name: 'price', type: 'uint256' },
        ],
      },
      primaryType: 'Offer',
      message: { goods: 'A cup of tea', price: 3n },
      signature: (await expectSaid(/^0x[\da-f]{130}$/)) as `0x${string}`,
    });
    expect(isRight, name).toBe(true);
  }
});

journey('a fee or nonce that changes under an open sheet is approved again', async ({ world }) => {
  const { press, sheet, decide, expectSaid } = await openShop(world);
  const chain = world.sandbox.services.evm.chain(1);
  await press('Pay 0.01');
  await sheet.getByText('0.01 ETH').waitFor();
  /** Approves, and waits until the sheet asks again. While it is deciding, its button is disabled. */
  const approveInVain = async () => {
    await decide('Approve');
    const button = sheet.getByRole('button', { name: 'Approve', exact: true });
    // An enabled button means that the first decision is over and the sheet asks again. The check
    // for payments would come too early without this wait.
    await expect.poll(() => button.isEnabled()).toBe(true);
    expect(paymentsTo(world, 1)).toEqual([]);
  };
  // The first approval is for the old fee, which no longer holds when the wallet is about to send.
  chain.fees = { ...chain.fees, baseFee: chain.fees.baseFee * 3n };
  await approveInVain();
  // The other phone has used the nonce that the sheet was prepared with, so the second approval
  // fails for another reason than the first. Nothing changes before the third, which goes through.
  await payElsewhere(chain);
  await approveInVain();
  await decide('Approve');
  await expectSaid(/^0x/);
  expect(paymentsTo(world, 1)).toHaveLength(1);
});

/** Sends a payment from the same wallet on another phone. It takes the next nonce. */
async function payElsewhere(chain: EvmChain): Promise<void> {
  // The wallet of the journey was imported from the same phrase, so both share an address and its
  // nonces.
  const owner = mnemonicToAccount(KNOWN_PHRASE);
  const raw = await owner.signTransaction({
    chainId: 1,
    nonce: chain.nonceOf(owner.address, true),
    to: `0x${'ee'.repeat(20)}`,
    value: 1n,
    gas: 21_000n,
    maxFeePerGas: chain.fees.baseFee * 3n,
    maxPriorityFeePerGas: chain.fees.tip,
  });
  // The payment goes directly to the sandbox chain, so the wallet under test doesn't learn of it
  // beforehand.
  chain.accept(await decodeTransaction(raw, 1));
}

journey('after a lost answer a payment is not sent twice', async ({ world }) => {
  const { press, sheet, decide, expectSaid } = await openShop(world);
  // The connection breaks at the next send, so the wallet gets no answer about a payment that has
  // reached the chain.
  world.sandbox.services.evm.chain(1).onNextSend('break-off');
  await press('Pay 0.01');
  await sheet.getByText('0.01 ETH').waitFor();
  await decide('Approve');
  const hash = await expectSaid(/^0x/);
  // A list with one entry matches only a list of the same length, so this also proves that there
  // was no second payment.
  expect(paymentsTo(world, 1)).toMatchObject([{ hash }]);
});

journey(
  'an open sheet survives a reload and a new theme, and its answer reaches no other page',
  async ({ world }) => {
    const { page, site, body, press, sheet, decide, expectSaid } = await openShop(world);
    await press('Use Polygon');
    await decide('Approve');
    await expectSaid('Now on Polygon');

    await press('Sign hello');
    await sheet.getByText('Hello', { exact: true }).waitFor();
    // The page that asked is gone after this, while its request is still open in the sheet.
    await body.evaluate(() => location.reload());
    // The earlier page had text in its output, so an empty one belongs to the reloaded page. An
    // empty element isn't visible, hence `attached`.
    await site.locator('output').filter({ hasText: /^$/ }).waitFor({ state: 'attached' });
    await body.evaluate(() => {
      // This is a request of the reloaded page. The answer to the earlier page must not reach it.
      const answer = window.ethereum.request({ method: 'personal_sign', params: ['0x476f6f64'] });
      // The promise isn't returned, because `evaluate` would then wait for an answer that comes
      // only after the decisions below.
      answer.then(
        () => document.body.append('signed'),
        (error) => document.body.append(error.message),
      );
    });
    // This still answers the request of the earlier page. The sheet then moves on to the request
    // of the reloaded one.
    await decide('Approve');
    await sheet.getByText('Good', { exact: true }).waitFor();
    await decide('Reject');
    // If the approval had reached the reloaded page, it would show "signed" instead of this
    // refusal.
    await site.getByText('User rejected signature').waitFor();

    await press('Sign hello');
    await sheet.getByText('Hello', { exact: true }).waitFor();
    await page.emulateMedia({ colorScheme: 'dark' });
    // Waits until the theme has arrived inside the frame. Only then does it mean something that
    // the sheet is still open.
    await site.locator('html.dark[data-theme="dark"]').waitFor();
    await sheet.getByText('Hello', { exact: true }).waitFor();
    await decide('Approve');
    await sheet.waitFor({ state: 'detached' });
    // The selected network is kept, although each page starts with the first one.
    const networks = await body.evaluate(async () => [
      window.ethereum.chainId,
      await window.ethereum.request({ method: 'eth_chainId' }),
    ]);
    expect(networks).toEqual(['0x1', '0x89']);
  },
);

journey('a lock closes the sheet, and its request is never signed', async ({ world }) => {
  const { page, press, sheet } = await openShop(world);
  await press('Pay 0.01');
  await sheet.getByText('0.01 ETH').waitFor();
  // Moves the clock just over five minutes ahead, after which the wallet asks to be unlocked.
  await page.clock.setSystemTime(Date.now() + 301_000);
  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByRole('tab', { name: 'Wallet', selected: true }).waitFor();
  // Leaves time for a late sheet or a late payment, so that the two checks below don't pass too
  // early.
  await page.waitForTimeout(1500);
  expect(await sheet.count()).toBe(0);
  expect(paymentsTo(world, 1)).toEqual([]);
});

journey(
  'the back button goes back through the web app, keeps typed texts, and then leaves the app',
  async ({ world }) => {
    const phone = await openWithBackButton(`http://${APP_HOSTS_SANDBOX[0]}:${world.sandbox.port}/`);
    // This phone isn't opened by the world, so the test has to close it, also after a failure.
    onTestFinished(phone.close);
    const { page, pressBack } = phone;
    const { site, press } = await enterShop(phone);
    await site.getByLabel('Name').fill('Ann');
    // The wallet itself keeps fewer entries than this in the browser's history.
    for (let times = 0; times < 15; times += 1) {
      // Each round goes one step forward and one back, and must end on the first form again.
      await press('Next');
      await site.getByLabel('Street').fill('Long Road 1');
      await pressBack();
      await site.getByRole('button', { name: 'Next' }).waitFor();
    }
    expect(await site.getByLabel('Name').inputValue()).toBe('Ann');
    await press('Next');
    await press('Order');
    // The street was typed before the last press of the back button, so it must have survived the
    // way back and forth as well.
    await site.getByText('Ordered: Ann, Long Road 1').waitFor();

    const windows = page.context().pages().length;
    await site.getByRole('link', { name: 'Payments in a new window' }).click();
    const payments = site.getByRole('heading', { name: 'Payments' });
    await payments.waitFor();
    // The link asks for a new window, but the page must open in the same frame.
    expect(page.context().pages()).toHaveLength(windows);
    // The listener is set up before the click, because the window could otherwise open before
    // anyone waits for it.
    const opening = page.context().waitForEvent('page');
    await site.getByRole('link', { name: 'Block explorer' }).click();
    const opened = await opening;
    expect(opened.url()).toContain('explorer');
    await opened.close();
    await payments.waitFor();

    await pressBack();
    await site.getByRole('heading', { name: 'Cash out' }).waitFor();
    await pressBack();
    await site.getByRole('button', { name: 'Next' }).waitFor();
    // The typed text is also kept after a visit to another page.
    await site.getByLabel('Name').fill('Bob');
    await site.getByRole('link', { name: 'Payments', exact: true }).click();
    await payments.waitFor();
    await pressBack();
    await expect.poll(() => site.getByLabel('Name').inputValue()).toBe('Bob');
    // The web app has no earlier step left, so this press returns to the wallet.
    await pressBack();
    await page.getByText('TOTAL BALANCE').waitFor();
  },
);

journey('"Retry" or a returning network loads a page that has failed', async ({ world }) => {
  const { phone, page, site } = await openShop(world);
  const error = page.getByText("Couldn't load this page");
  const openPayments = () => site.getByRole('link', { name: 'Payments', exact: true }).click();
  const payments = site.getByRole('heading', { name: 'Payments' });
  const address = /\/transactions/;
  await phone.context.route(address, (route) => route.abort());
  await openPayments();
  await error.waitFor();
  // The address must work again before "Retry", or the second attempt would fail in the same way.
  await phone.context.unroute(address);
  await page.getByRole('button', { name: 'Retry' }).click();
  await payments.waitFor();

  await phone.setOnline(false);
  await openPayments();
  await error.waitFor();
  // Nobody presses "Retry" this time. The return of the network alone must load the page.
  await phone.setOnline(true);
  await payments.waitFor();
});

journey('the sheet begins with the effect of every hostile request', async ({ world }) => {
  const { body, sheet, decide } = await openShop(world);
  for (const { name, method, params, shown } of HOSTILE_REQUESTS) {
    // Not awaited yet, because the request stays open until the sheet is rejected below. An error
    // is turned into its message inside the page.
    const answer = body.evaluate(
      (_, call) => window.ethereum.request(call).catch((error: Error) => error.message),
      { method, params: [...params] },
    );
    // Special characters are escaped so that a text such as "1.5" matches only itself. Joined by
    // `[^]*`, which also spans line breaks, the texts must appear in the given order.
    const texts = shown.map((text) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
    await sheet.filter({ hasText: new RegExp(texts.join('[^]*')) }).waitFor();
    await decide('Reject');
    // Waits for the answer before the next request, so two requests never share the sheet.
    expect(await answer, name).toMatch(/^User rejected/);
  }
  // Checks the whole list and not just payments to the shop, since a hostile request may name any
  // address.
  expect(world.sandbox.services.evm.chain(1).transactions).toEqual([]);
});

journey('a long text can be signed only after it was read to its end', async ({ world }) => {
  const { page, body, sheet, decide } = await openShop(world);
  const end = 'All my money for you.';
  // The 200 line breaks push the last sentence far below the visible part of the sheet.
  const answer = body.evaluate(
    (_, text) => window.ethereum.request({ method: 'personal_sign', params: [text] }),
    `Welcome!${'\n'.repeat(200)}${end}`,
  );
  const readOn = sheet.getByRole('button', { name: 'Read on' });
  await readOn.focus();
  // While there is more to read, the sheet has no button for approval at all.
  expect(await sheet.getByRole('button', { name: 'Approve' }).count()).toBe(0);
  // Each Enter presses the focused button, which must keep the focus until it disappears at the
  // end of the text.
  while (await readOn.count()) {
    await page.keyboard.press('Enter');
    await page.waitForTimeout(700);
  }
  await sheet.getByText(end).waitFor();
  // The sheet ignores a press for a moment, as it may still have been meant for "Read on".
  await page.waitForTimeout(700);
  await decide('Approve');
  expect(await answer).toMatch(/^0x[\da-f]{130}$/);
});

journey('a hostile page learns no secrets, and the user can leave it', async ({ world }) => {
  const { page, body, sheet, decide } = await openShop(world);
  await body.evaluate(() => {
    // Moves only the frame to the hostile page. The wallet around it stays open.
    location.href = '/hostile';
  });
  await sheet.getByText('1 ETH').waitFor();
  const seen = await body.evaluate(() => String(Reflect.get(window, 'seen')));
  // This is 10 ** 18 in hex, the 1 ETH of the request. It proves that the page did record
  // something, as an empty record would pass the next check too.
  expect(seen).toContain('0xde0b6b3a7640000');
  expect(seen).not.toMatch(/dadu|nonce/);
  await decide('Reject');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByText('Display currency').waitFor();
  // Leaves the page time to ask again. A new sheet must not follow the user to another tab.
  await page.waitForTimeout(2500);
  expect(await sheet.count()).toBe(0);
});
