import { settings } from '../../settings.ts';

/**
 * The download page of the app that sends Monero, without "https://". Empty if the deployment has no such
 * page.
 */
export const MONERO_COMPANION_PAGE =
  settings.accountsOrigin && `${new URL(settings.accountsOrigin).host}/xmr/`;
