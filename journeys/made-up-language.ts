import type { Page } from 'playwright-core';
import { listTexts } from '../scripts/texts.ts';
import type { Phone } from './kit.ts';

/** For `openPhone`: the files of the app then come from the network, where a journey can change them. */
export const WITHOUT_INSTALLED_FILES =
  "Object.defineProperty(Navigator.prototype, 'serviceWorker', { value: undefined });";

/** Characters without a width, which the journeys' finders pass over. */
const BEGIN = '\u200b';
const END = '\u00ad';

/**
 * Makes German a language that marks every listed text and is English otherwise: nobody sees the marks,
 * and a journey finds everything by its English name.
 */
export async function teachMadeUp({ context }: Phone, answerAfterMs = 0): Promise<void> {
  // What fills a placeholder stands outside the marks: it has to have its own.
  const mark = (text: string) =>
    text.replace(/[^{}]+(?![^{}]*\})/g, (words) => `${BEGIN}${words}${END}`);
  const table = Object.fromEntries([...listTexts().keys()].map((text) => [text, mark(text)]));
  await context.route('**/de-*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, answerAfterMs));
    await route.fulfill({
      contentType: 'text/javascript',
      body: `export const TABLE = ${JSON.stringify(table)};`,
    });
  });
}

/** From the Profile tab. */
export async function speakMadeUp(phone: Phone): Promise<void> {
  const { page } = phone;
  await teachMadeUp(phone);
  await page.getByRole('button', { name: 'App language' }).click();
  await page.getByRole('button', { name: 'DE, German' }).click();
  await page.waitForFunction((mark) => document.body.textContent?.includes(mark), BEGIN);
}

/** Words on the screen, read out or not, that nobody would translate. */
export async function findUnlisted(page: Page): Promise<readonly string[]> {
  const shown = await page.evaluate(() =>
    [document.body, ...document.querySelectorAll('body *')].flatMap((element) => [
      ...['aria-label', 'placeholder', 'alt', 'title'].map((name) => element.getAttribute(name)),
      ...[...element.childNodes].map((node) => (node instanceof Text ? node.data : null)),
    ]),
  );
  const unmarked = shown.map((text) => text?.replace(/\u200b[^\u00ad]*\u00ad/g, '').trim() ?? '');
  return [...new Set(unmarked)].filter((text) => /\p{L}{2}/u.test(text));
}

/**
 * Draws the app's own words out by half, as other languages do, and tells which of them are then cut off,
 * leave the screen, or stand over others.
 */
export const findSqueezed = (page: Page): Promise<readonly string[]> =>
  page.evaluate((mark) => {
    const hasOwnWords = (element: Element) =>
      [...element.childNodes].some((node) => node instanceof Text && node.data.includes(mark));
    const elements = [...document.querySelectorAll<HTMLElement>('#root *, [role="dialog"] *')];
    for (const element of elements) {
      if (element.style) element.style.letterSpacing = hasOwnWords(element) ? '0.27em' : '';
    }

    /** What scrolls with the element, and whether that goes sideways. */
    function findLayer(element: Element): { readonly layer: Element; readonly isWide: boolean } {
      const { overflowX, overflowY } = getComputedStyle(element);
      const isWide = /auto|scroll/.test(overflowX);
      const isLayer = isWide || /auto|scroll/.test(overflowY) || element.matches('[role="dialog"]');
      const above = element.parentElement;
      return isLayer || !above ? { layer: element, isWide } : findLayer(above);
    }
    const texts = elements
      .filter(
        (element) => hasOwnWords(element) && element.checkVisibility({ opacityProperty: true }),
      )
      .map((element) => {
        const range = document.createRange();
        range.selectNodeContents(element);
        return { element, lines: [...range.getClientRects()], ...findLayer(element) };
      });

    const isCut = ({ element, lines, isWide }: (typeof texts)[number]) =>
      getComputedStyle(element).overflowX === 'visible'
        ? !isWide && lines.some(({ left, right }) => left < -1 || right > window.innerWidth + 1)
        : element.scrollWidth > element.clientWidth + 1 ||
          element.scrollHeight > element.clientHeight + 3;
    const doMeet = (a: DOMRect, b: DOMRect) =>
      Math.min(a.right, b.right) - Math.max(a.left, b.left) > 3 &&
      Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > 5;
    const isUnder = (text: (typeof texts)[number]) =>
      texts.some(
        ({ element, lines, layer }) =>
          layer === text.layer &&
          !element.contains(text.element) &&
          !text.element.contains(element) &&
          lines.some((line) => text.lines.some((own) => doMeet(line, own))),
      );
    return texts
      .filter((text) => isCut(text) || isUnder(text))
      .map(({ element }) => element.textContent?.replace(/[\u200b\u00ad]/g, '') ?? '');
  }, BEGIN);
