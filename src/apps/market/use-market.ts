import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { createRouteStates } from '../../core/route-states.ts';
import { t } from '../../i18n/translate.ts';
import { subscribePayments } from '../../outbox/engine/payment-list.ts';
import { toast } from '../../ui/toast.tsx';
import { useReconnects } from '../../ui/use-reconnects.ts';
import { isPaidSince } from './is-paid.ts';
import {
  type CatalogItem,
  fetchCatalog,
  fetchDirectory,
  fetchServices,
  type ServiceItem,
  type TellerEntry,
} from './lists.ts';
import { type CheckoutManifest, fetchCheckoutManifest } from './manifest.ts';
import { normalizeCheckoutUrl, payHost } from './payment-link.ts';

type Market = {
  /** The text in the link field. */
  readonly link: string;
  readonly search: string;
  readonly manifest: CheckoutManifest | null;
  /** When the manifest arrived, in ms. */
  readonly readAt: number;
  /** Identifies the newest request for a payment link; null if none is running. */
  readonly reading: object | null;
  /** Null before the first answer. */
  readonly catalog: readonly CatalogItem[] | null;
  readonly directory: readonly TellerEntry[] | null;
  readonly services: readonly ServiceItem[];
};

type ListName = 'catalog' | 'services' | 'directory';
type Lists = { readonly [Name in ListName]: NonNullable<Market[Name]> };

const REFRESH_MS = 1200;

const marketOf = createRouteStates<Market>({
  link: '',
  search: '',
  manifest: null,
  readAt: 0,
  reading: null,
  catalog: null,
  directory: null,
  services: [],
});

/** The market's state, which is kept for as long as its route is open. */
export function useMarket(route: object) {
  const state = marketOf(route);
  const market = useSyncExternalStore(state.subscribe, state.get);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const isShown = useRef(false);
  const change = (next: Partial<Market>) => state.set({ ...state.get(), ...next });

  /**
   * Loads the lists that are still empty, for example after a failure. If `isForced`, it loads the others
   * again, too. They keep their entries if that fails.
   */
  function load(isForced = false): void {
    async function fill<Name extends ListName>(name: Name, fetch: () => Promise<Lists[Name]>) {
      const isFilled = () => !!state.get()[name]?.length;
      if (isFilled() && !isForced) return;
      const list = await fetch();
      if (list.length > 0 || !isFilled()) change({ [name]: list });
    }
    void fill('catalog', fetchCatalog);
    void fill('services', fetchServices);
    void fill('directory', fetchDirectory);
  }

  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads missing lists when the network is back
  useEffect(() => load(), [state, reconnects]);

  useEffect(() => {
    if (!isRefreshing) return;
    const timer = setTimeout(() => setIsRefreshing(false), REFRESH_MS);
    return () => clearTimeout(timer);
  }, [isRefreshing]);

  /**
   * Only the newest request counts. With the answer to an earlier one, the user could pay the wrong
   * merchant.
   */
  async function read(text: string): Promise<void> {
    const isLink = normalizeCheckoutUrl(text) !== null;
    const reading = isLink ? {} : null;
    change({ manifest: null, reading });
    if (text.trim() === '') return;
    if (!isLink) return toast(t('That is no payment link of {host}.', { host: payHost }), 'error');
    const manifest = await fetchCheckoutManifest(text);
    if (state.get().reading !== reading) return;
    change({ manifest, readAt: Date.now(), reading: null });
    if (manifest || !isShown.current) return;
    toast(t('Could not read that link. It may be paid, expired, or unreachable.'), 'error');
  }

  const { manifest, readAt, catalog } = market;
  const isPaid = useSyncExternalStore(
    subscribePayments,
    () => manifest !== null && isPaidSince(readAt, manifest),
  );

  return {
    ...market,
    isPaid,
    /** The name of the product behind the payment link, if it is on the list. */
    product: manifest
      ? catalog?.find(({ url }) => normalizeCheckoutUrl(url)?.url === manifest.sourceUrl)?.title
      : undefined,
    isReading: market.reading !== null,
    isRefreshing,
    setLink: (link: string) => change({ link }),
    setSearch: (search: string) => change({ search }),
    read,
    refresh(): void {
      setIsRefreshing(true);
      load(true);
    },
  };
}

/** The products whose title or merchant contains the text. */
export function findListings(
  catalog: readonly CatalogItem[],
  search: string,
): readonly CatalogItem[] {
  const text = search.trim().toLowerCase();
  return catalog.filter(({ title, merchant }) =>
    [title, merchant].some((name) => name.toLowerCase().includes(text)),
  );
}
