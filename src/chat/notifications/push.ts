import { useSyncExternalStore } from 'react';
import { askChatService } from '../../core/chat-service.ts';
import { fetchJson } from '../../core/http.ts';
import { onNewChance } from '../../core/new-chance.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { isRecord } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { createQueue } from '../../platform/one-by-one.ts';
import { requestNotifications } from '../../platform/permissions.ts';
import { pushNative } from '../../platform/push/push.ts';
import { settings } from '../../settings.ts';
import { toast } from '../../ui/toast.tsx';
import { getPushState, type PushState, setPushState } from './push-state.ts';

const GATEWAY = '/push.php';
const AGAIN_MS = 60_000;
const ANSWER = { timeoutMs: 10_000, retries: 0 };

/** Sends requests to the gateway one after the other, so that an older one never arrives last. */
const inTurn = createQueue();

/** The token by which this phone can be woken; null if push isn't available. */
export async function fcmRegistrationToken(): Promise<string | null> {
  try {
    return pushNative && (await pushNative.ensureConfigured()) ? await pushNative.getToken() : null;
  } catch {
    return null;
  }
}

/** Registers this phone for messages to the user's key. Rejects with the gateway's error text. */
export async function registerForPush(crypto: ChatCrypto, token: string): Promise<void> {
  const call = { path: GATEWAY, op: 'register', fields: { token }, ...ANSWER } as const;
  const { ok, error } = await askChatService(crypto, call);
  if (ok !== true) throw new Error(typeof error === 'string' ? error : 'register refused');
}

/** Removes this phone from the gateway. True if it succeeded; never rejects. */
export async function unregisterForPush(token: string): Promise<boolean> {
  const answer = await fetchJson({
    hosts: [`https://${settings.chatHost}`],
    path: GATEWAY,
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ op: 'unregister', token }),
    ...ANSWER,
  }).catch(() => null);
  return isRecord(answer) && answer.ok === true;
}

/** Called when the user switches notifications on. */
export async function turnPushOn(crypto: ChatCrypto): Promise<void> {
  if (!(await requestNotifications())) {
    const text = t(
      'Background nudges are off - allow notifications for Dadu App in system settings.',
    );
    toast(text, 'error');
  }
  try {
    const token = await fcmRegistrationToken();
    await inTurn(async () => {
      if (token) await register(crypto, token);
      change({ enabled: true });
    });
    if (token) return;
    toast(
      t(
        'Notifications on. Background push needs Google services - local notifications and the bell always work.',
      ),
      'ok',
    );
  } catch {
    toast(t('Could not enable notifications.'), 'error');
    void withdrawPush();
  }
}

/** Switches notifications off at once. Resolves when the gateway has answered or failed to. */
export function turnPushOff(): Promise<void> {
  change({ enabled: false, npub: null });
  return withdrawPush();
}

/** Called after an unlock. Registers the phone again if its token or the wallet has changed. */
export async function renewPush(crypto: ChatCrypto): Promise<void> {
  if (!getPushState().enabled) return;
  // The user may have withdrawn the permission. Registration doesn't wait for his answer.
  requestNotifications().catch(() => {});
  const token = await fcmRegistrationToken();
  if (!token) return;
  await inTurn(async () => {
    const npub = await crypto.myPubkey();
    const known = getPushState();
    if (!known.enabled || (known.token === token && known.npub === npub)) return;
    await register(crypto, token);
  });
}

/** After notifications were switched off, tells the gateway repeatedly until it has confirmed. */
export function keepPushOff(): () => void {
  const timer = setInterval(withdrawPush, AGAIN_MS);
  const end = onNewChance(withdrawPush);
  void withdrawPush();
  return () => {
    clearInterval(timer);
    end();
  };
}

let withdrawal: Promise<void> | null = null;
const isUnheard = createStore(false);

/** True if the gateway couldn't be told that notifications are off. */
export const useIsUnheard = () => useSyncExternalStore(isUnheard.subscribe, isUnheard.get);

function withdrawPush(): Promise<void> {
  withdrawal ??= inTurn(async () => {
    const { enabled, token } = getPushState();
    const isDue = !enabled && token !== null;
    const isHeard = isDue && (await unregisterForPush(token));
    if (isHeard) change({ token: null, npub: null });
    isUnheard.set(isDue && !isHeard);
  }).finally(() => {
    withdrawal = null;
  });
  return withdrawal;
}

async function register(crypto: ChatCrypto, token: string): Promise<void> {
  const npub = await crypto.myPubkey();
  // If the answer gets lost, the gateway may know this token all the same. So it is stored first.
  change({ token, npub: null });
  await registerForPush(crypto, token);
  change({ npub });
}

const change = (next: Partial<PushState>): void => setPushState({ ...getPushState(), ...next });
