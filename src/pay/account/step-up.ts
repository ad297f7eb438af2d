import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { parseUrl } from '../../platform/parse-url.ts';
import { settings } from '../../settings.ts';

/**
 * The page on which the user must confirm a refused request. Null for any other answer, and for URLs
 * outside the accounts site.
 */
export function parseStepup(text: string): string | null {
  const answer = parseJson(text);
  if (!isRecord(answer)) return null;
  const response = fieldsOf(answer.response);
  if (response.stepup_required !== true && answer.stepup_required !== true) return null;
  const url = typeof response.stepup_url === 'string' ? response.stepup_url : answer.stepup_url;
  return typeof url === 'string' && isOnSite(url, settings.accountsOrigin) ? url : null;
}

export const isOnSite = (url: string, siteOrigin: string): boolean =>
  parseUrl(url)?.origin === siteOrigin;
