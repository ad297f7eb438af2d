import type { NoteRef } from '../../core/nostr/public-event.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { type ChangeResult, socialEngine } from '../engine/social-engine.ts';
import { iReposted } from '../read-social.ts';
import { getSocialState } from '../social-store.ts';

/** Says what went wrong; a message that waits for a relay is none. */
export function tellFailure(result: ChangeResult): void {
  if (result === 'error') toast(t('Could not sign - unlock your wallet.'), 'error');
  if (result === 'unknown') toast(t('Open the square once first, then try again.'), 'error');
}

/** Reacts with an emoji, or takes the reaction back when it is the same. */
export async function toggleReaction(note: NoteRef, emoji: string): Promise<void> {
  tellFailure(await socialEngine.toggleReaction(note, emoji));
}

export async function repost(note: NoteRef): Promise<void> {
  const result = await socialEngine.publishRepost(note);
  // A second tap came before the button knew of the first.
  if (!iReposted(note.id, getSocialState().owner)) tellFailure(result);
}
