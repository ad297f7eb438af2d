import { isOnline } from '../../core/connectivity.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { filesNative } from '../../platform/media/files.ts';
import { ImagePickError, imageNative, type PickedImage } from '../../platform/media/image.ts';
import { hasNetwork } from '../../platform/media/peer-connection.ts';
import type { VoiceClip } from '../../platform/media/voice.ts';
import { toast } from '../../ui/toast.tsx';
import type { ConversationKey } from '../chat-state.ts';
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
import { dropP2pFile } from '../media/p2p-queue.ts';
import { canTransfer, enqueueP2pFile } from '../media/run-transfers.ts';
import { fileEncrypt } from '../media/sealing.ts';
import { isTooLong, sendContent } from './send-message.ts';

/** A recording or a photo, and the forms in which it can be sent. */
type Media = {
  readonly base64: string;
  readonly file: VoiceFile | ImageFile;
  /** Builds the content of a message that holds the whole file. */
  readonly buildInline: () => string;
  /** Only for a photo: builds a preview in base64, which is shown until the full photo has arrived. */
  readonly buildSmall?: () => Promise<string | undefined>;
  /** The translated error for a file that can't be sent in any form. */
  readonly tooLargeText: string;
};

/**
 * The longest recording. It is short if a peer has never written to the user, because the peer's phone then
 * accepts no files from him.
 */
export const voiceLimitMs = (key: ConversationKey): number =>
  hasConnection() && canGoAsFile(key) && listPeers(key).every((peer) => hasWritten(peer))
    ? VOICE_FILE_MAX_MS
    : VOICE_MAX_MS;

export async function sendVoice(
  crypto: ChatCrypto,
  key: ConversationKey,
  { base64: x, durationMs }: VoiceClip,
): Promise<void> {
  // The timer that stops a recording may fire late.
  const d = Math.min(durationMs, VOICE_FILE_MAX_MS);
  const seconds = Math.floor(VOICE_MAX_MS / 1000);
  await sendMedia(crypto, key, {
    base64: x,
    file: { k: 'voice', a: 'amrwb', d },
    buildInline: () => envelopeJson({ dadu: 1, t: 'voice', a: 'amrwb', d, x }),
    tooLargeText: t('Clip too long - keep it under {seconds} seconds.', { seconds }),
  });
}

/** Null if the user chose no photo, or if it failed; he has then been told why. */
export async function choosePhoto(key: ConversationKey): Promise<PickedImage | null> {
  if (!imageNative) {
    toast(t('Photos need the latest build.'), 'error');
    return null;
  }
  try {
    return await (hasConnection() && canGoAsFile(key)
      ? imageNative.pick(IMAGE_FILE_MAX_BYTES, IMAGE_FILE_MAX_DIM)
      : imageNative.pick(IMAGE_MAX_BYTES, IMAGE_MAX_DIM));
  } catch (error) {
    const code = error instanceof ImagePickError ? error.code : null;
    if (code === 'busy') {
      toast(t('A photo pick is already open - close it and try again.'), 'error');
    } else if (code !== 'cancelled') {
      toast(t('Could not send that photo.'), 'error');
    }
    return null;
  }
}

export async function sendPhoto(
  crypto: ChatCrypto,
  key: ConversationKey,
  photo: PickedImage,
): Promise<void> {
  const { base64, width: w, height: h } = photo;
  await sendMedia(crypto, key, {
    base64,
    file: { k: 'image', a: 'jpeg', w, h },
    buildInline: () => envelopeJson({ dadu: 1, t: 'image', a: 'jpeg', w, h, x: base64 }),
    buildSmall: async () =>
      (await imageNative?.shrink(photo, IMAGE_MAX_BYTES, IMAGE_MAX_DIM))?.base64,
    tooLargeText: t('That photo is too large to send.'),
  });
}

const canGoAsFile = (key: ConversationKey): boolean =>
  canTransfer() && key !== getChatState().owner;

/** The peers to whose phones the user's phone may connect directly. */
export function listPeers(key: ConversationKey): readonly string[] {
  const { groups, owner } = getChatState();
  return (groups[key]?.members ?? [key]).filter((member) => member !== owner);
}

const hasConnection = (): boolean => hasNetwork() && isOnline();

/**
 * Sends a small file inside a message, which all devices of all members can read. A larger file goes
 * directly from phone to phone (peer-to-peer), now or when both are online.
 */
async function sendMedia(crypto: ChatCrypto, key: ConversationKey, media: Media): Promise<void> {
  const inline = media.buildInline();
  if (!isTooLong(key, inline)) await sendContent(crypto, key, inline);
  else if (canGoAsFile(key)) await sendFileMedia(crypto, key, media);
  else toast(media.tooLargeText, 'error');
}

/** Encrypts the file, queues it for the peers' phones, and announces it in a message. */
async function sendFileMedia(
  crypto: ChatCrypto,
  conversation: ConversationKey,
  { base64, file: { k, a, ...about }, buildSmall, tooLargeText }: Media,
): Promise<void> {
  try {
    const { blob, f, key: y } = await fileEncrypt(base64, crypto.random32);
    if (blob.length > P2P_FILE_MAX_BYTES) return toast(tooLargeText, 'error');
    const peers = listPeers(conversation);
    if (peers.length === 0) return toast(t('No one else is in this group yet.'), 'error');
    const file = { dadu: 1, t: 'p2pfile', k, a, f, s: blob.length, y, ...about };
    const withSmall = JSON.stringify({ ...file, x: await buildSmall?.() });
    await filesNative?.put(f, blob);
    // Queue the file first: a message whose file isn't queued is shown as delivered.
    enqueueP2pFile(await crypto.myPubkey(), peers, f);
    const content = isTooLong(conversation, withSmall) ? JSON.stringify(file) : withSmall;
    if (!(await sendContent(crypto, conversation, content))) dropP2pFile(f);
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    toast(t('Could not send: {error}', { error: reason.slice(0, 80) }), 'error');
  }
}
