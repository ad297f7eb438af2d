/*
 * Turns one open layer into the view that shows it, chosen by the layer's kind. Views that lead
 * further get onOpen, which places another layer above the present ones, while onClose takes away
 * just the layer drawn here. Whether a step lies above its origin or replaces it is decided by
 * calling onClose before onOpen or not.
 */
import { LightningWalletSheet } from '../../../lightning/wallet/LightningWalletSheet.tsx';
import { AuthorProfileView } from '../people/AuthorProfileView.tsx';
import { AuthorSheet } from '../people/AuthorSheet.tsx';
import { ReactionSheet } from '../ReactionSheet.tsx';
import { TagView } from '../TagView.tsx';
import { ThreadView } from '../thread/ThreadView.tsx';
import { Wizard } from '../wizard/Wizard.tsx';
import { FreshZapSheet } from './FreshZapSheet.tsx';
import type { Layer, OpenLayer } from './layers.ts';

type Props = {
  readonly layer: Layer;
  readonly onOpen: OpenLayer;
  readonly onClose: () => void;
  readonly onOpenChat: (pub: string) => void;
};

export function FeedLayer({ layer, onOpen, onClose, onOpenChat }: Props) {
  switch (layer.kind) {
    case 'thread':
      return (
        <ThreadView rootId={layer.id} replyId={layer.replyId} onOpen={onOpen} onClose={onClose} />
      );
    case 'tag':
      return <TagView tag={layer.tag} onOpen={onOpen} onClose={onClose} />;
    case 'reaction':
      return <ReactionSheet target={layer.note} onClose={onClose} />;
    case 'author':
      return (
        <AuthorSheet
          pub={layer.pub}
          onClose={onClose}
          onMessage={onOpenChat}
          onZap={(target) => onOpen({ kind: 'zap', target })}
          onViewNotes={(pub) => {
            // The card goes first, so the profile takes its place, and closing the profile leads
            // back to what was under the card.
            onClose();
            onOpen({ kind: 'profile', pub });
          }}
          onClaimName={() => {
            onClose();
            onOpen({ kind: 'wizard' });
          }}
        />
      );
    case 'profile':
      return <AuthorProfileView pub={layer.pub} onOpen={onOpen} onClose={onClose} />;
    case 'wizard':
      return <Wizard onDone={onClose} />;
    // Neither the card nor this sheet closes when it leads on, so closing the wallet shows the zap
    // sheet again.
    case 'zap':
      return (
        <FreshZapSheet
          target={layer.target}
          onOpenWallet={() => onOpen({ kind: 'lightning' })}
          onClose={onClose}
        />
      );
    case 'lightning':
      return <LightningWalletSheet onClose={onClose} />;
  }
}
