import { isRevivFamilyHost, schemeOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { applyServerGates } from '../gates.ts';
import { fetchJson } from '../http.ts';
import { msSince } from '../ms-since.ts';
import { isRecord, parseJson } from '../parse.ts';
import { createStore } from '../store.ts';

type ManifestApp = {
  readonly key: string;
  readonly name: string;
  readonly url: string;
  readonly blurb?: string;
  readonly lifecycle?: string;
};

/** The accounts site's manifest: which apps are shown, and which features are switched off. */
export type AppsManifest = {
  readonly ok: true;
  readonly apps: readonly ManifestApp[];
  readonly gates?: Readonly<Record<string, unknown>>;
};

type Held = { readonly doc: AppsManifest; readonly fetchedAt: number };

const FRESH_MS = 300_000;

const held = createStore<Held | null>(null);
let isSyncing = false;

export const getAppsManifest = (): AppsManifest | null => held.get()?.doc ?? null;
export const subscribeAppsManifest = held.subscribe;

/**
 * Fetches the manifest unless the stored one is fresh. After a failure the old manifest stays in use, and
 * the next call tries again.
 */
export async function syncAppsManifest(force = false): Promise<void> {
  const { accountsOrigin } = settings;
  const isFresh = msSince(held.get()?.fetchedAt ?? 0) < FRESH_MS;
  if (!accountsOrigin || isSyncing || (isFresh && !force)) return;
  isSyncing = true;
  try {
    const answer = await fetchJson({
      hosts: [accountsOrigin],
      path: '/apps-manifest.php',
      timeoutMs: 8000,
      retries: 1,
    });
    const doc = parseManifest(answer);
    if (doc) adopt({ doc, fetchedAt: Date.now() });
  } catch {
    // The menu also works without a manifest.
  } finally {
    isSyncing = false;
  }
}

/** Takes the stored manifest unless a newer one has been fetched meanwhile. */
export function hydrateAppsManifest(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved) || typeof saved.fetchedAt !== 'number') return;
  const doc = parseManifest(saved.doc);
  // A timestamp in the future would make this manifest look newer than every later one.
  const fetchedAt = saved.fetchedAt <= Date.now() ? saved.fetchedAt : 0;
  const now = held.get();
  if (doc && (!now || fetchedAt > now.fetchedAt)) adopt({ doc, fetchedAt });
}

/** The manifest as it is stored; null if there is none. */
export function appsManifestCacheJson(): string | null {
  const now = held.get();
  return now && JSON.stringify({ fetchedAt: now.fetchedAt, doc: now.doc });
}

function adopt(next: Held): void {
  applyServerGates(next.doc.gates);
  held.set(next);
}

/** Skips damaged apps and keeps the others. Null if none is left. */
function parseManifest(input: unknown): AppsManifest | null {
  if (!isRecord(input) || input.ok !== true || !Array.isArray(input.apps)) return null;
  const apps = input.apps.map(parseApp).filter((app) => app !== null);
  if (apps.length === 0) return null;
  return { ok: true, apps, ...(isRecord(input.gates) && { gates: input.gates }) };
}

function parseApp(input: unknown): ManifestApp | null {
  if (!isRecord(input)) return null;
  const { key, name, url, blurb, lifecycle } = input;
  if (typeof key !== 'string' || key === '' || typeof name !== 'string') return null;
  if (typeof url !== 'string' || !isOnOwnSite(url)) return null;
  return {
    key,
    name,
    url,
    ...(typeof blurb === 'string' && { blurb }),
    ...(typeof lifecycle === 'string' && { lifecycle }),
  };
}

const isOnOwnSite = (url: string): boolean =>
  isRevivFamilyHost(url) && schemeOf(url) === schemeOf(settings.accountsOrigin);
