import { readFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Settings } from '../src/settings.ts';
import { type Handler, type Service, sendText } from './server.ts';

const SET = dirname(fileURLToPath(import.meta.resolve('cryptocurrency-icons/package.json')));

/** The public set of coin logos, as its host serves it: "/128/color/btc.png". */
export function createIcons(settings: Settings): Service {
  return { handlers: { [new URL(settings.publicIconsUrl).hostname]: serveIcon } };
}

const serveIcon: Handler = async ({ response, url }) => {
  const name = /^\/128\/color\/([\w$]+\.png)$/.exec(url.pathname)?.[1];
  const picture = name && (await readFile(join(SET, '128', 'color', name)).catch(() => null));
  if (!picture) return sendText(response, 404, '404: Not Found');
  response.writeHead(200, { 'content-type': 'image/png', 'cache-control': 'max-age=300' });
  response.end(picture);
};
