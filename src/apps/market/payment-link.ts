import { parseUrl } from '../../platform/parse-url.ts';
import { settings } from '../../settings.ts';

/** The address of a payment page of the pay service. */
export type CheckoutLink = { readonly url: string; readonly kind: PageKind };
type PageKind = 'checkout' | 'id' | 'invoice';

const PAGE = /^\/(checkout|id|invoice)\/[\w%+/-]+/;
const WHOLE_PAGE = /^\/(checkout|id|invoice)\/[\w%+/-]+$/;

/** The pay service's host as links write it, including a port. */
export const payHost = settings.payOrigin && new URL(settings.payOrigin).host;

/** Accepts a complete URL, one without a scheme, and a bare path. Null for any other text. */
export function normalizeCheckoutUrl(text: string): CheckoutLink | null {
  if (payHost === '') return null;
  const link = text.trim();
  if (link.startsWith('http')) return readUrl(link);
  const { protocol } = new URL(settings.payOrigin);
  if (link.startsWith(`${payHost}/`)) return readUrl(`${protocol}//${link}`);
  const path = link.startsWith('/') ? link : `/${link}`;
  return WHOLE_PAGE.test(path) ? readUrl(settings.payOrigin + path) : null;
}

/** Finds the first link to a payment page in a scanned text. */
export function findCheckoutLink(text: string): string | null {
  const [, ...afterHost] = payHost === '' ? [] : text.split(payHost);
  for (const rest of afterHost) {
    const path = PAGE.exec(rest)?.[0];
    if (path) return payHost + path;
  }
  return null;
}

/** Checks the parsed path, because "checkout/%2e%2e/x" leads elsewhere. */
function readUrl(text: string): CheckoutLink | null {
  const url = parseUrl(text);
  if (!url) return null;
  const kind = WHOLE_PAGE.exec(url.pathname)?.[1] as PageKind | undefined;
  const isPay = url.hostname === new URL(settings.payOrigin).hostname;
  return kind && isPay ? { url: url.href, kind } : null;
}
