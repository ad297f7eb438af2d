import { Image, type ImageStyle, type StyleProp } from 'react-native';

type Props = {
  readonly source: string;
  readonly style: StyleProp<ImageStyle>;
  /** Without a name, the picture is decoration that screen readers skip. */
  readonly name?: string;
};

export const Picture = ({ source, style, name }: Props) => (
  <Image
    source={{ uri: source }}
    accessibilityRole={name === undefined ? undefined : 'image'}
    accessibilityLabel={name}
    aria-hidden={name === undefined}
    resizeMode="cover"
    style={style}
  />
);
