import type { Settings } from '../../src/settings.ts';
import { createJsonHost, type Host, Refusal } from '../host.ts';

type AppsManifestSite = Host & {
  /** Replaces the document that the site serves, even with an invalid one. */
  publish(doc: unknown): void;
};

const FEATURED = [
  ['buy', 'Buy'],
  ['sell', 'Cash out'],
  ['swap', 'Swap'],
  ['send', 'Mass send'],
  ['bridge', 'Bridge'],
  ['portal', 'Dadr Ovadodi'],
  ['pay', 'Pay'],
  ['assistant', 'Assistant'],
  ['writer', 'Writer'],
  ['studio', 'Studio'],
  ['mail', 'Mail'],
  ['drive', 'Drive'],
  ['help', 'Help'],
] as const;

/** The accounts site's "/apps-manifest.php": all apps of the menu, and one app that isn't featured yet. */
export function createAppsManifest({ accountsOrigin, apexDomain }: Settings): AppsManifestSite {
  const lab = new URL(accountsOrigin);
  lab.hostname = `lab.${apexDomain}`;
  let published: unknown = {
    ok: true,
    apps: [
      ...FEATURED.map(([key, name]) => ({ key, name, url: `${accountsOrigin}/apps/${key}` })),
      { key: 'lab', name: 'Lab', url: lab.href, blurb: 'What we are trying out', lifecycle: 'dev' },
    ],
    gates: {},
  };

  const host = createJsonHost(({ request, url }) => {
    if (url.pathname !== '/apps-manifest.php') throw new Refusal(404, { ok: false });
    if (request.method !== 'GET') throw new Refusal(405, { ok: false, error: 'method' });
    if (url.search !== '') throw new Refusal(400, { ok: false, error: 'query' });
    return published;
  });
  // Extends the host itself: in a copy, the getter for the request count would become a fixed number.
  return Object.assign(host, {
    publish(doc: unknown) {
      published = doc;
    },
  });
}
