import { fieldsOf, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

export type PushState = {
  /** True if the user wants notifications while the app is in the background. */
  readonly enabled: boolean;
  /**
   * The token by which the push gateway may know this phone. Without one, messages are announced only while
   * the app runs. After switching off, it is kept until the gateway has deleted it.
   */
  readonly token: string | null;
  /**
   * The public key whose messages wake this phone, once the gateway has confirmed it. Another wallet has
   * another key.
   */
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
