import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { SwitchRow } from '../../ui/components/SwitchRow.tsx';
import { turnPushOff, turnPushOn, useIsUnheard } from './push.ts';
import { getPushState, subscribePush } from './push-state.ts';

/**
 * True while notifications are being switched on. It is stored outside the component, because the push
 * gateway may be slow and the user may leave the screen meanwhile.
 */
const isTurningOn = createStore(false);

/** The switch for notifications while the app is in the background. */
export function PushNotifyRow({ sessionToken }: { readonly sessionToken: SessionToken }) {
  const { enabled } = useSyncExternalStore(subscribePush, getPushState);
  const isUnheard = useIsUnheard();
  const isBusy = useSyncExternalStore(isTurningOn.subscribe, isTurningOn.get);

  async function toggle(): Promise<void> {
    if (enabled) return void turnPushOff();
    if (isTurningOn.get()) return;
    isTurningOn.set(true);
    await turnPushOn(vaultChatCrypto(() => sessionToken)).finally(() => isTurningOn.set(false));
  }

  return (
    <View style={isBusy && styles.busy} aria-busy={isBusy}>
      <SwitchRow
        title={t('Message notifications')}
        caption={
          isUnheard && !enabled
            ? t(
                'Off. The gateway still knows this device. The app tells it as soon as it can be reached.',
              )
            : t(
                'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.',
              )
        }
        isOn={enabled}
        onPress={() => void toggle()}
      />
    </View>
  );
}

const styles = StyleSheet.create({ busy: { opacity: 0.5 } });
