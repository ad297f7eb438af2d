import { settings } from '../../../settings.ts';

/** The claim token in a transfer's link; null for any other link. */
export function readClaimLink(link: string): string | null {
  const prefix = `${settings.payOrigin}/transfer/`;
  const text = link.trim();
  if (!settings.payOrigin || !text.startsWith(prefix)) return null;
  return /^(st_[A-Za-z0-9]+)\/?$/.exec(text.slice(prefix.length))?.[1] ?? null;
}
