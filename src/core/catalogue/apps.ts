import { settings } from '../../settings.ts';
import { en } from '../text.ts';

/** One of the maker's web apps. */
export type AppRecord = {
  /** Unique; the code refers to apps by it. */
  readonly key: string;
  /** Shown untranslated. */
  readonly name: string;
  /** On the maker's own domain. Empty where the deployment has no such domain. */
  readonly url: string;
  /** Translated when it is shown. */
  readonly blurb: string;
  /** "wallet" apps use the wallet, "sso" apps only the sign-in at the accounts site. */
  readonly kind: 'wallet' | 'sso';
  /** Listed only while the advanced mode is on. */
  readonly advancedOnly?: boolean;
  readonly lifecycle?: string;
};

export type AppSection = {
  readonly section: 'Wallet' | 'Account' | 'Assistants' | 'More';
  readonly apps: readonly AppRecord[];
};

const { apexDomain, accountsOrigin, payOrigin, sellOrigin } = settings;

export const APP_SECTIONS: readonly AppSection[] = [
  {
    section: en('Wallet'),
    apps: [
      wallet('buy', 'Buy', en('Buy crypto with your card or bank'), onSite(sellOrigin, '/buy')),
      wallet('sell', 'Cash out', en('Turn crypto into money'), onSite(sellOrigin, '/sell')),
      wallet('swap', 'Swap', en('Trade one token for another'), onSubdomain('trade', '/swap')),
      wallet('send', 'Send', en('Pay with coins and tokens'), onSubdomain('trade', '/send')),
      wallet('bridge', 'Bridge', en('Move tokens between chains'), onSubdomain('trade', '/bridge')),
    ],
  },
  {
    section: en('Account'),
    apps: [
      sso('portal', 'Dadr Ovadodi', en('Your account and its security'), onSite(accountsOrigin)),
      sso('pay', 'Pay', en('Invoices, checkouts and payouts'), onSite(payOrigin)),
    ],
  },
  {
    section: en('Assistants'),
    apps: [
      sso('assistant', 'Assistant', en('Ask anything, in your language'), onSubdomain('assistant')),
      sso('writer', 'Writer', en('Drafts, letters and translations'), onSubdomain('writer')),
      sso('studio', 'Studio', en('Pictures from a few words'), onSubdomain('studio')),
    ],
  },
  {
    section: en('More'),
    apps: [
      sso('mail', 'Mail', en('Your mailbox'), onSubdomain('mail')),
      sso('drive', 'Drive', en('Your files, everywhere'), onSubdomain('drive')),
      sso('help', 'Help', en('Answers and support'), onSubdomain('help')),
    ],
  },
];

/** Pages of the maker's sites that the profile tab opens. */
export const PROFILE_FRAMES: readonly AppRecord[] = [
  sso('portal-profile', 'Profile', en('Your name and picture'), onSite(accountsOrigin, '/profile')),
  sso('pay-account', 'Pay account', en('Your pay account'), onSite(payOrigin, '/account')),
  sso(
    'pay-transactions-web',
    'Payments',
    en('All your payments'),
    onSite(payOrigin, '/transactions'),
  ),
  sso('virer', 'eSends', en('Send money to an e-mail address'), onSite(payOrigin, '/send')),
  sso('tellers', 'Tellers', en('Cash near you, on a map'), onSubdomain('map', '/tellers')),
];

export const CHAT_TILE = feature('chat', 'Chat', en('Private messages'), '/chat');
export const MARKET_TILE = feature('market', 'Market', en('Shops and paid services'), '/market');
export const SQUARE_TILE = feature('feed', 'Square', en('What people are posting'), '/square');
export const REDPACKET_TILE = feature(
  'redpacket',
  'Gold packets',
  en('Share money as a gift in a chat'),
  '/packets',
);

const BUILT_IN: readonly AppRecord[] = [
  ...APP_SECTIONS.flatMap(({ apps }) => apps),
  ...PROFILE_FRAMES,
];

/** Finds a built-in app by its key. Tiles that lead to the app's own features are not included. */
export const appByKey = (key: string): AppRecord | null =>
  BUILT_IN.find((app) => app.key === key) ?? null;

export const hardcodedAppKeys = (): Set<string> => new Set(BUILT_IN.map(({ key }) => key));

function wallet(key: string, name: string, blurb: string, url: string): AppRecord {
  return { key, name, url, blurb, kind: 'wallet' };
}

function sso(key: string, name: string, blurb: string, url: string): AppRecord {
  return { key, name, url, blurb, kind: 'sso' };
}

function feature(key: string, name: string, blurb: string, path: string): AppRecord {
  const app = sso(key, name, blurb, onSite(accountsOrigin, path));
  return { ...app, advancedOnly: true, lifecycle: 'dev' };
}

function onSite(origin: string, path = '/'): string {
  return origin && new URL(path, origin).href;
}

function onSubdomain(name: string, path = '/'): string {
  if (!apexDomain || !accountsOrigin) return '';
  const url = new URL(path, accountsOrigin);
  url.hostname = `${name}.${apexDomain}`;
  return url.href;
}
