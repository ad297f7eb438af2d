import { getSecureJson } from '../core/keychain.ts';
import { setPageLanguage } from '../platform/page-language.ts';
import { getLanguage, setLanguage } from './translate.ts';

const LIMIT_MS = 2000;

/** For the first words of a start: settles when they can be said in the language that was chosen. */
export async function speakStoredLanguage(): Promise<void> {
  const speak = async () => setLanguage((await getSecureJson('dadu-language')) ?? '');
  // Who waited that long sees English first.
  await Promise.race([speak(), new Promise((resolve) => setTimeout(resolve, LIMIT_MS))]);
  setPageLanguage(getLanguage());
}
