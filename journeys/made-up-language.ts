import type { Page } from 'playwright-core';
import { listTexts } from '../scripts/texts.ts';
import type { Phone } from './kit.ts';

/** For `openPhone`: the files of the app then come from the network, where a journey can change them. */
export const WITHOUT_INSTALLED_FILES =
  "Object.defineProperty(Navigator.prototype, 'serviceWorker', { value: undefined });";

/**
 * Takes the app, at its Profile tab, to a language that marks every listed text: "«Send»". It passes
 * for German there.
 */
export async function speakMadeUp({ page, context }: Phone): Promise<void> {
  const table = Object.fromEntries([...listTexts().keys()].map((text) => [text, `«${text}»`]));
  await context.route('**/de-*.js', (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `export const TABLE = ${JSON.stringify(table)};`,
    }),
  );
  await page.getByRole('button', { name: 'App language' }).click();
  await page.getByRole('button', { name: 'DE, German' }).click();
  await page.getByText('«Display currency»').waitFor();
}

/** Words on the screen, read out or not, that stand in no marks. */
export async function findUnlisted(page: Page): Promise<readonly string[]> {
  const shown = await page.evaluate(() =>
    [...document.querySelectorAll('body *')].flatMap((element) => [
      ...['aria-label', 'placeholder', 'alt', 'title'].map((name) => element.getAttribute(name)),
      ...[...element.childNodes].map((node) => (node instanceof Text ? node.data : null)),
    ]),
  );
  return [...new Set(shown.map((text) => removeMarked(text ?? '')))].filter((text) =>
    /\p{L}/u.test(text),
  );
}

/** A text may hold others. */
function removeMarked(text: string): string {
  const rest = text.replace(/«[^«»]*»/gs, '');
  return rest === text ? text.trim() : removeMarked(rest);
}
