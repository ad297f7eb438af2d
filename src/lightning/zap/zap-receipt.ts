import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { findEvent } from '../find-event.ts';
import type { SentInvoice } from '../sent-invoices.ts';

const ZAP_RECEIPT_KIND = 9735;

/**
 * Searches the relays for the receipt with which the recipient's server confirms this zap (NIP-57). A
 * missing receipt proves nothing.
 */
export async function hasZapReceipt(
  zap: SentInvoice,
  verify: ChatCrypto['verify'],
): Promise<boolean> {
  const { recipientPub, noteId, nostrPubkey, bolt11, orderedAtSec } = zap;
  if (!recipientPub || !nostrPubkey) return false;
  const filter = {
    kinds: [ZAP_RECEIPT_KIND],
    authors: [nostrPubkey],
    '#p': [recipientPub],
    ...(noteId && { '#e': [noteId] }),
    since: orderedAtSec,
  };
  const found = await findEvent(
    filter,
    ({ id, kind, pubkey, tags, sig }) =>
      kind === ZAP_RECEIPT_KIND &&
      pubkey === nostrPubkey &&
      tags.some(([name, invoice]) => name === 'bolt11' && invoice?.toLowerCase() === bolt11) &&
      verify(pubkey, id, sig),
  );
  return found === 'found';
}
