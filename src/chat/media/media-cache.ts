import { filesNative } from '../../platform/media/files.ts';
import { fetchChatFile } from './file-rail.ts';
import type { MediaSource } from './media.ts';
import { openFile } from './sealing.ts';

const MOST_FILES = 24;
/** Photos of ten megabytes are rare, but 24 of them would end the app. */
const MOST_CHARACTERS = 60_000_000;

/** Opened files in base64, the one used last at the end. */
const held = new Map<string, string>();
const loading = new Map<string, Promise<string | null>>();

/** What can be shown at once; null when it has to be loaded first. */
export function cachedMediaBase64(source: MediaSource): string | null {
  if (source.in === 'message') return source.base64;
  const key = cacheKey(source);
  const base64 = held.get(key);
  if (base64 === undefined) return null;
  held.delete(key);
  held.set(key, base64);
  return base64;
}

/** Null when the file isn't there or can't be opened. */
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

/** With the file's key: whoever only names a file of somebody else's doesn't show it, nor hold it up. */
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
