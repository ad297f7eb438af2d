import { View } from 'react-native';

type Props = { readonly x: number; readonly y: number };

/** Extends the touch area of a small control beyond its edges. Place it inside the control. */
export const TouchRoom = ({ x, y }: Props) => (
  <View aria-hidden style={{ position: 'absolute', top: -y, right: -x, bottom: -y, left: -x }} />
);
