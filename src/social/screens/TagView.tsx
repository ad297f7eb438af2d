/*
 * Asks the social engine for the notes with one hashtag and lists them in a full-screen panel. The
 * engine supplies only ids, and the notes themselves come from the social store, so a row needs
 * both. The search runs as long as the panel is mounted, and pulling the list down starts it
 * again.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { t } from '../../i18n/translate.ts';
import { Contained } from '../../ui/components/Contained.tsx';
import { EmptyState } from '../../ui/components/EmptyState.tsx';
import { FullScreenPanel } from '../../ui/components/FullScreenPanel.tsx';
import { SquareGlyph } from '../../ui/icons/icons.tsx';
import { socialEngine } from '../engine/social-engine.ts';
import { useSocial } from '../social-store.ts';
import { NoteCard } from './card/NoteCard.tsx';
import type { OpenLayer } from './feed/layers.ts';
import { NoteScroll } from './NoteScroll.tsx';
import { emptySquareHint, useRelayStatus, useWaitingText } from './relay-texts.ts';

type Props = {
  /** The hashtag in lower case, without "#". */
  readonly tag: string;
  readonly onOpen: OpenLayer;
  readonly onClose: () => void;
};

/** Shows the notes with a hashtag that the relays find. */
export function TagView({ tag, onOpen, onClose }: Props) {
  // The engine's functions are passed as they are, because a new function at each render would
  // make React subscribe again each time.
  const found = useSyncExternalStore(socialEngine.subscribeTag, socialEngine.tagNotes);
  // Separates "still loading" from "nothing found" when the list is empty.
  const isKnown = useSyncExternalStore(socialEngine.subscribeTag, socialEngine.isTagKnown);
  const waiting = useWaitingText(t('Loading the square...'));
  const status = useRelayStatus();
  const notes = useSocial((state) => state.notes);
  // On a new tag React runs the cleanup first, so the old search is closed before the next one
  // opens. closeTag takes no tag, so the opposite order would close the new one.
  useEffect(() => {
    socialEngine.openTag(tag);
    return () => socialEngine.closeTag();
  }, [tag]);
  // Ids without a stored note are skipped. flatMap returns a new array, so reverse leaves the
  // engine's list alone. Example: ids a, b, c without a note for b give the rows c, a.
  const rows = found.flatMap((id) => notes.get(id) ?? []).reverse();
  return (
    <FullScreenPanel title={`#${tag}`} onClose={onClose}>
      <Contained name="tag" of={found}>
        <NoteScroll
          onRefresh={() => socialEngine.openTag(tag)}
          rows={rows.map((note) => <NoteCard key={note.id} note={note} onOpen={onOpen} />)}
          empty={
            <EmptyState
              icon={<SquareGlyph size={26} />}
              title={isKnown ? t('No notes with this tag yet.') : waiting}
              hint={isKnown ? emptySquareHint() : status}
            />
          }
        />
      </Contained>
    </FullScreenPanel>
  );
}
