/*
 * Runs the app in a current browser from which newer functions have been removed, to show that it
 * doesn't depend on them. `FORGET` deletes the listed functions in pages and workers;
 * `FORGET_STYLES` makes pages refuse `linear()` easings and deny support for `field-sizing`. Pages
 * get these scripts when they open, while workers get theirs through `forgetInWorkers`, which
 * rewrites their files on the way. One journey then walks through sign-in, a new wallet and the
 * shop, and the other measures a text field.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BrowserContext } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './kit.ts';
import { KNOWN_PHRASE, keepNewPhrase, logIn, PLAY_MONEY, startOnboarding } from './steps.ts';

const EMAIL = 'ann@example.com';

/** What Chromium 116, Firefox 115 or Safari 17 lacks of the language and the browser's functions. */
const NEWER = [
  'AbortSignal.any',
  'Array.fromAsync',
  'ArrayBuffer.prototype.transfer',
  'CloseWatcher',
  'Document.prototype.startViewTransition',
  'Element.prototype.ariaHidden',
  'Element.prototype.ariaLabel',
  'Element.prototype.ariaPressed',
  'Element.prototype.checkVisibility',
  'Element.prototype.role',
  'HTMLDialogElement.prototype.requestClose',
  'HTMLElement.prototype.popover',
  'HTMLElement.prototype.showPopover',
  'Intl.DurationFormat',
  'Intl.Segmenter',
  'Iterator',
  'Map.groupBy',
  'Navigator.prototype.connection',
  'Navigator.prototype.userAgentData',
  'Navigator.prototype.wakeLock',
  'Object.groupBy',
  'Promise.try',
  'Promise.withResolvers',
  'ReadableStream.prototype.values',
  'Set.prototype.difference',
  'Set.prototype.intersection',
  'Set.prototype.isSubsetOf',
  'Set.prototype.union',
  'String.prototype.isWellFormed',
  'URL.canParse',
  'URL.parse',
  'Uint8Array.fromBase64',
  'Uint8Array.fromHex',
  'Uint8Array.prototype.toBase64',
  'Uint8Array.prototype.toHex',
  'navigation',
  'requestIdleCallback',
  'scheduler',
];

/** The methods of iterators, such as `map.values().filter(…)`. */
const ITERATOR_METHODS = [
  ...['drop', 'every', 'filter', 'find', 'flatMap', 'forEach'],
  ...['map', 'reduce', 'some', 'take', 'toArray'],
];

/** Runs in pages and workers. */
const FORGET = `{
  const iterator = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  for (const name of ${JSON.stringify(ITERATOR_METHODS)}) delete iterator[name];
  for (const path of ${JSON.stringify(NEWER)}) {
    const names = path.split('.');
    const name = names.pop();
    const owner = names.reduce((object, key) => object?.[key], globalThis);
    if (owner) delete owner[name];
  }
}`;

/** Runs in pages only. */
const FORGET_STYLES = `{
  const { animate } = Element.prototype;
  const refuseCurve = (text) => {
    if (JSON.stringify(text ?? '').includes('linear(')) throw new TypeError('unknown easing');
  };
  Element.prototype.animate = function (frames, timing) {
    refuseCurve(frames);
    refuseCurve(timing);
    return animate.call(this, frames, timing);
  };
  const { supports } = CSS;
  CSS.supports = (...wish) => !/linear\\(|field-sizing/.test(wish) && supports.apply(CSS, wish);

  // Scripts can't delete this property, so it is renamed in the page's own scripts before they run.
  new MutationObserver(() => {
    for (const script of document.scripts) {
      if (script.text.includes('ancestorOrigins')) {
        script.text = script.text.replaceAll('ancestorOrigins', 'unknownOrigins');
      }
    }
  }).observe(document, { childList: true, subtree: true });
}`;

/** Workers begin with the same script. Playwright's own init scripts run only in pages. */
async function forgetInWorkers(context: BrowserContext): Promise<void> {
  const contentType = 'text/javascript';
  // No such file has to exist in the app: the route answers with the script itself, for the import
  // that is added to each worker below.
  await context.route('**/forget.js', (route) => route.fulfill({ contentType, body: FORGET }));
  // A module runs its imports before its own code, so the functions are gone before the worker's
  // first statement. The worker's code is read from the build folder and appended on the same
  // line.
  await context.route(/worker-[\w-]+\.js$/, (route) => {
    // The folder must hold the same build that the world serves, since the path of the request is
    // looked up in it.
    const file = join(process.env.DADU_DIST ?? 'dist', new URL(route.request().url()).pathname);
    return route.fulfill({ contentType, body: `import '/forget.js';${readFileSync(file)}` });
  });
}

journey('the app works in browsers that are three years old', async ({ world }) => {
  // The order matters little between the two scripts, as each is a block of its own and its
  // constants don't clash with the other's.
  const phone = await world.openPhone({ initScript: FORGET + FORGET_STYLES, hasMotion: true });
  await forgetInWorkers(phone.context);
  // The phone was opened before the routes existed, so its workers may have started with all
  // functions. After the restart they are loaded through the routes.
  await phone.restart();
  const { page } = phone;
  const errors: string[] = [];
  // An error in a page needn't break a visible step, so the messages are collected and compared
  // with an empty list at the end.
  page.on('pageerror', ({ message }) => errors.push(message));

  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, EMAIL, 'secret');
  await keepNewPhrase(phone);
  await page.getByText(PLAY_MONEY).waitFor();
  expect(await page.getByText('Unavailable').count()).toBe(0);

  await page.getByRole('button', { name: 'Sell' }).click();
  const shop = page.frameLocator('iframe[title^="sell."]');
  await shop.getByText(`Signed in as ${EMAIL}`).waitFor();
  await shop.getByRole('button', { name: 'Use Polygon' }).click();
  await page.getByRole('button', { name: 'Approve', exact: true }).click();
  // 0x89 is 137, the chain ID of Polygon. The shop's frame therefore sees the change through the
  // wallet's provider and not just in its own text.
  await shop.getByText('Now on Polygon, provider says 0x89').waitFor();
  expect(errors).toEqual([]);
});

journey('a field shows its whole text in browsers without `field-sizing`', async ({ world }) => {
  const phone = await world.openPhone({ initScript: FORGET_STYLES });
  const { page } = phone;
  // `FORGET_STYLES` changes what `CSS.supports` tells scripts, but the browser's style engine
  // still knows `field-sizing`. This rule switches it off there too, so the height must come from
  // the app's script.
  await page.addStyleTag({ content: 'textarea { field-sizing: fixed !important }' });
  await startOnboarding(phone);
  await page.getByRole('button', { name: 'Import an existing recovery phrase' }).click();
  const field = page.getByRole('textbox');
  const heights: number[] = [];
  // The field is filled and emptied again, because a height set by a script could grow with the
  // text and then stay.
  for (const text of ['', KNOWN_PHRASE.repeat(4), '']) {
    await field.fill(text);
    const { height, hidden } = await field.evaluate(({ clientHeight, scrollHeight }) => ({
      height: clientHeight,
      hidden: scrollHeight - clientHeight,
    }));
    // `scrollHeight` covers the whole text and `clientHeight` the visible part. A difference of 0
    // means that nothing has to be scrolled to, for the empty text as well as for the long one.
    expect(hidden).toBe(0);
    heights.push(height);
  }
  // The default of 0 satisfies the type checker; the loop has filled all three places.
  const [empty = 0, full, again] = heights;
  expect(full).toBeGreaterThan(empty);
  expect(again).toBe(empty);
});
