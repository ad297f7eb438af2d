import { settings } from '../../settings.ts';

/** The host name of a URL, without its port; empty when the text is no URL. */
export function hostOf(url: string | null | undefined): string {
  return url && URL.canParse(url) ? new URL(url).hostname : '';
}

/** Whether a URL leads to the maker's apex domain or to a name under it. */
export function isRevivFamilyHost(
  url: string | null | undefined,
  apexDomain = settings.apexDomain,
): boolean {
  if (apexDomain === '') return false;
  const host = hostOf(url);
  return host === apexDomain || host.endsWith(`.${apexDomain}`);
}
