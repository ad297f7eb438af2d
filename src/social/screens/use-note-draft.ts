import { useRef, useState } from 'react';
import { t } from '../../i18n/translate.ts';
import { ImagePickError, imageNative } from '../../platform/media/image.ts';
import { toast } from '../../ui/toast.tsx';
import { SOCIAL_IMAGE_MAX_BYTES, SOCIAL_IMAGE_MAX_DIM } from '../upload-image.ts';

/** Gives what was written and the photo; true when it is on its way. */
export type SendNote = (text: string, photo: string | null) => Promise<boolean>;

/** A note while it is written. */
export function useNoteDraft(onSend: SendNote) {
  const [text, setText] = useState('');
  /** A JPEG in base64. */
  const [photo, setPhoto] = useState<string | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  const written = useRef({ text, photo });
  written.current = { text, photo };
  const canSend = !isBusy && (text.trim() !== '' || photo !== null);

  async function send(): Promise<void> {
    if (!canSend) return;
    setIsBusy(true);
    const isSent = await onSend(text.trim(), photo).catch(() => false);
    setIsBusy(false);
    if (!isSent) return;
    // What was written meanwhile is the next note.
    if (written.current.text === text) setText('');
    if (written.current.photo === photo) setPhoto(null);
  }

  async function pickPhoto(): Promise<void> {
    if (!imageNative) return toast(t('Photos need the latest build.'), 'error');
    try {
      const picked = await imageNative.pick(SOCIAL_IMAGE_MAX_BYTES, SOCIAL_IMAGE_MAX_DIM);
      setPhoto(picked.base64);
    } catch (error) {
      const code = error instanceof ImagePickError ? error.code : null;
      if (code === 'busy') {
        toast(t('A photo pick is already open - close it and try again.'), 'error');
      } else if (code !== 'cancelled') {
        toast(t('Could not send that photo.'), 'error');
      }
    }
  }

  return {
    text,
    setText,
    photo,
    dropPhoto: () => setPhoto(null),
    pickPhoto,
    isBusy,
    canSend,
    send,
  };
}
