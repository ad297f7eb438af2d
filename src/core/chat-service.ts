/*
 * Makes signed requests to the chat host in two posts to the same path: one obtains a challenge,
 * the other carries the operation with the signature.
 */
import { settings } from '../settings.ts';
import { type FetchOptions, fetchJson } from './http.ts';
import type { ChatCrypto } from './nostr/chat-signer.ts';
import { signChallenge } from './nostr/sign.ts';
import { fieldsOf } from './parse.ts';

type Call = {
  readonly path: '/turn.php' | '/upload.php' | '/push.php';
  readonly op: string;
  readonly fields?: Readonly<Record<string, string>>;
} & Pick<FetchOptions, 'timeoutMs' | 'retries'>;

/**
 * Sends a request that only users may make: the app signs a challenge to prove that it holds the user's
 * key.
 */
export async function askChatService(
  crypto: ChatCrypto,
  { path, op, fields, ...options }: Call,
): Promise<Record<string, unknown>> {
  // Used for both posts, so a caller's timeout and retries apply to each of them separately.
  const post = async (body: object) => {
    const answer = await fetchJson({
      hosts: [`https://${settings.chatHost}`],
      path,
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
      ...options,
    });
    return fieldsOf(answer);
  };
  const npub = await crypto.myPubkey();
  const { ok, challenge } = await post({ op: 'challenge', npub });
  // Stops before anything is signed unless the answer holds a challenge in text form.
  if (ok !== true || typeof challenge !== 'string') throw new Error('challenge refused');
  const sig = await signChallenge(crypto, challenge);
  // This answer's `ok` isn't checked here; that is left to the caller.
  return post({ op, npub, challenge, sig, ...fields });
}
