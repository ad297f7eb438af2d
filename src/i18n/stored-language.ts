import { getSecureJson } from '../core/keychain.ts';
import { setPageLanguage } from '../platform/page-language.ts';
import { getLanguage, speak } from './translate.ts';

const LIMIT_MS = 2000;

/** For the first words of a start: settles when they can be said in the language that was chosen. */
export async function speakStoredLanguage(): Promise<void> {
  const speakStored = async () => speak((await getSecureJson('dadu-language')) ?? '');
  // Who waited that long sees English first.
  await Promise.race([speakStored(), new Promise((resolve) => setTimeout(resolve, LIMIT_MS))]);
  setPageLanguage(getLanguage());
}
