import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { ImagePickError, imageNative } from '../../platform/media/image.ts';
import type { VoiceClip } from '../../platform/media/voice.ts';
import { toast } from '../../ui/toast.tsx';
import type { ConversationKey } from '../chat-state.ts';
import { envelopeJson } from '../envelope.ts';
import { IMAGE_MAX_BYTES, IMAGE_MAX_DIM, VOICE_MAX_MS } from '../media/limits.ts';
import { isTooLong, sendContent } from './send-message.ts';

/** How long the user may speak. */
export const voiceLimitMs = (): number => VOICE_MAX_MS;

export async function sendVoice(
  crypto: ChatCrypto,
  key: ConversationKey,
  { base64: x, durationMs: d }: VoiceClip,
): Promise<void> {
  const content = envelopeJson({ dadu: 1, t: 'voice', a: 'amrwb', d, x });
  if (isTooLong(key, content)) {
    const seconds = Math.floor(voiceLimitMs() / 1000);
    return toast(t('Clip too long - keep it under {seconds} seconds.', { seconds }), 'error');
  }
  await sendContent(crypto, key, content);
}

/** Lets the user choose a photo, and sends it. */
export async function sendPhoto(crypto: ChatCrypto, key: ConversationKey): Promise<void> {
  if (!imageNative) return toast(t('Photos need the latest build.'), 'error');
  try {
    const photo = await imageNative.pick(IMAGE_MAX_BYTES, IMAGE_MAX_DIM);
    const { base64: x, width: w, height: h } = photo;
    const content = envelopeJson({ dadu: 1, t: 'image', a: 'jpeg', w, h, x });
    if (isTooLong(key, content)) return toast(t('That photo is too large to send.'), 'error');
    await sendContent(crypto, key, content);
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
