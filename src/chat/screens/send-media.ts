import { bytesToHex } from '../../core/bytes.ts';
import { isOnline } from '../../core/connectivity.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { buildGiftWrappedFanout } from '../../core/nostr/gift-wrap.ts';
import { t } from '../../i18n/translate.ts';
import { filesNative } from '../../platform/media/files.ts';
import { ImagePickError, imageNative } from '../../platform/media/image.ts';
import { hasNetwork } from '../../platform/media/peer-connection.ts';
import type { VoiceClip } from '../../platform/media/voice.ts';
import { toast } from '../../ui/toast.tsx';
import { buildGroupMessage } from '../build-envelope.ts';
import { type ConversationKey, isGroupKey } from '../chat-state.ts';
import { appendOutgoing, getChatState } from '../chat-store.ts';
import { envelopeJson, type ImageFile, type VoiceFile } from '../envelope.ts';
import {
  IMAGE_FILE_MAX_BYTES,
  IMAGE_FILE_MAX_DIM,
  IMAGE_MAX_BYTES,
  IMAGE_MAX_DIM,
  P2P_FILE_MAX_BYTES,
  VOICE_FILE_MAX_MS,
  VOICE_MAX_MS,
} from '../media/limits.ts';
import { peersWithQueuedFiles } from '../media/p2p-queue.ts';
import { canTransfer, enqueueP2pFile, greet } from '../media/run-transfers.ts';
import { fileEncrypt } from '../media/sealing.ts';
import { isTooLong, sendContent } from './send-message.ts';

/** How long the user may speak. */
export const voiceLimitMs = (key: ConversationKey): number =>
  goesAsFile(key) ? VOICE_FILE_MAX_MS : VOICE_MAX_MS;

export async function sendVoice(
  crypto: ChatCrypto,
  key: ConversationKey,
  { base64: x, durationMs }: VoiceClip,
): Promise<void> {
  // The clock of the limit may have been late.
  const d = Math.min(durationMs, VOICE_FILE_MAX_MS);
  const inline = () => envelopeJson({ dadu: 1, t: 'voice', a: 'amrwb', d, x });
  if (await sendMedia(crypto, key, inline, x, { k: 'voice', a: 'amrwb', d })) return;
  const seconds = Math.floor(VOICE_MAX_MS / 1000);
  toast(t('Clip too long - keep it under {seconds} seconds.', { seconds }), 'error');
}

/** Lets the user choose a photo, and sends it. */
export async function sendPhoto(crypto: ChatCrypto, key: ConversationKey): Promise<void> {
  if (!imageNative) return toast(t('Photos need the latest build.'), 'error');
  try {
    const photo = await (goesAsFile(key)
      ? imageNative.pick(IMAGE_FILE_MAX_BYTES, IMAGE_FILE_MAX_DIM)
      : imageNative.pick(IMAGE_MAX_BYTES, IMAGE_MAX_DIM));
    const { base64: x, width: w, height: h } = photo;
    const inline = () => envelopeJson({ dadu: 1, t: 'image', a: 'jpeg', w, h, x });
    if (await sendMedia(crypto, key, inline, x, { k: 'image', a: 'jpeg', w, h })) return;
    toast(t('That photo is too large to send.'), 'error');
  } catch (error) {
    const code = error instanceof ImagePickError ? error.code : null;
    if (code === 'cancelled') return;
    const text =
      code === 'busy'
        ? t('A photo pick is already open - close it and try again.')
        : t('Could not send that photo.');
    toast(text, 'error');
  }
}

/** Whoever has files waiting for us, or we for him, hears that the user is there. */
export function greetPeers(key: ConversationKey): void {
  const waiting = peersWithQueuedFiles();
  const isCalled = (peer: string) => !isGroupKey(key) || waiting.includes(peer);
  for (const peer of listPeers(key)) if (isCalled(peer)) greet(peer);
}

/** A phone answers only those with whom its user has to do. */
const canGoAsFile = (key: ConversationKey): boolean =>
  canTransfer() && key !== getChatState().owner && listPeers(key).every(hasWritten);

/** Nobody connects with himself. */
function listPeers(key: ConversationKey): readonly string[] {
  const { groups, owner } = getChatState();
  return (groups[key]?.members ?? [key]).filter((member) => member !== owner);
}

/** To us, or to a group of ours. */
const hasWritten = (peer: string): boolean =>
  Object.entries(getChatState().convs).some(([key, list]) =>
    list.some(({ mine, sender = key }) => !mine && sender === peer),
  );

const goesAsFile = (key: ConversationKey): boolean =>
  hasNetwork() && isOnline() && canGoAsFile(key);

/**
 * Straight to the other phone, or inside a message while there is no network. What is too large for a
 * message waits for the network. False when it can't go at all.
 */
async function sendMedia(
  crypto: ChatCrypto,
  key: ConversationKey,
  buildInline: () => string,
  base64: string,
  file: VoiceFile | ImageFile,
): Promise<boolean> {
  if (!goesAsFile(key)) {
    const inline = buildInline();
    if (!isTooLong(key, inline)) {
      await sendContent(crypto, key, inline);
      return true;
    }
  }
  return canGoAsFile(key) && sendFileMedia(crypto, key, base64, file);
}

/** Seals the file, and queues it with the message that will name it. False when it is too large. */
async function sendFileMedia(
  crypto: ChatCrypto,
  conversation: ConversationKey,
  base64: string,
  { k, a, ...about }: VoiceFile | ImageFile,
): Promise<boolean> {
  try {
    const { blob, f, key: y } = await fileEncrypt(base64, crypto.random32);
    if (blob.length > P2P_FILE_MAX_BYTES) return false;
    const file = { dadu: 1, t: 'p2pfile', k, a, f, s: blob.length, y, ...about };
    const content = JSON.stringify(file);
    const ownKey = await crypto.myPubkey();
    const group = getChatState().groups[conversation];
    const peers = listPeers(conversation);
    if (peers.length === 0) {
      toast(t('No one else is in this group yet.'), 'error');
      return true;
    }
    const id = bytesToHex(await crypto.random32());
    const text = group ? buildGroupMessage(group, content, id) : content;
    const wraps = await buildGiftWrappedFanout(crypto, peers, text);
    await filesNative?.put(f, blob);
    for (const [at, wrap] of wraps.entries()) enqueueP2pFile(ownKey, peers[at] ?? '', f, wrap);
    const sentAt = Math.floor(Date.now() / 1000);
    appendOutgoing(conversation, wraps[0]?.id ?? f, text, sentAt, group && ownKey);
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    toast(t('Could not send: {error}', { error: reason.slice(0, 80) }), 'error');
  }
  return true;
}
