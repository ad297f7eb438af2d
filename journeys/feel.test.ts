/*
 * Checks how the app feels in the hand: how fast screens open, where taps land, what stays visible
 * and where the focus goes. Playwright is too slow to see single frames, so several journeys run a
 * loop inside the page which takes a measurement in each animation frame. Some loops leave their
 * results on window, where the journey reads them at the end, so they must start before the action
 * they watch. Other journeys compare the boxes of elements with the edges of a small or landscape
 * screen.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, joinChat, press, startChat, write } from './chat-steps.ts';
import { KEYBOARD, showKeyboard } from './keyboard-kit.ts';
import { journey } from './kit.ts';
import {
  createWallet,
  importWallet,
  KNOWN_ADDRESSES,
  keepNewPhrase,
  openSecurity,
  PLAY_MONEY,
  setPin,
  startOnboarding,
  typePin,
} from './steps.ts';

/** Presses a control and counts the frames until the text appears. */
const countFrames = (page: Page, press: string, text: string): Promise<number> =>
  page.evaluate(
    async ([name, expected]) => {
      // The click and the counting both happen inside the page, so the time that Playwright needs
      // for its messages isn't counted.
      document.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click();
      for (let frame = 1; frame < 60; frame += 1) {
        await new Promise(requestAnimationFrame);
        // A text that is found in the second animation frame after the click gives 2. After 59
        // frames without it the result is infinite, which fails a comparison with any limit.
        if (document.body.textContent.includes(expected)) return frame;
      }
      return Number.POSITIVE_INFINITY;
    },
    [press, text] as const,
  );

/**
 * Browsers keep only a limited number of resource entries by default. A script whose entry was
 * dropped would never be found by waitForFiles, so the buffer is enlarged before the app starts.
 */
const NOTE_FILES = 'performance.setResourceTimingBufferSize(5000)';
const SCREENS = ['ReceiveScreen', 'ProfileTab', 'SecuritySettingsScreen', 'AddCoinSheet'] as const;

/** Waits until the app has preloaded the scripts of its screens, which it does when idle. */
async function waitForFiles(page: Page): Promise<void> {
  for (const name of SCREENS) {
    // Looks for a loaded file whose address contains, for example, /ProfileTab- and waits until
    // there is one. The handle holds that address. Importing it again gives the same module, and
    // the empty then keeps Playwright from having to copy the module's contents out of the page.
    const file = await page.waitForFunction(
      (start) =>
        performance.getEntriesByType('resource').find(({ name }) => name.includes(start))?.name,
      `/${name}-`,
    );
    // Also waits for everything that the script imports.
    await page.evaluate(`import(${JSON.stringify(await file.jsonValue())}).then(() => {})`);
  }
}

journey(
  'every screen shows its content within four frames, even when first opened',
  async ({ world }) => {
    const phone = await world.openPhone({ hasMotion: true, initScript: NOTE_FILES });
    const { page } = phone;
    await createWallet(phone);
    await page.getByText(PLAY_MONEY).waitFor();
    await waitForFiles(page);
    // The order matters, because each control is pressed on the screen that the step before has
    // opened. Waiting for the preloaded files first keeps loading time out of the count.
    for (const [press, text] of [
      ['Receive', 'Copy address'],
      ['Wallet', 'TOTAL BALANCE'],
      ['Send', 'Review send'],
      ['Profile', 'Display currency'],
      ['Security settings', 'APP LOCK'],
      ['Wallet', 'TOTAL BALANCE'],
      ['Add a wallet', 'Add a coin or token'],
    ] as const) {
      // The second argument names the control in the error message, since the bare number of
      // frames wouldn't tell which screen was slow.
      expect(await countFrames(page, press, text), press).toBeLessThanOrEqual(4);
    }
  },
);

