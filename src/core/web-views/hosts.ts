import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { APP_SECTIONS, PROFILE_FRAMES } from '../catalogue/apps.ts';
import { getExtraAppHosts } from '../catalogue/menu.ts';

const { accountsOrigin, payOrigin, sellOrigin } = settings;

/** The hosts of the built-in apps. */
export const APP_HOSTS: ReadonlySet<string> = hostSet(
  accountsOrigin,
  sellOrigin,
  ...APP_SECTIONS.flatMap(({ apps }) => apps.map(({ url }) => url)),
  ...PROFILE_FRAMES.map(({ url }) => url),
);

const PAY_SSO_HOSTS = hostSet(payOrigin, accountsOrigin);

/** Whether the URL belongs to an app's host. */
export function isAppHost(url: string | null | undefined): boolean {
  const host = hostOf(url);
  return APP_HOSTS.has(host) || getExtraAppHosts().has(host);
}

/**
 * Whether the in-app browser may show the page and give it access to the wallet. The protocol must match
 * too: a page loaded without TLS could have been changed on its way.
 */
export const isAppPage = (url: string): boolean =>
  isAppHost(url) && new URL(url).protocol === new URL(accountsOrigin).protocol;

/** Whether the URL belongs to the pay service or to the accounts site. */
export const isPaySsoHost = (url: string | null | undefined): boolean =>
  PAY_SSO_HOSTS.has(hostOf(url));

/** Leaves out empty texts, which stand for sites that a deployment doesn't have. */
function hostSet(...urls: readonly string[]): ReadonlySet<string> {
  return new Set(urls.map(hostOf).filter((host) => host !== ''));
}
