/*
 * Shows the notes of one person that are already in the store, in a panel titled with the person's
 * name. The notes are read and drawn by an inner component within Contained, so a failure there
 * leaves the title and the way to close in place.
 */
import { useCallback, useMemo, useRef } from 'react';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { FullScreenPanel } from '../../../ui/components/FullScreenPanel.tsx';
import { TabUser } from '../../../ui/icons/icons.tsx';
import { useSocial } from '../../social-store.ts';
import { NoteCard } from '../card/NoteCard.tsx';
import type { Layer, OpenLayer } from '../feed/layers.ts';
import { NoteScroll } from '../NoteScroll.tsx';
import { useAuthorLabel } from './author-label.ts';

type Props = {
  readonly pub: string;
  readonly onOpen: OpenLayer;
  readonly onClose: () => void;
};

const MOST_NOTES = 60;

/** The stored notes of a person. This view closes when the user opens anything but a thread from it. */
export function AuthorProfileView(props: Props) {
  const { pub, onClose } = props;
  return (
    <FullScreenPanel title={useAuthorLabel(pub)} onClose={onClose}>
      <Contained name="author notes">
        <AuthorNotes {...props} />
      </Contained>
    </FullScreenPanel>
  );
}

function AuthorNotes({ pub, onOpen, onClose }: Props) {
  // Holds the latest callbacks, so that open can stay the same function. FeedScreen passes a new
  // onClose on each draw, which would otherwise give each card a new onOpen.
  const host = useRef({ onOpen, onClose });
  host.current = { onOpen, onClose };
  const open = useCallback((layer: Layer) => {
    // Under a thread the profile stays open and shows again once the thread is closed.
    if (layer.kind !== 'thread') host.current.onClose();
    host.current.onOpen(layer);
  }, []);
  const notes = useSocial((state) => state.notes);
  // The spread copies the notes, so sorting leaves the store alone; sorting before the cut keeps
  // the newest ones.
  const own = useMemo(
    () =>
      [...notes.values()]
        .filter(({ pubkey }) => pubkey === pub)
        .sort((a, b) => b.at - a.at)
        .slice(0, MOST_NOTES),
    [notes, pub],
  );
  return (
    <NoteScroll
      rows={own.map((note) => <NoteCard key={note.id} note={note} onOpen={open} />)}
      empty={
        <EmptyState
          icon={<TabUser size={26} />}
          title={t('No notes from them yet.')}
          hint={t('Notes you have not seen yet do not show here.')}
        />
      }
    />
  );
}
