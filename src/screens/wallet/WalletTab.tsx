import { View } from 'react-native';

export function WalletTab() {
  return <View />;
}
