import { settings } from '../../settings.ts';

/** A payment page of the pay service. */
export type CheckoutLink = { readonly url: string; readonly kind: PageKind };
type PageKind = 'checkout' | 'id' | 'invoice';

const PAGE = /^\/(checkout|id|invoice)\/[\w%+/-]+/;
const WHOLE_PAGE = /^\/(checkout|id|invoice)\/[\w%+/-]+$/;

/** The service's name as it stands in a link, with its port where it has one. */
export const payHost = settings.payOrigin && new URL(settings.payOrigin).host;

/** Takes a whole link, one without its scheme, and the bare path; null for everything else. */
export function normalizeCheckoutUrl(text: string): CheckoutLink | null {
  if (payHost === '') return null;
  const link = text.trim();
  if (link.startsWith('http')) return readUrl(link);
  const { protocol } = new URL(settings.payOrigin);
  if (link.startsWith(`${payHost}/`)) return readUrl(`${protocol}//${link}`);
  const path = link.startsWith('/') ? link : `/${link}`;
  return WHOLE_PAGE.test(path) ? readUrl(settings.payOrigin + path) : null;
}

/** The first payment page that a scanned text names, from the host's name on. */
export function findCheckoutLink(text: string): string | null {
  const [, ...afterHost] = payHost === '' ? [] : text.split(payHost);
  for (const rest of afterHost) {
    const path = PAGE.exec(rest)?.[0];
    if (path) return payHost + path;
  }
  return null;
}

/** The path counts as the parser writes it: "checkout/%2e%2e/x" is no payment page. */
function readUrl(text: string): CheckoutLink | null {
  if (!URL.canParse(text)) return null;
  const url = new URL(text);
  const kind = WHOLE_PAGE.exec(url.pathname)?.[1] as PageKind | undefined;
  const isPay = url.hostname === new URL(settings.payOrigin).hostname;
  return kind && isPay ? { url: url.href, kind } : null;
}
