import { filesNative } from '../../platform/media/files.ts';
import { fetchChatFile } from './file-rail.ts';
import type { MediaSource } from './media.ts';
import { openFile } from './sealing.ts';

const MOST_FILES = 24;
/**
 * The most base64 characters in the cache. Without this limit, a few photos of 10 MB each could crash the
 * app.
 */
const MOST_CHARACTERS = 60_000_000;

/** Decrypted files in base64, least recently used first. */
const held = new Map<string, string>();
const loading = new Map<string, Promise<string | null>>();

/** The media if it can be shown at once; null if it has to be loaded first. */
export function cachedMediaBase64(source: MediaSource): string | null {
  if (source.in === 'message') return source.base64;
  const key = cacheKey(source);
  const base64 = held.get(key);
  if (base64 === undefined) return null;
  held.delete(key);
  held.set(key, base64);
  return base64;
}

/** Loads the media. Null if the file doesn't exist or can't be decrypted. */
export function loadMedia(source: MediaSource): Promise<string | null> {
  const cached = cachedMediaBase64(source);
  if (cached !== null || source.in === 'message') return Promise.resolve(cached);
  const key = cacheKey(source);
  const started = loading.get(key);
  if (started) return started;
  const load = open(source)
    .catch(() => null)
    .then((base64) => {
      loading.delete(key);
      if (base64 !== null) hold(key, base64);
      return base64;
    });
  loading.set(key, load);
  return load;
}

type SealedSource = Exclude<MediaSource, { readonly in: 'message' }>;

/**
 * The cache key includes the file's encryption key. So a message that names somebody else's file without
 * its key can't show that file, nor block its loading.
 */
const cacheKey = (source: SealedSource): string =>
  `${source.in === 'phone' ? source.name : source.url} ${source.key}`;

async function open(source: SealedSource): Promise<string | null> {
  const blob = await (source.in === 'service'
    ? fetchChatFile(source.url)
    : filesNative?.get(source.name));
  return blob ? openFile(blob, source.key) : null;
}

function hold(key: string, base64: string): void {
  held.set(key, base64);
  let characters = [...held.values()].reduce((sum, { length }) => sum + length, 0);
  for (const [oldest, { length }] of held) {
    if (held.size <= MOST_FILES && characters <= MOST_CHARACTERS) return;
    if (oldest === key) return;
    held.delete(oldest);
    characters -= length;
  }
}
