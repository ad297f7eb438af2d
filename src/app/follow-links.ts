import { readClaimLink } from '../pay/etransfer/claim/claim-link.ts';
import { onLink, takeLaunchLink } from '../platform/links.ts';
import type { Push } from './route.ts';

/**
 * Opens the screens that links from outside lead to, until the returned function is called. A link that
 * arrived while the wallet was locked is still in the page's address.
 */
export function followLinks(push: Push): () => void {
  const open = (link: string | null) => {
    const token = link && readClaimLink(link);
    if (token) push({ kind: 'etransfer-claim', token });
  };
  open(takeLaunchLink());
  return onLink(open);
}
