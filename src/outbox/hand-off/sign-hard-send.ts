import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { readCarried } from '../engine/carried.ts';
import { makeHardEntry } from '../engine/enqueue.ts';
import type { HardSendFields, OutboxDraft } from '../engine/entry.ts';
import { whenOutboxRead } from '../engine/outbox.ts';
import { appendPayment, changePayment } from '../engine/payment-list.ts';
import { whenPaySession } from '../engine/session.ts';
import { NOT_SAVED } from '../engine/trouble-texts.ts';
import { readPacket } from '../families/families.ts';
import { HAND_OFFS, hardAvailability } from './hand-offs.ts';
import { encodePacket } from './packet.ts';
import { packetOf } from './packet-of.ts';
import { relayUrlForCode } from './relay-link.ts';

/** A signed payment that any phone can deliver. */
export type HandOff = {
  /** The text of the QR code: a link to the relay page, or the packet itself. */
  readonly qr: string;
  readonly txid: string;
  readonly fee: string;
  readonly expiresAt?: number | undefined;
};

const STORAGE_LIMIT_MS = 10_000;
const MOST_TRIES = 3;

/** Signs without the network. The payment is stored before its code is shown. Throws a text for the user. */
export async function signHardSend(draft: OutboxDraft): Promise<HandOff> {
  const { asset, fromAddress } = draft;
  const reason = hardAvailability(asset, fromAddress);
  const family = HAND_OFFS[asset.family];
  if (reason !== null || !family) throw new Error(reason ?? '');
  await withLimit(whenOutboxRead(), STORAGE_LIMIT_MS, NOT_SAVED);
  const session = await whenPaySession();
  await readCarried(readPacket);

  // Another payment may take the nonce while the wallet core signs. The next attempt then avoids it.
  for (let tries = 0; tries < MOST_TRIES; tries += 1) {
    const signed = await family.sign(draft, session);
    const qr = toCode(draft, signed);
    const entry = makeHardEntry(draft, signed);
    if (!entry) continue;
    appendPayment({ ...entry, status: 'paying' });
    const isSaved = await withLimit(session.saved(), STORAGE_LIMIT_MS, '').catch(() => false);
    changePayment(entry.id, (kept) => (isSaved ? { ...kept, status: 'queued' } : null));
    if (!isSaved) throw new Error(NOT_SAVED);
    family.forget?.(asset, fromAddress);
    const { txid, frozenFee: fee, expiresAt } = signed;
    return { qr, txid, fee, expiresAt };
  }
  throw new Error(en('This hard send could not be queued. Try again.'));
}

export const hardQueuedToast = ({ fee }: HandOff): void => {
  const text = t(
    'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.',
  );
  toast(`${text} (${fee})`);
};

function toCode(draft: OutboxDraft, signed: HardSendFields): string {
  const envelope = encodePacket(packetOf({ ...draft, ...signed }, Date.now()));
  return relayUrlForCode(envelope) ?? envelope;
}
