import type { NoteRef } from '../../core/nostr/public-event.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { type ChangeResult, socialEngine } from '../engine/social-engine.ts';
import { iReposted } from '../read-social.ts';
import { getSocialState } from '../social-store.ts';

/** Shows an error message if nothing was published. An event that waits for a relay isn't an error. */
export function tellFailure(result: ChangeResult): void {
  if (result === 'error') toast(t('Could not sign - unlock your wallet.'), 'error');
  if (result === 'unknown') toast(t('Open the square once first, then try again.'), 'error');
}

/** Reacts with an emoji. If the user has already chosen this emoji, the reaction is removed. */
export async function toggleReaction(note: NoteRef, emoji: string): Promise<void> {
  tellFailure(await socialEngine.toggleReaction(note, emoji));
}

export async function repost(note: NoteRef): Promise<void> {
  const result = await socialEngine.publishRepost(note);
  // No error if a quick second tap tried to repost the note again.
  if (!iReposted(note.id, getSocialState().owner)) tellFailure(result);
}
