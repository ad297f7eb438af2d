import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { RelayClient, type RelayFilter } from '../../core/nostr/relay-client.ts';
import { settings } from '../../settings.ts';
import type { SentInvoice } from '../sent-invoices.ts';

const ZAP_RECEIPT_KIND = 9735;
const LIMIT_MS = 5000;

/**
 * Whether the recipient's server has told the world that this zap was paid (NIP-57). That there is no such receipt
 * proves nothing.
 */
export function hasZapReceipt(zap: SentInvoice, verify: ChatCrypto['verify']): Promise<boolean> {
  const { recipientPub, noteId, nostrPubkey, bolt11, orderedAtSec } = zap;
  if (!recipientPub || !nostrPubkey || settings.socialRelays.length === 0) {
    return Promise.resolve(false);
  }
  const filter: RelayFilter = {
    kinds: [ZAP_RECEIPT_KIND],
    authors: [nostrPubkey],
    '#p': [recipientPub],
    ...(noteId && { '#e': [noteId] }),
    since: orderedAtSec,
  };
  const isReceipt = async (event: NostrEvent): Promise<boolean> =>
    event.kind === ZAP_RECEIPT_KIND &&
    event.pubkey === nostrPubkey &&
    event.tags.some(([name, invoice]) => name === 'bolt11' && invoice?.toLowerCase() === bolt11) &&
    eventHashValid(event) &&
    (await verify(event.pubkey, event.id, event.sig));

  return new Promise((resolve) => {
    /** Checks of what the relays have told, which end after their word that this was all. */
    const checks: Promise<void>[] = [];
    let asked = settings.socialRelays.length;
    const relays = settings.socialRelays.map(
      (url) =>
        new RelayClient(url, {
          onEvent: (event) => {
            checks.push(isReceipt(event).then((isFound) => void (isFound && end(true))));
          },
          onEose: () => {
            asked -= 1;
            if (asked === 0) void Promise.all(checks).then(() => end(false));
          },
        }),
    );
    const timer = setTimeout(() => end(false), LIMIT_MS);
    function end(isFound: boolean): void {
      clearTimeout(timer);
      for (const relay of relays) relay.close();
      resolve(isFound);
    }
    for (const relay of relays) relay.subscribeNamed('receipt', [filter]);
  });
}