journey('a double tap presses nothing on the screen that opens', async ({ world }) => {
  const phone = await world.openPhone({ hasMotion: true });
  const { page } = phone;
  await createWallet(phone);
  await page.getByText(PLAY_MONEY).waitFor();
  // The position is measured beforehand, because both taps go to the same point of the glass,
  // whatever is shown there by then.
  const send = await page.getByRole('button', { name: 'Send', exact: true }).boundingBox();
  if (!send) throw new Error('no button to tap');
  // Sends both taps before the page can react to the first, because a real finger doesn't wait.
  const finger = await page.context().newCDPSession(page);
  // The middle of the button: one that starts at x = 20 and is 100 wide is touched at x = 70. An
  // end of a touch must be sent with an empty list, since no finger is left on the screen.
  const touchPoints = [{ x: send.x + send.width / 2, y: send.y + send.height / 2 }];
  await Promise.all(
    ['touchStart', 'touchEnd', 'touchStart', 'touchEnd'].map((type) =>
      finger.send('Input.dispatchTouchEvent', {
        type: type as 'touchStart' | 'touchEnd',
        touchPoints: type === 'touchStart' ? touchPoints : [],
      }),
    ),
  );
  await page.getByText('Review send').waitFor();
  // If the second tap had reached the field below the finger, a sheet would be open by now.
  await page.waitForTimeout(500);
  expect(await page.getByRole('dialog').count()).toBe(0);
});

journey('a tap just beside a small button presses it', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // The maximum can only be worked out once the balance is known.
  await page.getByText('Balance: 2 ETH').waitFor();
  const pill = await page.getByRole('button', { name: 'Use maximum balance' }).boundingBox();
  if (!pill) throw new Error('no button to miss');
  // Makes sure that the visible button is lower than 44 pixels. The tap then lands 5 pixels above
  // its upper edge, where only an enlarged touch area can catch it.
  expect(pill.height).toBeLessThan(44);
  await page.touchscreen.tap(pill.x + pill.width / 2, pill.y - 5);
  // The whole balance is 2 ETH, but some of it is kept back for the fee, so the field must show
  // something like 1.99.
  await expect
    .poll(() => page.getByRole('textbox', { name: 'Amount to send' }).inputValue())
    .toMatch(/^1\.9/);
});

journey(
  'in landscape the recipient is visible before approval, and the activity lists the payment at once',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
    await createWallet(phone);
    // The activity is opened while it is still empty, so the payment made later must show up in a
    // list that has been loaded before.
    await press('Activity');
    // This takes a while, because only a few chains are asked per second.
    await page.getByText('No activity yet').waitFor();
    await press('Go back');
    await press('Send');
    await page.getByRole('textbox', { name: 'Recipient address' }).fill(KNOWN_ADDRESSES.ethereum);
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.1');
    // The phone is turned only after the form is filled in, so the approval sheet opens on a
    // screen just 390 pixels high.
    await page.setViewportSize({ width: 844, height: 390 });
    await press('Review send');
    const recipient = page.getByRole('dialog').getByText(KNOWN_ADDRESSES.ethereum);
    // The free space between the address and the button: an address at y = 200 with a height of 40
    // and a button at y = 260 are 20 apart. A negative number means that the button covers it.
    // While either is missing the result is NaN, which isn't greater than 0, so the poll goes on.
    const distancePx = async () => {
      const whole = await recipient.boundingBox();
      const buttons = await page.getByRole('button', { name: 'Approve' }).boundingBox();
      return whole && buttons ? buttons.y - whole.y - whole.height : Number.NaN;
    };
    await expect.poll(distancePx).toBeGreaterThan(0);
    await press('Approve');
    await press('Done');
    // The explorer lists the payment only once it is mined.
    const chain = world.sandbox.services.evm.chain(1);
    await expect.poll(() => chain.transactions.at(-1)?.state).toBe('mined');
    await press('Activity');
    await page.getByText('Sent ETH').waitFor();
  },
);

