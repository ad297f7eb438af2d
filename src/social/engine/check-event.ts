import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { eventHashValid, type NostrEvent, parseEvent } from '../../core/nostr/events.ts';
import { firstETag, idsOf, REPOST_KIND, ZAP_KIND } from '../parse-social.ts';

type Verify = ChatCrypto['verify'];

const ZAP_REQUEST_KIND = 9734;
const MOST_REMEMBERED = 5000;

/**
 * Creates the signature check for events from relays. It returns null for an event with a bad signature.
 * From a valid one, it removes a reposted note or a zap's sender if their own signature is missing or
 * wrong. Checked ids are remembered, because several relays and subscriptions deliver the same event.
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
    if (event.kind === ZAP_KIND) {
      const sender = await findZapSender(event, isSigned);
      const others = event.tags.filter(([name]) => name !== 'P');
      return { ...event, tags: sender ? [...others, ['P', sender]] : others };
    }
    return event;
  };
}

/**
 * Finds the sender of a zap: the signer of the zap request inside the receipt (NIP-57). The receipt's "P"
 * tag can't be trusted, because only the server signed it, and many servers omit it.
 */
async function findZapSender(
  receipt: NostrEvent,
  isSigned: (event: NostrEvent) => Promise<boolean>,
): Promise<string | null> {
  const description = receipt.tags.find(([name]) => name === 'description')?.[1];
  const request = parseEvent(description ?? '');
  const isForThis =
    request?.kind === ZAP_REQUEST_KIND &&
    idsOf(request, 'p')[0] === idsOf(receipt, 'p')[0] &&
    firstETag(request) === firstETag(receipt) &&
    (await isSigned(request));
  return isForThis ? request.pubkey : null;
}
