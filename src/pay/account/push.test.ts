/*
 * Checks when a phone is registered for push messages and when it is taken back, by recording what
 * is posted to a fake gateway. The socket and the HTTP client are replaced for the whole module,
 * while the calls, the refusal and the push state are reset before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { OPEN_SESSION, testWalletCore } from '../../core/nostr/test-wallet-core.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { replaceHttpClient, replaceWebSocket } from '../../platform/http.ts';
import { renewPush, turnPushOff } from './push.ts';
import { getPushState, hydratePushState, pushStateToJson } from './push-state.ts';

let posted: Record<string, unknown>[] = [];
let refusal: string | null = null;

replaceWebSocket(() => {
  const socket = { onopen: () => {} };
  // The delay lets the caller set its onopen handler first.
  setTimeout(() => socket.onopen());
  return socket as unknown as WebSocket;
});
replaceHttpClient(async (_, init) => {
  const call = parseJson(String(init?.body));
  if (isRecord(call)) posted.push(call);
  // Just the registration is refused, so the challenge before it still succeeds.
  const isRefused = refusal !== null && isRecord(call) && call.op === 'register';
  const answer = isRefused ? { ok: false, error: refusal } : { ok: true, challenge: 'abc' };
  return new Response(JSON.stringify(answer));
});

/**
 * Taking the calls out means that each check sees those since the previous one.
 */
const ops = () => posted.splice(0).map(({ op }) => op);
/**
 * The default is evaluated at each call, so every phoneWith() has a new wallet core.
 */
const phoneWith = (core = testWalletCore()) => vaultChatCrypto(() => OPEN_SESSION, core);

beforeEach(() => {
  posted = [];
  refusal = null;
  hydratePushState('{"enabled":true}');
});

test('the phone is registered once for each wallet, and taken back with the switch', async () => {
  const wallet = phoneWith();
  await renewPush(wallet);
  expect(posted[1]).toMatchObject({
    op: 'register',
    npub: await wallet.myPubkey(),
    token: getPushState().token,
  });
  expect(ops()).toEqual(['challenge', 'register']);
  // Token and key must survive storing, or the next renewal would register again.
  hydratePushState(pushStateToJson());
  await renewPush(wallet);
  expect(ops()).toEqual([]);
  await renewPush(phoneWith());
  expect(ops()).toEqual(['challenge', 'register']);
  await turnPushOff();
  expect(ops()).toEqual(['unregister']);
  await renewPush(wallet);
  expect(ops()).toEqual([]);
  expect(getPushState()).toEqual({ enabled: false, token: null, npub: null });
});

test('a refusal changes nothing', async () => {
  refusal = 'too many phones';
  await expect(renewPush(phoneWith())).rejects.toThrow('too many phones');
  expect(getPushState().token).toBeNull();
});

test('switched off while the phone is being registered, it stays off', async () => {
  // Not awaited, so that the switch is turned off in between. At that time no token is stored, so
  // turnPushOff posts nothing; the renewal itself finds the switch off after registering and sends
  // the unregister call.
  const renewed = renewPush(phoneWith());
  await turnPushOff();
  await renewed;
  expect(ops()).toEqual(['challenge', 'register', 'unregister']);
  expect(getPushState()).toEqual({ enabled: false, token: null, npub: null });
});
