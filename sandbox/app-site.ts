import { readFile } from 'node:fs/promises';
import { extname, join, normalize, sep } from 'node:path';
import { type Handler, sendText } from './server.ts';

const TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

const POLICY = [
  "default-src 'self'",
  "script-src 'self' 'wasm-unsafe-eval'",
  "style-src 'self' 'unsafe-inline'",
  'img-src * data: blob:',
  'media-src blob: data:',
  'connect-src *',
  'frame-src *',
  "object-src 'none'",
  "base-uri 'none'",
  "frame-ancestors 'none'",
].join('; ');

/**
 * CDNs like to add scripts to pages and to recompress pictures. `no-transform` forbids both. Scripts and
 * styles go without it, because many CDNs then stop compressing them.
 */
const FIXED = /^(text\/html|image\/)/;

/** Serves the built app from its folder, like a production web server. */
export function serveApp(folder: string): Handler {
  const root = normalize(folder) + sep;
  return async ({ request, response, url }) => {
    if (request.method !== 'GET' && request.method !== 'HEAD') return sendText(response, 405, '');
    const path = url.pathname === '/' ? '/index.html' : url.pathname;
    const content = await readWithin(root, path).catch(() => null);
    if (!content) return sendText(response, 404, 'Not found');
    const type = TYPES[extname(path)] ?? 'application/octet-stream';
    const lifetime = path.startsWith('/assets/') ? 'max-age=31536000, immutable' : 'no-cache';
    response.writeHead(200, {
      'content-type': type,
      'cache-control': FIXED.test(type) ? `${lifetime}, no-transform` : lifetime,
      'content-security-policy': POLICY,
      // Gives the app a process of its own. An endless loop on a site of the same domain can't block it then.
      'origin-agent-cluster': '?1',
      // Otherwise a page that has opened the app could put a copy of it into the app's tab later.
      'cross-origin-opener-policy': 'same-origin-allow-popups',
      'referrer-policy': 'no-referrer',
      'x-content-type-options': 'nosniff',
    });
    response.end(content);
  };
}

/** Rejects for a path with invalid percent-encoding, as it does for a missing file. */
async function readWithin(root: string, path: string): Promise<Buffer | null> {
  const file = join(root, decodeURIComponent(path));
  return file.startsWith(root) ? readFile(file) : null;
}
