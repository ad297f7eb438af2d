import { hostOf } from '../../platform/web-view/hosts.ts';
import { advancedFlags } from '../advanced-flags.ts';
import { type FeatureGate, gateDarkened, gateOpen } from '../gates.ts';
import { en } from '../text.ts';
import {
  APP_SECTIONS,
  type AppRecord,
  type AppSection,
  appByKey,
  hardcodedAppKeys,
  REDPACKET_TILE,
} from './apps.ts';
import { getAppsManifest, subscribeAppsManifest } from './manifest.ts';

export type MenuEntry =
  | {
      readonly type: 'feature';
      readonly app: AppRecord;
      /** The entry is shown while this feature is switched on. */
      readonly gate: FeatureGate;
      readonly needsSignIn: boolean;
    }
  | { readonly type: 'app'; readonly app: AppRecord; readonly needsSignIn?: boolean }
  /** Opens the list of queued payments. */
  | { readonly type: 'offline' };

export type MenuSection = {
  /** Translated when it is shown. */
  readonly section: string;
  readonly entries: readonly MenuEntry[];
};

type Menu = {
  readonly madeOf: readonly unknown[];
  readonly sections: readonly MenuSection[];
  readonly extraHosts: ReadonlySet<string>;
};

let menu: Menu | null = null;

/** Returns the same object until something in the menu may have changed, as React needs it. */
export const getMenuSections = (): readonly MenuSection[] => getMenu().sections;

/** The hosts of unfeatured apps in the menu, which the in-app browser may open as well. */
export const getExtraAppHosts = (): ReadonlySet<string> => getMenu().extraHosts;

export function subscribeDrawer(listener: () => void): () => void {
  const unsubscribeManifest = subscribeAppsManifest(listener);
  const unsubscribeAdvanced = advancedFlags.subscribe(listener);
  return () => {
    unsubscribeManifest();
    unsubscribeAdvanced();
  };
}

function getMenu(): Menu {
  const madeOf = [getAppsManifest(), advancedFlags.get(), gateDarkened('redpacket')];
  if (!menu || madeOf.some((part, at) => part !== menu?.madeOf[at])) {
    const extras = listUnfeatured();
    menu = {
      madeOf,
      sections: listSections(extras),
      extraHosts: new Set(extras.map(({ url }) => hostOf(url))),
    };
  }
  return menu;
}

function listSections(extras: readonly AppRecord[]): readonly MenuSection[] {
  const packets = { type: 'feature', app: REDPACKET_TILE, gate: 'redpacket' } as const;
  const sections: readonly MenuSection[] = [
    {
      section: en('Features'),
      entries: gateDarkened('redpacket') ? [] : [{ ...packets, needsSignIn: true }],
    },
    { section: 'Wallet', entries: listFeatured('Wallet') },
    {
      section: 'Account',
      entries: [...pick('virer', { needsSignIn: true }), ...listFeatured('Account')],
    },
    { section: en('Offline'), entries: [{ type: 'offline' }] },
    { section: 'Assistants', entries: listFeatured('Assistants') },
    { section: 'More', entries: [...pick('tellers'), ...listFeatured('More')] },
    { section: en('More Reviv'), entries: extras.map(toEntry) },
  ];
  return sections.filter(({ entries }) => entries.length > 0);
}

/** The section's apps that the manifest lists. Without a manifest, all of them. */
function listFeatured(section: AppSection['section']): readonly MenuEntry[] {
  const listed = getAppsManifest()?.apps.map(({ key }) => key);
  const apps = APP_SECTIONS.find((one) => one.section === section)?.apps ?? [];
  return apps
    .filter(({ key }) => !listed || listed.includes(key))
    .filter(({ advancedOnly }) => !advancedOnly || gateOpen('advanced'))
    .map(toEntry);
}

/** Apps that only the manifest names, for users who have switched them on. */
function listUnfeatured(): readonly AppRecord[] {
  const { enabled, devHosts } = advancedFlags.get();
  const manifest = getAppsManifest();
  if (!manifest || !enabled || !devHosts) return [];
  const builtIn = hardcodedAppKeys();
  return manifest.apps
    .filter(({ key }) => !builtIn.has(key))
    .map((app) => ({ blurb: '', ...app, kind: 'sso' }));
}

function pick(key: string, extra: { readonly needsSignIn?: boolean } = {}): readonly MenuEntry[] {
  const app = appByKey(key);
  return app ? [{ ...toEntry(app), ...extra }] : [];
}

const toEntry = (app: AppRecord) => ({ type: 'app', app }) as const;
