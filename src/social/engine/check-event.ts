import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { eventHashValid, type NostrEvent, parseEvent } from '../../core/nostr/events.ts';
import { firstETag, idsOf, REPOST_KIND, ZAP_KIND } from '../parse-social.ts';

type Verify = ChatCrypto['verify'];

const ZAP_REQUEST_KIND = 9734;
const MOST_REMEMBERED = 5000;

/**
 * Checks what comes from relays: gives each event without the claims in it that nobody has signed, or null
 * when its author hasn't signed it. Several relays and subscriptions bring the same ones.
 */
export function createEventCheck(verify: Verify) {
  const signed = new Set<string>();

  async function isSigned(event: NostrEvent): Promise<boolean> {
    if (!eventHashValid(event)) return false;
    if (signed.has(event.id)) return true;
    if (!(await verify(event.pubkey, event.id, event.sig))) return false;
    const [oldest = ''] = signed.add(event.id);
    if (signed.size > MOST_REMEMBERED) signed.delete(oldest);
    return true;
  }

  return async (event: NostrEvent): Promise<NostrEvent | null> => {
    if (!(await isSigned(event))) return null;
    if (event.kind === REPOST_KIND) {
      const note = parseEvent(event.content);
      return note && (await isSigned(note)) ? event : { ...event, content: '' };
    }
    if (event.kind === ZAP_KIND && !(await isZapRequested(event, isSigned))) {
      return { ...event, tags: event.tags.filter(([name]) => name !== 'P') };
    }
    return event;
  };
}

/** Whoever is named as the one who zapped must have signed the request for just that (NIP-57). */
async function isZapRequested(
  receipt: NostrEvent,
  isSigned: (event: NostrEvent) => Promise<boolean>,
): Promise<boolean> {
  const description = receipt.tags.find(([name]) => name === 'description')?.[1];
  const request = parseEvent(description ?? '');
  return (
    request?.kind === ZAP_REQUEST_KIND &&
    request.pubkey === idsOf(receipt, 'P')[0] &&
    idsOf(request, 'p')[0] === idsOf(receipt, 'p')[0] &&
    firstETag(request) === firstETag(receipt) &&
    isSigned(request)
  );
}