journey('a payment works by keyboard alone, and its result gets the focus', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  // A control is known by its label, or by its text if it has none. If nothing has the focus, this
  // gives the text of the whole page, which matches no name that goTo looks for.
  const focused = () =>
    page.evaluate(() => {
      const element = document.activeElement;
      return element?.getAttribute('aria-label') ?? element?.textContent ?? '';
    });
  // Presses Tab until the control with exactly this name has the focus. It asks before each press,
  // so a control that already has the focus is left alone.
  async function goTo(name: string): Promise<void> {
    for (let steps = 0; (await focused()) !== name; steps += 1) {
      // Allows several rounds through the controls, because the next screen may still be opening.
      if (steps > 500) throw new Error(`no way to "${name}"`);
      await page.keyboard.press('Tab');
    }
  }
  await createWallet(phone);
  await page.getByText(PLAY_MONEY).waitFor();
  await goTo('Send');
  await page.keyboard.press('Enter');
  await goTo('Recipient address');
  await page.keyboard.type(KNOWN_ADDRESSES.ethereum);
  await goTo('Amount to send');
  await page.keyboard.type('0.1');
  await goTo('Review send');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Approve' }).waitFor();
  await goTo('Reject');
  await page.keyboard.press('Enter');
  // Closing the sheet must give the focus back to the button that opened it. The next Enter relies
  // on this, since no Tab comes before it.
  await expect.poll(focused).toBe('Review send');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Approve' }).waitFor();
  await goTo('Approve');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Done' }).waitFor();
  // The Done button is there too, but the focus belongs on the result, so that a screen reader
  // reads it out.
  await expect.poll(focused).toBe('Transaction broadcast');
});

journey('adding a wallet never hides the total or another balance', async ({ world }) => {
  const phone = await world.openPhone({ hasMotion: true });
  const { page } = phone;
  await createWallet(phone);
  await page.getByText(PLAY_MONEY).waitFor();
  // Both values must be on the screen before the watch begins. Otherwise their absence during
  // loading would be recorded as a fault.
  await page.getByText('0.025', { exact: true }).waitFor();

  await page.evaluate(() => {
    const missing = new Set<string>();
    const look = () => {
      // Any total from $30,000 to $40,000 will do, because the new wallet's balance is added.
      for (const text of [/\$3\d,\d{3}\.\d\d/, /0\.025/]) {
        // The patterns are stored as strings because each frame creates new RegExp objects, and
        // the set would keep every one of them. Equal strings are kept once.
        if (!text.test(document.body.textContent)) missing.add(String(text));
      }
      requestAnimationFrame(look);
    };
    // Starts before the press and runs on until the new balance is shown, so a value that
    // disappears for a single frame is still noticed.
    look();
    Object.assign(window, { missing });
  });
  await page.getByRole('button', { name: 'Add a wallet' }).click();
  await page.getByRole('button', { name: /^Litecoin, / }).click();
  await page
    .getByRole('button', { name: /^LTC wallet/ })
    .getByText('3.5', { exact: true })
    .waitFor();
  expect(await page.evaluate('[...missing]')).toEqual([]);
});

journey(
  'while the first balances arrive, no part of the screen covers the next one',
  async ({ world }) => {
    const phone = await world.openPhone({ hasMotion: true });
    const { page } = phone;
    // Onboarding is interrupted here so that the measuring can start before the wallet screen
    // exists. That way its very first frames are included.
    await startOnboarding(phone);
    await page.evaluate(() => {
      const place = (name: string) =>
        document.querySelector(`[aria-label="${name}"]`)?.getBoundingClientRect();
      const gaps: number[] = [];
      const look = () => {
        const [above, below] = [place('Add a wallet'), place('Lightning wallet')];
        // A bottom edge at 300 and a top edge at 312 give a gap of 12, and an overlap gives a
        // negative number. Frames without both elements are left out.
        if (above && below) gaps.push(below.top - above.bottom);
        requestAnimationFrame(look);
      };
      look();
      Object.assign(window, { gaps });
    });
    await keepNewPhrase(phone);
    await page.getByText('0.025', { exact: true }).waitFor();
    // Goes on measuring for a while after the balance has arrived, because the layout may still be
    // moving.
    await page.waitForTimeout(500);
    // One bad frame is enough to fail, since the smallest gap of all frames counts.
    expect(await page.evaluate<number>('Math.min(...gaps)')).toBeGreaterThan(0);
  },
);

