import type { ReplyRef } from '../../core/nostr/public-event.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { socialEngine } from '../engine/social-engine.ts';
import type { SocialNote } from '../social-state.ts';
import { tellFailure } from './react.ts';

/**
 * The thread position of a reply to this note. If the note is in no thread, it becomes the first note of
 * one.
 */
export const replyTo = ({ id, root, pubkey }: SocialNote): ReplyRef => ({
  root: root ?? id,
  parent: id,
  parentAuthor: pubkey,
});

/**
 * Publishes a note, optionally with a photo. Returns false if the user has to try again. If the open view
 * doesn't show the new note, a toast says that it was sent.
 */
export async function postNote(
  text: string,
  photo: string | null,
  reply?: ReplyRef,
  isShown = true,
): Promise<boolean> {
  const result = photo
    ? await socialEngine.publishNoteWithImage(text, { base64: photo, mime: 'jpeg' }, reply)
    : await socialEngine.publishNote(text, reply);
  if (result === 'upload') toast(t('Could not upload that photo.'), 'error');
  else tellFailure(result);
  if (result === 'offline') toast(t('Queued - it sends when the relay connects.'), 'ok');
  if (result === 'sent' && !isShown) toast(t('Sent'), 'ok');
  return result === 'sent' || result === 'offline';
}
