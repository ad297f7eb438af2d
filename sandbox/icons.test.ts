/*
 * Requests icons through a local server and checks that a known coin gives a picture, while an
 * unknown name and an encoded path both give a plain 404.
 */
import { expect, test } from 'vitest';
import { sandboxSettings } from '../src/settings.ts';
import { createIcons } from './icons.ts';
import { startServer } from './server.ts';
import { requestLocal } from './test-client.ts';

test('only icons of the public set are served', async () => {
  const settings = sandboxSettings(0);
  const { handlers } = createIcons(settings);
  const server = await startServer(0, (host) => handlers[host] ?? (() => {}));
  const get = async (path: string) => {
    const answer = await requestLocal(server.port)(`${settings.publicIconsUrl}${path}`);
    return [answer.status, answer.headers.get('content-type')];
  };
  expect(await get('/128/color/sol.png')).toEqual([200, 'image/png']);
  expect(await get('/128/color/no-such-coin.png')).toEqual([404, 'text/plain; charset=utf-8']);
  // `%2F` stays encoded in the path, so the name pattern rejects it. A plain `../` would be
  // resolved by the URL parser before the request is sent.
  expect(await get('/128/color/..%2Fblack%2Fsol.png')).toEqual([404, 'text/plain; charset=utf-8']);
  await server.close();
});
