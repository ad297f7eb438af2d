/*
 * Tests which addresses count as public, and then, through a running server, which requests the
 * forwarder refuses and which one fails only on connecting.
 */
import { expect, test } from 'vitest';
import { APP_HOST_LIVE } from '../src/settings.ts';
import { forwardTo, isPublicAddress } from './forwarder.ts';
import { startServer } from './server.ts';
import { requestLocal } from './test-client.ts';

test.each([
  ['8.8.8.8', true],
  ['127.0.0.1', false],
  ['10.1.2.3', false],
  ['172.31.0.1', false],
  ['192.168.1.1', false],
  ['169.254.169.254', false],
  ['2606:4700::1111', true],
  ['::1', false],
  ['::ffff:127.0.0.1', false],
  ['fd00::1', false],
  ['fe80::1', false],
  ['64:ff9b::7f00:1', false],
  ['2002:7f00:1::', false],
])('%s is public: %s', (address, isPublic) => {
  expect(isPublicAddress(address)).toBe(isPublic);
});

test('only the app’s own pages can use the forwarder, only for listed hosts, and never for this machine', async () => {
  const handler = forwardTo(['localhost', 'localhost:1'], APP_HOST_LIVE);
  const server = await startServer(0, () => handler);
  const ask = async (path: string, headers: Record<string, string>, host = APP_HOST_LIVE) => {
    const response = await requestLocal(server.port)(`http://${host}${path}`, { headers });
    // The header tells a failed forward from a refusal: it is null when the handler itself answers
    // 403.
    return [response.status, response.headers.get('x-forward-failed')];
  };
  const own = { 'sec-fetch-site': 'same-origin' };
  expect(await ask('/forward/localhost/x', {})).toEqual([403, null]);
  expect(await ask('/forward/localhost/x', own, 'evil.example')).toEqual([403, null]);
  // A foreign origin is refused even though `sec-fetch-site` says `same-origin`.
  expect(await ask('/forward/localhost/x', { ...own, origin: 'http://evil.example' })).toEqual([
    403,
    null,
  ]);
  expect(await ask('/forward/example.com/x', own)).toEqual([403, null]);
  // This host is listed, so the request passes every check, but the name resolves to a loopback
  // address, which `lookupPublic` rejects.
  expect(await ask('/forward/localhost:1/x', own)).toEqual([502, '1']);
  await server.close();
});
