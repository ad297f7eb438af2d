import { settings } from '../../settings.ts';
import { parseUrl } from '../parse-url.ts';

/** The host name of a URL, without the port. Empty if the text isn't a URL. */
export function hostOf(url: string | null | undefined): string {
  return parseUrl(url ?? '')?.hostname ?? '';
}

/** The scheme of a URL, such as "https:". Empty if the text isn't a URL. */
export const schemeOf = (url: string): string => parseUrl(url)?.protocol ?? '';

/** Whether a URL belongs to the maker's domain or one of its subdomains. */
export function isRevivFamilyHost(
  url: string | null | undefined,
  apexDomain = settings.apexDomain,
): boolean {
  if (apexDomain === '') return false;
  const host = hostOf(url);
  return host === apexDomain || host.endsWith(`.${apexDomain}`);
}
