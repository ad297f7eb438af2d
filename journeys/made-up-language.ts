import type { Page } from 'playwright-core';
import { listTexts } from '../scripts/texts.ts';
import type { Phone } from './kit.ts';

/** For `openPhone`: the app loads its files from the network, where a journey can change them. */
export const WITHOUT_INSTALLED_FILES =
  "Object.defineProperty(Navigator.prototype, 'serviceWorker', { value: undefined });";

/** Zero-width characters, which the journeys' queries ignore. */
const BEGIN = '\u200b';
const END = '\u00ad';

/**
 * Replaces the German table by English texts between invisible marks. So a text without marks isn't in the
 * tables, and a journey still finds everything by its English name.
 */
async function teachMadeUp({ context }: Phone, answerAfterMs = 0): Promise<void> {
  // A placeholder stays outside the marks, because the text that fills it has marks of its own.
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

/** Chooses the made-up language, starting from the Profile tab. */
export async function speakMadeUp(phone: Phone): Promise<void> {
  const { page } = phone;
  await teachMadeUp(phone);
  await page.getByRole('button', { name: 'App language' }).click();
  await page.getByRole('button', { name: 'DE, German' }).click();
  await page.waitForFunction((mark) => document.body.textContent?.includes(mark), BEGIN);
}

/** Finds words without marks on the screen, also in accessible names: no table translates them. */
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
 * Makes the app's texts 50 % longer, as translations can be, and lists the texts that are then cut off,
 * leave the screen or overlap others.
 */
export const findSqueezed = (page: Page): Promise<readonly string[]> =>
  page.evaluate((mark) => {
    const hasOwnWords = (element: Element) =>
      [...element.childNodes].some((node) => node instanceof Text && node.data.includes(mark));
    const elements = [...document.querySelectorAll<HTMLElement>('#root *, [role="dialog"] *')];
    for (const element of elements) {
      if (element.style) element.style.letterSpacing = hasOwnWords(element) ? '0.27em' : '';
    }

    /** The nearest scrolling ancestor, and whether it scrolls sideways. */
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
