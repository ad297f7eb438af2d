import { bytesToHex } from '../../core/bytes.ts';
import { isOnline } from '../../core/connectivity.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { buildGiftWrappedFanout } from '../../core/nostr/gift-wrap.ts';
import { t } from '../../i18n/translate.ts';
import { filesNative } from '../../platform/media/files.ts';
import { ImagePickError, imageNative, type PickedImage } from '../../platform/media/image.ts';
import { hasNetwork } from '../../platform/media/peer-connection.ts';
import type { VoiceClip } from '../../platform/media/voice.ts';
import { toast } from '../../ui/toast.tsx';
import { buildGroupMessage } from '../build-envelope.ts';
import { type ConversationKey, isGroupKey } from '../chat-state.ts';
import { appendOutgoing, getChatState } from '../chat-store.ts';
import { chatEngine } from '../engine/chat-engine.ts';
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

/** Sound or a picture, and the forms in which it can travel. */
type Media = {
  readonly base64: string;
  readonly file: VoiceFile | ImageFile;
  /** For a message of its own. */
  readonly buildInline: () => string;
  /** The same in a size that fits into a message; without it, what is too large goes to nobody. */
  readonly buildSmall?: () => Promise<string>;
};

/** How long the user may speak. */
export const voiceLimitMs = (key: ConversationKey): number =>
  hasConnection() && canGoAsFile(key) ? VOICE_FILE_MAX_MS : VOICE_MAX_MS;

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
    const isLarge = hasConnection() && (canGoAsFile(key) || splitPeers(key).takers.length > 0);
    const photo = await (isLarge
      ? camera.pick(IMAGE_FILE_MAX_BYTES, IMAGE_FILE_MAX_DIM)
      : camera.pick(IMAGE_MAX_BYTES, IMAGE_MAX_DIM));
    const { base64, width: w, height: h } = photo;
    const isSent = await sendMedia(crypto, key, {
      base64,
      file: { k: 'image', a: 'jpeg', w, h },
      buildInline: () => imageJson(photo),
      buildSmall: () => camera.shrink(photo, IMAGE_MAX_BYTES, IMAGE_MAX_DIM).then(imageJson),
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

const imageJson = ({ width: w, height: h, base64: x }: PickedImage): string =>
  envelopeJson({ dadu: 1, t: 'image', a: 'jpeg', w, h, x });

/** Whoever has files waiting for us, or we for him, hears that the user is there. */
export function greetPeers(key: ConversationKey): void {
  const waiting = peersWithQueuedFiles();
  const isCalled = (peer: string) => !isGroupKey(key) || waiting.includes(peer);
  for (const peer of listPeers(key)) if (isCalled(peer)) greet(peer);
}

/** To everybody in the conversation. */
const canGoAsFile = (key: ConversationKey): boolean =>
  canTransfer() && key !== getChatState().owner && splitPeers(key).others.length === 0;

/** A phone takes files only from those with whom its user has to do. */
function splitPeers(key: ConversationKey) {
  const peers = listPeers(key);
  const takers = canTransfer() ? peers.filter(hasWritten) : [];
  return { takers, others: peers.filter((peer) => !takers.includes(peer)) };
}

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

const hasConnection = (): boolean => hasNetwork() && isOnline();

/**
 * Straight to the other phones, or inside a message: while there is no network, and to those whose phones
 * take no files from this one yet. What is too large for a message waits for the network. False when it
 * can't go at all.
 */
async function sendMedia(crypto: ChatCrypto, key: ConversationKey, media: Media): Promise<boolean> {
  const { takers, others } = splitPeers(key);
  const isSplit = takers.length > 0 && others.length > 0 && media.buildSmall !== undefined;
  if (!hasConnection() || !(isSplit || canGoAsFile(key))) {
    const inline = media.buildInline();
    if (!isTooLong(key, inline)) {
      await sendContent(crypto, key, inline);
      return true;
    }
  }
  if (!isSplit && !canGoAsFile(key)) return false;
  const small = isSplit ? await media.buildSmall?.() : undefined;
  return sendFileMedia(crypto, key, media, small);
}

/**
 * Seals the file, and queues it with the message that will name it. Whose phone takes none gets the small
 * form in its place. False when the file is too large.
 */
async function sendFileMedia(
  crypto: ChatCrypto,
  conversation: ConversationKey,
  { base64, file: { k, a, ...about } }: Media,
  small: string | undefined,
): Promise<boolean> {
  try {
    const { blob, f, key: y } = await fileEncrypt(base64, crypto.random32);
    if (blob.length > P2P_FILE_MAX_BYTES) return false;
    const file = { dadu: 1, t: 'p2pfile', k, a, f, s: blob.length, y, ...about };
    const ownKey = await crypto.myPubkey();
    const group = getChatState().groups[conversation];
    const { takers, others } = splitPeers(conversation);
    if (takers.length === 0) {
      toast(t('No one else is in this group yet.'), 'error');
      return true;
    }
    // All know the message by one id, whichever form they get.
    const id = bytesToHex(await crypto.random32());
    const pack = (content: string) => (group ? buildGroupMessage(group, content, id) : content);
    const text = pack(JSON.stringify(file));
    const wraps = await buildGiftWrappedFanout(crypto, takers, text);
    const smallWraps = small ? await buildGiftWrappedFanout(crypto, others, pack(small)) : [];
    await filesNative?.put(f, blob);
    for (const [at, wrap] of wraps.entries()) enqueueP2pFile(ownKey, takers[at] ?? '', f, wrap);
    for (const wrap of smallWraps) chatEngine.publish(wrap);
    const sentAt = Math.floor(Date.now() / 1000);
    appendOutgoing(conversation, wraps[0]?.id ?? f, text, sentAt, group && ownKey);
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    toast(t('Could not send: {error}', { error: reason.slice(0, 80) }), 'error');
  }
  return true;
}
