/*
 * Answers for two picture hosts. Coin logos are read from an installed icon package, while app
 * icons are drawn as SVG from the app's position in a list, so they need no files. Whatever has no
 * picture gets a 404.
 */
import { readFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { APP_SECTIONS, PROFILE_FRAMES } from '../src/core/catalogue/apps.ts';
import type { Settings } from '../src/settings.ts';
import { type Handler, type Service, sendText } from './server.ts';

const SET = dirname(fileURLToPath(import.meta.resolve('cryptocurrency-icons/package.json')));

/** Web apps without a picture, because the maker's real host lacks some, too. */
const WITHOUT_PICTURE = ['help', 'drive'];
/**
 * The order matters: an icon's colour and shapes follow from its index here, so inserting a key
 * changes the icons after it.
 */
const DRAWN = [...APP_SECTIONS.flatMap(({ apps }) => apps), ...PROFILE_FRAMES]
  .map(({ key }) => key)
  .filter((key) => !WITHOUT_PICTURE.includes(key));

/** The public host of coin logos, such as "/128/color/btc.png", and the maker's own host of app icons. */
export function createIcons({ publicIconsUrl, appIconsOrigin }: Settings): Service {
  return {
    handlers: {
      [new URL(publicIconsUrl).hostname]: serveIcon,
      [new URL(appIconsOrigin).hostname]: serveAppIcon,
    },
  };
}

const serveAppIcon: Handler = ({ response, url }) => {
  const at = DRAWN.findIndex((key) => url.pathname === `/appicons/${key}.png`);
  if (at < 0) return sendText(response, 404, 'Not found');
  // The remainders keep the centre within 28 to 67 across and 30 to 65 down. Index 10 gives cx 58,
  // cy 32, r 26 and hue 470, which wraps to 110.
  const [cx, cy, r] = [28 + ((at * 7) % 40), 30 + ((at * 11) % 36), 16 + (at % 4) * 5];
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="96" height="96">
    <rect width="96" height="96" fill="hsl(${at * 47} 45% 38%)"/>
    <circle cx="${cx}" cy="${cy}" r="${r}" fill="#ffffffd0"/>
    <circle cx="${96 - cx}" cy="${96 - cy}" r="${r * 0.6}" fill="#ffffff80"/>
  </svg>`;
  response.setHeader('cache-control', 'max-age=300');
  sendText(response, 200, picture, 'image/svg+xml');
};

const serveIcon: Handler = async ({ response, url }) => {
  const name = /^\/128\/color\/([\w$]+\.png)$/.exec(url.pathname)?.[1];
  // A missing file becomes null, so it ends in the same 404 as a path that doesn't match.
  const picture = name && (await readFile(join(SET, '128', 'color', name)).catch(() => null));
  if (!picture) return sendText(response, 404, '404: Not Found');
  response.writeHead(200, { 'content-type': 'image/png', 'cache-control': 'max-age=300' });
  response.end(picture);
};
