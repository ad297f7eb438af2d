import { AvatarImage } from '../../../ui/components/AvatarImage.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useSocial } from '../../social-store.ts';

type Props = { readonly pub: string; readonly size: number };

/** The picture from a person's profile, or else a badge made from his key. */
export function PersonPicture({ pub, size }: Props) {
  const url = useSocial(({ profiles }) => profiles.get(pub)?.picture);
  const badge = <Identicon pub={pub} size={size + 4} />;
  return (
    <Contained name="person picture" of={url} fallback={badge}>
      <AvatarImage url={url} size={size} standIn={badge} />
    </Contained>
  );
}
