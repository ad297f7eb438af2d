import { View } from 'react-native';

type Props = { readonly x: number; readonly y: number };

/** Belongs to the control that it stands in, and reaches this far out of it: small ones are hard to hit. */
export const TouchRoom = ({ x, y }: Props) => (
  <View aria-hidden style={{ position: 'absolute', top: -y, right: -x, bottom: -y, left: -x }} />
);