journey('a sheet that closes slides out of the screen', async ({ world }) => {
  const phone = await world.openPhone({ hasMotion: true });
  const { page } = phone;
  await createWallet(phone);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'App language' }).click();
  const search = page.getByPlaceholder('Search');
  await search.waitFor();
  // Waits until the sheet stops moving.
  await page.getByRole('button', { name: 'EN, English' }).click({ trial: true });

  const heights = await page.evaluate(async () => {
    // The element is held from before the press, so its position can be followed until the app
    // takes it out of the page. That removal also ends the loop.
    const found = document.querySelector('[placeholder="Search"]');
    document.querySelector<HTMLElement>('[aria-label="Close App language sheet"]')?.click();
    const tops: number[] = [];
    while (found?.isConnected) {
      tops.push(Math.round(found.getBoundingClientRect().top));
      await new Promise(requestAnimationFrame);
    }
    return tops;
  });
  // At least three positions mean that the sheet didn't vanish at once. Being equal to their
  // sorted copy means that it didn't move back up, and the last comparison that it really moved
  // down. Positions of 100, 250 and 500 pass, while 100, 90 and 500 don't.
  expect(heights.length).toBeGreaterThan(2);
  expect(heights.toSorted((a, b) => a - b)).toEqual(heights);
  expect(heights.at(-1)).toBeGreaterThan(heights[0] ?? 0);
});

/** A valid phrase of the longest words. */
const LONG_PHRASE = `${'umbrella shoulder '.repeat(5)}umbrella mushroom`;

journey('on a small screen no word of the phrase is broken into two lines', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await page.setViewportSize({ width: 320, height: 568 });
  await importWallet(phone, LONG_PHRASE);
  const { press } = await openSecurity(phone);
  await press('Reveal recovery phrase');
  // The word occurs five times among the twelve words of the phrase, so one of them has to be
  // picked.
  const word = page.getByText('shoulder', { exact: true }).first();
  await word.waitFor();
  // The second round doubles the size of the text. Its style is added after the first one and
  // wins, because both have the same weight.
  for (const percent of [100, 200]) {
    await page.addStyleTag({ content: `* { -webkit-text-size-adjust: ${percent}% !important }` });
    const lines = await word.evaluate((element) => {
      // A range around the text gives one rectangle for each line that the text takes up. The
      // element itself could give a single rectangle even if its text were broken.
      const range = document.createRange();
      range.selectNodeContents(element);
      return range.getClientRects().length;
    });
    expect(lines, `${percent} %`).toBe(1);
  }
});

journey('the keyboard covers no field of a form', async ({ world }) => {
  const phone = await world.openPhone({ initScript: KEYBOARD });
  const { page } = phone;
  await page.setViewportSize({ width: 320, height: 568 });
  await createWallet(phone);
  await page.getByRole('tab', { name: 'Chat' }).click();
  await page.getByRole('button', { name: 'New group' }).click();
  await page.getByRole('textbox', { name: 'Group name' }).click();
  await showKeyboard(phone, 260);
  // The keyboard stays open while the focus moves to another field.
  for (const name of ['Group name', /^handle@/]) {
    // The first name is a plain text and the second a pattern, because that label only starts with
    // handle@.
    const field = page.getByRole('textbox', { name });
    await field.focus();
    const end = async () => {
      const box = await field.boundingBox();
      return box ? box.y + box.height : Number.NaN;
    };
    // The screen is 568 pixels high and the keyboard takes 260, so the field has to end at 308 or
    // above. A field without a box gives NaN, which fails the comparison and is tried again.
    await expect.poll(end, { message: String(name) }).toBeLessThanOrEqual(568 - 260);
  }
});

