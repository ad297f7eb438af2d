import { askChatService } from '../../core/chat-service.ts';
import { fetchJson } from '../../core/http.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { requestPermission } from '../../platform/permissions.ts';
import { pushNative } from '../../platform/push/push.ts';
import { settings } from '../../settings.ts';
import { toast } from '../../ui/toast.tsx';
import { getPushState, setPushState } from './push-state.ts';

const GATEWAY = '/push.php';
const ANSWER = { timeoutMs: 10_000, retries: 0 };

/** The name under which this phone can be woken; null where it can't. */
export async function fcmRegistrationToken(): Promise<string | null> {
  try {
    return pushNative && (await pushNative.ensureConfigured()) ? await pushNative.getToken() : null;
  } catch {
    return null;
  }
}

/** From now on, messages for the user's key wake this phone. Rejects in the gateway's own words. */
export async function registerForPush(crypto: ChatCrypto, token: string): Promise<void> {
  const call = { path: GATEWAY, op: 'register', fields: { token }, ...ANSWER } as const;
  const { ok, error } = await askChatService(crypto, call);
  if (ok !== true) throw new Error(typeof error === 'string' ? error : 'register refused');
}

/** A gateway that can't be reached changes nothing for the user: what it sends is ignored. */
export async function unregisterForPush(token: string): Promise<void> {
  await fetchJson({
    hosts: [`https://${settings.chatHost}`],
    path: GATEWAY,
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ op: 'unregister', token }),
    ...ANSWER,
  }).catch(() => {});
}

/** The user's switch. */
export async function turnPushOn(crypto: ChatCrypto): Promise<void> {
  if (!(await requestPermission('notifications'))) {
    const text = t(
      'Background nudges are off - allow notifications for Dadu App in system settings.',
    );
    toast(text, 'error');
  }
  try {
    const token = await fcmRegistrationToken();
    if (token) {
      await registerForPush(crypto, token);
      setPushState({ enabled: true, token, npub: await crypto.myPubkey() });
      return;
    }
    setPushState({ enabled: true, token: null, npub: null });
    toast(
      t(
        'Notifications on. Background push needs Google services - local notifications and the bell always work.',
      ),
      'ok',
    );
  } catch {
    toast(t('Could not enable notifications.'), 'error');
  }
}

export async function turnPushOff(): Promise<void> {
  const { token } = getPushState();
  if (token) await unregisterForPush(token);
  setPushState({ enabled: false, token: null, npub: null });
}

/** After an unlock: the phone may have another name by now, or another wallet. */
export async function renewPush(crypto: ChatCrypto): Promise<void> {
  const { enabled, token: former, npub: formerKey } = getPushState();
  const token = enabled ? await fcmRegistrationToken() : null;
  if (token && (token !== former || (await crypto.myPubkey()) !== formerKey)) {
    await registerForPush(crypto, token);
    const npub = await crypto.myPubkey();
    // The user may have switched it off meanwhile.
    if (getPushState().enabled) setPushState({ enabled: true, token, npub });
    else await unregisterForPush(token);
  }
}
