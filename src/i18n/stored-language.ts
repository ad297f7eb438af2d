import { getSecureJson } from '../core/keychain.ts';
import { setPageLanguage } from '../platform/page-language.ts';
import { getLanguage, speak } from './translate.ts';

const LIMIT_MS = 2000;

/**
 * Loads the stored language before the first screen. It resolves when the texts are there, or after a time
 * limit.
 */
export async function speakStoredLanguage(): Promise<void> {
  const speakStored = async () => speak((await getSecureJson('dadu-language')) ?? '');
  // After the limit the first screen appears in English.
  await Promise.race([speakStored(), new Promise((resolve) => setTimeout(resolve, LIMIT_MS))]);
  setPageLanguage(getLanguage());
}
