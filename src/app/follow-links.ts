import { readClaimLink } from '../pay/etransfer/claim/claim-link.ts';
import { onLink, takeLaunchLink } from '../platform/links.ts';
import type { Push } from './route.ts';

/**
 * Shows what links from outside lead to, until the returned function is called. One that came while the
 * wallet was locked has waited in the page's address.
 */
export function followLinks(push: Push): () => void {
  const open = (link: string | null) => {
    const token = link && readClaimLink(link);
    if (token) push({ kind: 'etransfer-claim', token });
  };
  open(takeLaunchLink());
  return onLink(open);
}
