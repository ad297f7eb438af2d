/*
 * Decides whether to show a closable warning about losing the wallet. Two facts control it: the
 * saved flag in `isKeepWalletRead`, and the answer of `mayForgetWallet`, which is asked once per
 * mount. Closing the notice writes the flag, and the store subscription then renders the component
 * again without it.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Notice } from '../../pay/Notice.tsx';
import { mayForgetWallet } from '../../platform/storage/lasting.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { isKeepWalletRead } from './keep-wallet.ts';

type Props = { readonly isHome: boolean };

/**
 * Tells the user how to keep a wallet that the browser may delete. It stays on the home tab until he closes
 * it.
 */
export function KeepWalletNotice({ isHome }: Props) {
  const styles = useStyles(makeStyles);
  const isRead = useSyncExternalStore(isKeepWalletRead.subscribe, isKeepWalletRead.get);
  // Starts as false, so nothing is drawn until the check has answered.
  const [isNeeded, setIsNeeded] = useState(false);
  useEffect(() => void mayForgetWallet().then(setIsNeeded), []);
  // This return must stay below the hooks, because React needs the same hooks in each render.
  if (!isHome || isRead || !isNeeded) return null;
  return (
    <View style={styles.place}>
      <Notice
        text={t(
          'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.',
        )}
        onClose={() => isKeepWalletRead.set(true)}
      />
    </View>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ place: { paddingVertical: space.sm, paddingHorizontal: space.gutter } });
