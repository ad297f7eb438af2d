import { settings } from '../../settings.ts';

/** Where the app that sends Monero is to be had, without a scheme; empty where there is no such site. */
export const MONERO_COMPANION_PAGE =
  settings.accountsOrigin && `${new URL(settings.accountsOrigin).host}/xmr/`;
