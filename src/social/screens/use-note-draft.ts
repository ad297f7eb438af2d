import { useSyncExternalStore } from 'react';
import { changeDraft, getDraft, useDraft } from '../../chat/drafts.ts';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { ImagePickError, imageNative } from '../../platform/media/image.ts';
import { toast } from '../../ui/toast.tsx';
import { roomForWords } from '../note-length.ts';
import { getSocialState } from '../social-store.ts';
import { SOCIAL_IMAGE_MAX_BYTES, SOCIAL_IMAGE_MAX_DIM } from '../upload-image.ts';

/** Sends the text and the photo. Resolves with true once the note was sent or queued. */
export type SendNote = (text: string, photo: string | null) => Promise<boolean>;

/**
 * The draft keys of notes that are being sent. They prevent a second send if the user leaves the screen and
 * returns.
 */
const sending = createStore<readonly string[]>([]);

/**
 * The photos of the drafts: JPEG pictures in base64, by owner and draft key. They are too big to be stored
 * on the disk.
 */
const photos = createStore<Readonly<Record<string, string>>>({});

/** The draft of a note. Its text is kept under the key, in the same way as drafts of messages. */
export function useNoteDraft(key: string, onSend: SendNote) {
  const { text } = useDraft(key);
  const setText = (next: string) => changeDraft(key, { text: next });
  const slot = `${getSocialState().owner} ${key}`;
  const photo = useSyncExternalStore(photos.subscribe, () => photos.get()[slot] ?? null);
  function setPhoto(next: string | null): void {
    const { [slot]: _, ...others } = photos.get();
    photos.set(next === null ? others : { ...others, [slot]: next });
  }
  const isBusy = useSyncExternalStore(sending.subscribe, () => sending.get().includes(key));
  const room = roomForWords(photo !== null);
  const canSend = !isBusy && text.length <= room && (text.trim() !== '' || photo !== null);

  async function send(): Promise<void> {
    if (!canSend || sending.get().includes(key)) return;
    sending.set([...sending.get(), key]);
    const isSent = await onSend(text.trim(), photo).catch(() => false);
    sending.set(sending.get().filter((other) => other !== key));
    if (!isSent) return;
    // Text that was typed while the note was being sent stays for the next note.
    if (getDraft(key).text === text) changeDraft(key, { text: '', reply: null });
    if ((photos.get()[slot] ?? null) === photo) setPhoto(null);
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
    room,
    photo,
    dropPhoto: () => setPhoto(null),
    pickPhoto,
    isBusy,
    canSend,
    send,
  };
}
