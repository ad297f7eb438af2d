import { AvatarImage } from '../../../ui/components/AvatarImage.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useSocial } from '../../social-store.ts';

type Props = { readonly pub: string; readonly size: number };

/** Somebody's own picture, or the badge of his key. */
export const PersonPicture = ({ pub, size }: Props) => (
  <AvatarImage
    url={useSocial(({ profiles }) => profiles.get(pub)?.picture)}
    size={size}
    standIn={<Identicon pub={pub} size={size + 4} />}
  />
);