journey('leaving a conversation restores the scroll position of the list', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  // The small screen makes the list long enough to need scrolling before the row is in view.
  await page.setViewportSize({ width: 320, height: 568 });
  await startChat(phone, await joinChat(phone));
  await write(phone, 'Milk and bread');
  await press(phone, 'Back to conversations');
  const row = button(phone, /Milk and bread.*Open conversation/);
  await row.scrollIntoViewIfNeeded();
  const before = await row.boundingBox();
  // The scroll position is stored once the scrolling has stopped.
  await page.waitForTimeout(300);
  await row.click();
  await press(phone, 'Back to conversations');
  await row.waitFor();
  // The whole box is compared, so the row must return to the same place and also keep its size.
  await expect.poll(() => row.boundingBox()).toEqual(before);
});

journey('in landscape the error after a wrong PIN is visible', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await openSecurity(phone);
  // The PIN is set in portrait. Only the wrong entry that follows, made to switch the lock off,
  // happens in landscape.
  await setPin(phone, '123456');
  await page.setViewportSize({ width: 844, height: 390 });
  await page.getByRole('radio', { name: 'None' }).click();
  await typePin(phone, '654321');
  const error = page.getByText('Wrong entry. Try again.');
  await error.waitFor();
  // With the Confirm button in view, the error must be in view as well. The user then sees both
  // without scrolling back and forth.
  await page.getByRole('button', { name: 'Confirm' }).scrollIntoViewIfNeeded();
  const box = await error.boundingBox();
  expect(box?.y).toBeGreaterThanOrEqual(0);
  expect(box?.y).toBeLessThan(390);
});

/** The widths of all elements with a focus ring. */
const listRings = (page: Page): Promise<number[]> =>
  page.evaluate(() =>
    [...document.body.querySelectorAll('*')]
      .filter((element) => {
        // An outline can be switched off by its style or by a width of zero, so both are checked.
        const { outlineStyle, outlineWidth } = getComputedStyle(element);
        return outlineStyle !== 'none' && outlineWidth !== '0px';
      })
      .map(({ clientWidth }) => clientWidth),
  );

journey(
  'the title and the focus follow each new screen, and the arrow keys move between radio buttons',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    await createWallet(phone);
    const focused = () => page.evaluate(() => document.activeElement?.textContent);
    await page.getByRole('button', { name: 'Receive' }).press('Enter');
    await page.getByText('Copy address').waitFor();
    // Title and focused text are read together, since a screen reader announces a new screen
    // through them.
    const heard = async () => [await page.title(), await focused()];
    await expect.poll(heard).toEqual(['Receive – Dadu App', 'Receive']);
    await page.getByRole('button', { name: 'Go back' }).press('Enter');
    await page.getByText('TOTAL BALANCE').waitFor();
    await expect.poll(heard).toEqual(['Wallet – Dadu App', 'Wallet']);

    await page.getByRole('tab', { name: 'Profile' }).click();
    await page.getByRole('button', { name: 'App language' }).press('Enter');
    await page.getByRole('button', { name: 'EN, English' }).waitFor();
    const GRIP_PX = 36;
    // Exactly one element has a ring, and its width of 36 pixels shows that it is the grip of the
    // sheet and not the sheet as a whole.
    expect(await listRings(page)).toEqual([GRIP_PX]);
    await page.keyboard.press('Escape');
    // The sheet must be gone before the security settings are opened, since it lies over the
    // controls below.
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await openSecurity(phone);
    // ArrowLeft leads from None to Pattern, and ArrowUp from there to the PIN. The text that
    // appears each time shows that the option was also selected and not just focused.
    await page.getByRole('radio', { name: 'None' }).press('ArrowLeft');
    await page.getByText('Draw a pattern (4+ dots)').waitFor();
    await page.getByRole('radio', { name: 'Pattern' }).press('ArrowUp');
    await page.getByText('Enter a 6-8 digit PIN').waitFor();
  },
);
