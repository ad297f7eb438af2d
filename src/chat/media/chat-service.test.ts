/*
 * Runs the client code for chat files and call servers against a sandbox on a local port. The HTTP
 * client is replaced for the whole module, so the sandbox must be listening before the first test,
 * and a test that swaps the client has to put it back. The tests also share one sealed file.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { requestLocal } from '../../../sandbox/test-client.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { fetchChatFile, uploadChatFile } from './file-rail.ts';
import { RTC_STUN_ONLY, rtcIceServersFor } from './ice-servers.ts';
import { fileSeal } from './sealed-file.ts';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

const sealed = fileSeal(new Uint8Array(5000), new Uint8Array(32), new Uint8Array(12)).blob;

test('a sealed file is uploaded to the chat service and downloaded again', async () => {
  const owner = await testPerson();
  const url = await uploadChatFile(owner, sealed);
  expect(await fetchChatFile(url)).toEqual(new Uint8Array(sealed));
  expect(await fetchChatFile(`${url}x`)).toBeNull();
});

test('a file on another host is never requested, so that its owner doesn’t learn who reads the message', async () => {
  // The spy still passes requests on. A null result alone would prove little, as a missing file
  // gives null too.
  const ask = vi.fn(requestLocal(sandbox.port));
  replaceHttpClient(ask);
  for (const url of [
    'https://evil.example/uploads/a',
    'https://chat.dadu.localhost.evil.example/a',
  ])
    expect(await fetchChatFile(url)).toBeNull();
  expect(ask).not.toHaveBeenCalled();
  replaceHttpClient(requestLocal(sandbox.port));
});

test('an upload with a false signature is refused, and so is a file that is too large', async () => {
  const [owner, stranger] = [await testPerson(), await testPerson()];
  // The forger presents the owner's identity but signs with the stranger's function, so the
  // signature doesn't fit the claimed person.
  const forger = { ...owner, sign: stranger.sign };
  await expect(uploadChatFile(forger, sealed)).rejects.toThrow('signature refused');
  await expect(uploadChatFile(owner, new Uint8Array(1_200_035))).rejects.toThrow('too large');
});

test('TURN credentials are reused until they expire, and without any only STUN is used', async () => {
  const owner = await testPerson();
  const { scripts, turnServers } = sandbox.services.chat.media;
  turnServers.push('turn:chat.dadu.localhost:3478?transport=udp', 'turns:chat.dadu.localhost:5349');
  const now = Math.floor(Date.now() / 1000);
  // The refusal must not be remembered: the next call, at the same `now`, has to ask again and get
  // the TURN server.
  scripts.behave({ status: 403 });
  expect(await rtcIceServersFor(owner, now)).toBe(RTC_STUN_ONLY);
  scripts.behave('normal');
  const servers = await rtcIceServersFor(owner, now);
  // Arrays must match in length here, so the `turns:` address may not appear in the result.
  expect(servers).toMatchObject([
    ...RTC_STUN_ONLY,
    {
      urls: ['turn:chat.dadu.localhost:3478?transport=udp'],
      username: expect.stringMatching(/^\d+:/),
    },
  ]);
  // `toBe` compares identity: after 82,000 seconds the same array comes back, after 83,000 a
  // different one.
  expect(await rtcIceServersFor(owner, now + 82_000)).toBe(servers);
  expect(await rtcIceServersFor(owner, now + 83_000)).not.toBe(servers);
});
