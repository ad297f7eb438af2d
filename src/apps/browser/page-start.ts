import { pageScript } from '../../core/web-views/page-script.ts';
import { settings } from '../../settings.ts';
import type { Scheme } from '../../ui/theme.tsx';
import addressBoot from './page/address-boot.js?raw';
import provider from './page/provider.js?raw';
import theme from './page/theme.js?raw';
import touchPoke from './page/touch-poke.js?raw';

type PageStart = {
  readonly chainIdHex: string;
  readonly nonce: string;
  readonly scheme: Scheme;
  readonly daduEvmAddress: string | undefined;
};

/** The script that runs in each page before the page's own scripts. */
export const buildPageStart = ({ scheme, daduEvmAddress, ...wallet }: PageStart): string =>
  [
    buildWebViewInjection(wallet),
    part(theme, { scheme }),
    `;{${touchPoke}}`,
    daduEvmAddress ? buildDaduAddressBoot(daduEvmAddress) : '',
  ].join('');

/**
 * The wallet object that pages find. Its nonce authenticates the requests, so the page itself can't read
 * it.
 */
function buildWebViewInjection(wallet: Pick<PageStart, 'chainIdHex' | 'nonce'>): string {
  const { apexDomain, accountsOrigin } = settings;
  return part(provider, { ...wallet, apexDomain, protocol: new URL(accountsOrigin).protocol });
}

const buildDaduAddressBoot = (address: string): string =>
  part(addressBoot, { payOrigin: settings.payOrigin, address });

/** A script with its own variables, so that the parts can't clash. */
const part = (source: string, given: unknown): string => `;{${pageScript(source, given)}}`;
