import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onNewChance } from '../../core/new-chance.ts';
import { t } from '../../i18n/translate.ts';
import { canReachApp, restartApp } from '../../platform/installed-files.ts';
import { Warning } from '../icons/icons.tsx';
import { useT } from '../theme.tsx';
import { EmptyState } from './EmptyState.tsx';

type Props = { readonly load: () => Promise<void>; readonly onLoaded: () => void };

const ASK_AGAIN_MS = 3000;

/**
 * Replaces a screen whose code could not be loaded. The app needs the network until all its files are on
 * the device.
 */
export function MissingScreen({ load, onLoaded }: Props) {
  const { amber } = useT();
  const isLost = useFile(load, onLoaded);
  return (
    <View style={styles.middle}>
      {isLost ? (
        <EmptyState
          key="lost"
          icon={<Warning size={26} color={amber} />}
          title={t("This screen couldn't be loaded")}
          hint={t('Restart the app to load it. Your wallet stays as it is.')}
          action={{ label: t('Restart'), onPress: restartApp }}
        />
      ) : (
        <EmptyState
          icon={<Warning size={26} color={amber} />}
          title={t('This screen needs the internet once')}
          hint={t('It opens by itself when you are back online.')}
        />
      )}
    </View>
  );
}

/**
 * Requests the file until it has loaded. Returns true if the app's server answers but the file still fails
 * to load.
 */
function useFile(load: () => Promise<void>, onLoaded: () => void): boolean {
  const [isLost, setIsLost] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs until the screen has loaded
  useEffect(() => {
    let isOver = false;
    let isAsking = false;
    async function ask(): Promise<void> {
      if (isAsking || isOver) return;
      isAsking = true;
      const isThere = await canReachApp();
      const hasFailed = isThere && (await load().then(onLoaded, () => true));
      isAsking = false;
      if (hasFailed && !isOver) setIsLost(true);
    }
    const timer = setInterval(() => void ask(), ASK_AGAIN_MS);
    const forget = onNewChance(() => void ask());
    return () => {
      isOver = true;
      clearInterval(timer);
      forget();
    };
  }, []);
  return isLost;
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center' } });
