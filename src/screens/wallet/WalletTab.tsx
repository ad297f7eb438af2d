import { View } from 'react-native';
import { Home, type HomeProps } from './home/Home.tsx';

/** Empty until the shell hands over what `HomeProps` names. */
export function WalletTab(props: HomeProps | Record<string, never>) {
  return 'accounts' in props ? <Home {...(props as HomeProps)} /> : <View />;
}
