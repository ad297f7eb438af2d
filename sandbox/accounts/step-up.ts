import { randomUUID } from 'node:crypto';
import type { Settings } from '../../src/settings.ts';
import { type Exchange, sendText } from '../server.ts';
import { confirmedPage, stepUpPage } from './pages.ts';
import type { Person } from './people.ts';

const FRESH_MS = 10 * 60_000;
const HTML = 'text/html; charset=utf-8';

/** The page on which a signed-in person confirms a request of the pay service with a second factor. */
export function createStepUp({ accountsOrigin, payOrigin }: Settings) {
  const confirmedAt = new Map<Person, number>();
  const questions = new Map<string, Person>();

  function urlFor(person: Person): string {
    const id = randomUUID();
    questions.set(id, person);
    return `${accountsOrigin}/step-up?id=${id}`;
  }

  /** Sends the question or, after a right answer, a page that redirects to the pay service. */
  function answer({ response, url }: Exchange, person: Person | null): void {
    const id = url.searchParams.get('id') ?? '';
    const code = url.searchParams.get('code');
    if (!person || questions.get(id) !== person) sendText(response, 404, 'Not found');
    else if (code === null || !/^\d{6}$/.test(code)) {
      sendText(response, 200, stepUpPage(id, code !== null), HTML);
    } else {
      questions.delete(id);
      confirmedAt.set(person, Date.now());
      sendText(response, 200, confirmedPage(`${payOrigin}/`), HTML);
    }
  }

  return {
    answer,
    urlFor,
    isFresh: (person: Person): boolean => Date.now() - (confirmedAt.get(person) ?? 0) < FRESH_MS,
    /** Makes everybody confirm again, as if the last confirmations were too old. */
    forget: () => confirmedAt.clear(),
  };
}
