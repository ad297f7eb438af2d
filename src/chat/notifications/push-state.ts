import { fieldsOf, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

export type PushState = {
  /** The user wants to hear of messages while the app is in the background. */
  readonly enabled: boolean;
  /**
   * Under which the push gateway may know this phone; without it only the running app announces anything.
   * Once switched off, it stays until the gateway has forgotten the phone.
   */
  readonly token: string | null;
  /** Whose messages wake this phone, once the gateway has said so: a new wallet has another Nostr key. */
  readonly npub: string | null;
};

const OFF: PushState = { enabled: false, token: null, npub: null };

const push = createStore(OFF);

export const getPushState = push.get;
export const subscribePush = push.subscribe;
export const setPushState = push.set;
export const pushStateToJson = (): string => JSON.stringify(getPushState());

export function hydratePushState(text: string | null): void {
  const saved = parseJson(text);
  const { enabled, token, npub } = fieldsOf(saved);
  push.set({
    enabled: enabled === true,
    token: typeof token === 'string' ? token : null,
    npub: typeof npub === 'string' ? npub : null,
  });
}
