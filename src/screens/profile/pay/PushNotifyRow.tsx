/*
 * Connects a switch to the stored push state. A press starts the change but doesn't move the
 * switch itself: it moves when the store reports a new `enabled`. Only turning on needs the
 * session token.
 */
import { useRef, useSyncExternalStore } from 'react';
import { vaultChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { t } from '../../../i18n/translate.ts';
import { turnPushOff, turnPushOn } from '../../../pay/account/push.ts';
import { getPushState, subscribePush } from '../../../pay/account/push-state.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { SwitchRow } from '../SwitchRow.tsx';

/** Announces messages while the app is in the background. */
export function PushNotifyRow({ sessionToken }: { readonly sessionToken: SessionToken }) {
  const { enabled } = useSyncExternalStore(subscribePush, getPushState);
  // A ref, because a second press can come before the next render and must see the change at once.
  // That press is then ignored, so on and off never overlap.
  const isChanging = useRef(false);

  async function toggle(): Promise<void> {
    if (isChanging.current) return;
    isChanging.current = true;
    await (enabled ? turnPushOff() : turnPushOn(vaultChatCrypto(() => sessionToken)));
    isChanging.current = false;
  }

  return (
    <SwitchRow
      title={t('Message notifications')}
      caption={t(
        'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.',
      )}
      isOn={enabled}
      onPress={() => void toggle()}
    />
  );
}
