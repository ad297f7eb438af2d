import { isOnline } from '../../core/connectivity.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { filesNative } from '../../platform/media/files.ts';
import { ImagePickError, imageNative } from '../../platform/media/image.ts';
import { hasNetwork } from '../../platform/media/peer-connection.ts';
import type { VoiceClip } from '../../platform/media/voice.ts';
import { toast } from '../../ui/toast.tsx';
import { type ConversationKey, isGroupKey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import { hasWritten } from '../conversations.ts';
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
import { dropP2pFile, peersWithQueuedFiles } from '../media/p2p-queue.ts';
import { canTransfer, enqueueP2pFile, greet } from '../media/run-transfers.ts';
import { fileEncrypt } from '../media/sealing.ts';
import { contentOf } from '../read-envelope.ts';
import { isTooLong, sendContent } from './send-message.ts';

/** Sound or a picture, and the forms in which it can travel. */
type Media = {
  readonly base64: string;
  readonly file: VoiceFile | ImageFile;
  /** For a message of its own. */
  readonly buildInline: () => string;
  /** Of a photo: in base64 what is seen until the large one has come. */
  readonly buildSmall?: () => Promise<string>;
};

/** How long the user may speak. Phones take no files from somebody to whom nobody has answered. */
export const voiceLimitMs = (key: ConversationKey): number =>
  hasConnection() && canGoAsFile(key) && listPeers(key).every((peer) => hasWritten(peer))
    ? VOICE_FILE_MAX_MS
    : VOICE_MAX_MS;

export async function sendVoice(
  crypto: ChatCrypto,
  key: ConversationKey,
  { base64: x, durationMs }: VoiceClip,
): Promise<void> {
  // The clock of the limit may have been late.
  const d = Math.min(durationMs, VOICE_FILE_MAX_MS);
  const buildInline = () => envelopeJson({ dadu: 1, t: 'voice', a: 'amrwb', d, x });
  const file = { k: 'voice', a: 'amrwb', d } as const;
  if (await sendMedia(crypto, key, { base64: x, file, buildInline })) return;
  const seconds = Math.floor(VOICE_MAX_MS / 1000);
  toast(t('Clip too long - keep it under {seconds} seconds.', { seconds }), 'error');
}

/** Lets the user choose a photo, and sends it. */
export async function sendPhoto(crypto: ChatCrypto, key: ConversationKey): Promise<void> {
  const camera = imageNative;
  if (!camera) return toast(t('Photos need the latest build.'), 'error');
  try {
    const photo = await (hasConnection() && canGoAsFile(key)
      ? camera.pick(IMAGE_FILE_MAX_BYTES, IMAGE_FILE_MAX_DIM)
      : camera.pick(IMAGE_MAX_BYTES, IMAGE_MAX_DIM));
    const { base64, width: w, height: h } = photo;
    const shrink = () => camera.shrink(photo, IMAGE_MAX_BYTES, IMAGE_MAX_DIM);
    const isSent = await sendMedia(crypto, key, {
      base64,
      file: { k: 'image', a: 'jpeg', w, h },
      buildInline: () => envelopeJson({ dadu: 1, t: 'image', a: 'jpeg', w, h, x: base64 }),
      buildSmall: async () => (await shrink()).base64,
    });
    if (isSent) return;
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

/**
 * Whoever has files waiting for us, or we for him, hears that the user is there. Strangers don't: it would tell
 * them that their message was opened, and other programs would show it as one.
 */
export function greetPeers(key: ConversationKey): void {
  const waiting = peersWithQueuedFiles();
  const isCalled = (peer: string) => waiting.includes(peer) || (!isGroupKey(key) && hasApp(peer));
  for (const peer of listPeers(key)) if (isCalled(peer)) greet(peer);
}

/** The user has written to him, and he with this app: no other writes envelopes. */
function hasApp(peer: string): boolean {
  const list = getChatState().convs[peer] ?? [];
  return (
    list.some(({ mine }) => mine) &&
    list.some((message) => !message.mine && contentOf(message).envelope !== null)
  );
}

const canGoAsFile = (key: ConversationKey): boolean =>
  canTransfer() && key !== getChatState().owner;

/** Nobody connects with himself. */
function listPeers(key: ConversationKey): readonly string[] {
  const { groups, owner } = getChatState();
  return (groups[key]?.members ?? [key]).filter((member) => member !== owner);
}

const hasConnection = (): boolean => hasNetwork() && isOnline();

/**
 * Inside a message, where all phones of all people see it; what is too large for that goes straight to the other
 * phones, now or later. False when it can't go at all.
 */
async function sendMedia(crypto: ChatCrypto, key: ConversationKey, media: Media): Promise<boolean> {
  const inline = media.buildInline();
  if (isTooLong(key, inline)) return canGoAsFile(key) && sendFileMedia(crypto, key, media);
  await sendContent(crypto, key, inline);
  return true;
}

/** Seals the file, names it in a message and queues it. False when it is too large. */
async function sendFileMedia(
  crypto: ChatCrypto,
  conversation: ConversationKey,
  { base64, file: { k, a, ...about }, buildSmall }: Media,
): Promise<boolean> {
  try {
    const { blob, f, key: y } = await fileEncrypt(base64, crypto.random32);
    if (blob.length > P2P_FILE_MAX_BYTES) return false;
    const peers = listPeers(conversation);
    if (peers.length === 0) {
      toast(t('No one else is in this group yet.'), 'error');
      return true;
    }
    const file = { dadu: 1, t: 'p2pfile', k, a, f, s: blob.length, y, ...about };
    const withSmall = JSON.stringify({ ...file, x: await buildSmall?.() });
    await filesNative?.put(f, blob);
    // First the queue: a message without its file would say that it has arrived.
    enqueueP2pFile(await crypto.myPubkey(), peers, f);
    const content = isTooLong(conversation, withSmall) ? JSON.stringify(file) : withSmall;
    if (!(await sendContent(crypto, conversation, content))) dropP2pFile(f);
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    toast(t('Could not send: {error}', { error: reason.slice(0, 80) }), 'error');
  }
  return true;
}
