/*
 * Runs the push registration against a gateway kept in memory and compares what the phone has
 * stored with what the gateway knows. Requests wait for `network`, which can fail or stall them
 * before they arrive, while `disturb` spoils an answer after the work is done. The state of the
 * phone outlives a test, so it is loaded afresh before each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { OPEN_SESSION, testWalletCore } from '../../core/nostr/test-wallet-core.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { reportAppState } from '../../platform/app-state.ts';
import { replaceHttpClient, replaceWebSocket } from '../../platform/http.ts';
import { keepPushOff, renewPush, turnPushOff, turnPushOn } from './push.ts';
import { getPushState, hydratePushState, pushStateToJson } from './push-state.ts';

const OFF = { enabled: false, token: null, npub: null };
/**
 * Without a token and a key, this is a phone whose user wants notifications but which isn't
 * registered yet.
 */
const ON = '{"enabled":true}';

/** The gateway's registrations: the owner's public key, by token. */
const owners = new Map<unknown, unknown>();
let posted: unknown[] = [];
/** Called after the gateway has done its work. It can change or lose the answer. */
let disturb: (op: unknown) => unknown = () => {};
let network: Promise<unknown> = Promise.resolve();

replaceWebSocket(() => {
  const socket = { onopen: () => {} };
  // The socket opens a little later, because a handler can be assigned only after the constructor
  // has returned.
  setTimeout(() => socket.onopen());
  return socket as unknown as WebSocket;
});
replaceHttpClient(async (_, init) => {
  await network;
  const call = parseJson(String(init?.body));
  if (!isRecord(call)) throw new Error('no call');
  posted.push(call.op);
  if (call.op === 'register') owners.set(call.token, call.npub);
  if (call.op === 'unregister') owners.delete(call.token);
  // The registration has already been changed here, so a spoiled answer leaves the gateway knowing
  // more than the phone. A falsy result of `disturb` means the normal answer.
  const answer = disturb(call.op) || { ok: true, challenge: 'abc' };
  return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
});

/**
 * Empties the list, so each check sees just the requests since the one before.
 */
const ops = () => posted.splice(0);
const phoneWith = (core = testWalletCore()) => vaultChatCrypto(() => OPEN_SESSION, core);
const comeBack = () => {
  reportAppState('background');
  reportAppState('active');
};
const cutNetwork = () => {
  network = Promise.reject(new TypeError('Failed to fetch'));
  // Marks the rejection as handled, in case no request ever waits for this promise.
  network.catch(() => {});
};

beforeEach(() => {
  posted = [];
  owners.clear();
  disturb = () => {};
  network = Promise.resolve();
  hydratePushState(ON);
});

test('the phone is registered once for each wallet, and removed when push is switched off', async () => {
  const wallet = phoneWith();
  await renewPush(wallet);
  expect([...owners]).toEqual([[getPushState().token, await wallet.myPubkey()]]);
  expect(ops()).toEqual(['challenge', 'register']);
  // Saving and loading stands for a restart. The stored token and key still match, so nothing is
  // sent; the next wallet has another key and registers again.
  hydratePushState(pushStateToJson());
  await renewPush(wallet);
  expect(ops()).toEqual([]);
  await renewPush(phoneWith());
  expect(ops()).toEqual(['challenge', 'register']);
  await turnPushOff();
  expect(ops()).toEqual(['unregister']);
  await renewPush(wallet);
  expect(ops()).toEqual([]);
  expect(getPushState()).toEqual(OFF);
});

test('if push is switched off without a network, the gateway is told later, even after a restart', async () => {
  await renewPush(phoneWith());
  cutNetwork();
  await turnPushOff();
  expect(getPushState().enabled).toBe(false);
  hydratePushState(pushStateToJson());
  const end = keepPushOff();
  expect(owners.size).toBe(1);
  network = Promise.resolve();
  // A page that isn't the gateway's JSON doesn't count as a confirmation. The token is kept, and
  // the next return to the app asks again.
  disturb = () => '<html>Please sign in to this network</html>';
  comeBack();
  await expect.poll(ops).toEqual(['unregister']);
  disturb = () => {};
  comeBack();
  await expect.poll(getPushState).toEqual(OFF);
  end();
  expect(owners.size).toBe(0);
});

test('if push is switched on again before the gateway has removed the phone, it stays registered', async () => {
  const wallet = phoneWith();
  await renewPush(wallet);
  let mend = () => {};
  // A request keeps waiting for the promise it met, even after `network` is replaced. Without the
  // queue in push.ts, a stalled unregister could arrive after the newer register and delete the
  // phone.
  network = new Promise<void>((resolve) => {
    mend = resolve;
  });
  const off = turnPushOff();
  const on = turnPushOn(wallet);
  network = Promise.resolve();
  await new Promise((resolve) => setTimeout(resolve, 20));
  mend();
  await Promise.all([off, on]);
  expect(getPushState()).toMatchObject({ enabled: true, npub: await wallet.myPubkey() });
  expect([...owners.keys()]).toEqual([getPushState().token]);
});

test('a registration is removed if its answer got lost', async () => {
  hydratePushState(null);
  // The token is stored before the request is sent, so the withdrawal that follows the failure
  // knows what to remove. It runs in the background, hence the polling below.
  disturb = (op) => op === 'register' && '<html>';
  await turnPushOn(phoneWith());
  await expect.poll(getPushState).toEqual(OFF);
  expect(owners.size).toBe(0);
});

test('a refused registration is repeated after the next unlock', async () => {
  const wallet = phoneWith();
  disturb = (op) => op === 'register' && { ok: false, error: 'too many phones' };
  await expect(renewPush(wallet)).rejects.toThrow('too many phones');
  disturb = () => {};
  // The refusal left npub null while notifications stayed enabled. The stored key therefore
  // doesn't match the wallet's, and renewPush registers again.
  await renewPush(wallet);
  expect(getPushState().npub).toBe(await wallet.myPubkey());
});

test('if push is switched off during the registration, it stays off', async () => {
  const renewed = renewPush(phoneWith());
  // Waits until the registration is under way. Switching off then clears `enabled` at once, and
  // its unregister queues behind the register. The register finishes by writing only npub, so it
  // can't switch notifications on again.
  await expect.poll(ops).toContain('challenge');
  await turnPushOff();
  await renewed;
  expect(getPushState()).toEqual(OFF);
  expect(owners.size).toBe(0);
});
