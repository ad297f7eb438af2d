import type { AppRecord } from '../core/catalogue/apps.ts';
import type { Route } from './route.ts';
import { isScreen } from './screens.tsx';

type NativeKind = (typeof NATIVE_KINDS)[keyof typeof NATIVE_KINDS];
type AppRoute = { readonly kind: NativeKind } | { readonly kind: 'frame'; readonly app: AppRecord };

/** Apps that are screens of this app, by their keys. */
const NATIVE_KINDS = {
  feed: 'feed',
  send: 'send',
  swap: 'swap',
  buy: 'buy',
  bridge: 'bridge',
  virer: 'etransfer-list',
  chat: 'chat',
  market: 'market',
  redpacket: 'redpacket-create',
} as const;

/** These apps open as screens even if the catalogue lists them as sites. */
const ALWAYS_NATIVE: readonly string[] = ['virer', 'chat', 'feed', 'market', 'redpacket'];

/**
 * The route that opens an app: a screen of this app, or the in-app browser. Null if the screen doesn't
 * exist, or if the site has no address in this deployment.
 */
export function routeApp(app: AppRecord, hasScreen = isScreen): Route | null {
  const route = findRoute(app);
  if (route.kind === 'frame' && app.url === '') return null;
  return hasScreen(route) ? route : null;
}

function findRoute(app: AppRecord): AppRoute {
  const isNative = app.kind === 'wallet' || ALWAYS_NATIVE.includes(app.key);
  return isNative && isNativeKey(app.key)
    ? { kind: NATIVE_KINDS[app.key] }
    : { kind: 'frame', app };
}

const isNativeKey = (key: string): key is keyof typeof NATIVE_KINDS =>
  Object.hasOwn(NATIVE_KINDS, key);
