import { settings } from '../../settings.ts';
import type { Scheme } from '../../ui/theme.tsx';

/** The picture of an account on the accounts site; null without an account. */
export function avatarUrl(key: string | null, theme: Scheme): string | null {
  if (!key) return null;
  const query = new URLSearchParams({ key, theme, format: 'png' });
  return `${settings.accountsOrigin}/avatar?${query}`;
}
