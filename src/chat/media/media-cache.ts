import { filesNative } from '../../platform/media/files.ts';
import { fetchChatFile } from './file-rail.ts';
import type { MediaSource } from './media.ts';
import { openFile } from './sealing.ts';
import type { OpenedFile } from './sealing-worker.ts';

/** An encrypted file on this phone or on the chat service. */
export type SealedSource = Exclude<MediaSource, { readonly in: 'message' }>;

const MOST_FILES = 24;
/** The most bytes in the cache: a photo can have 10 MB. */
const MOST_BYTES = 45_000_000;

/** Decrypted files, least recently used first. */
const held = new Map<string, OpenedFile>();
const loading = new Map<string, Promise<OpenedFile | null>>();

/** The file if it is in the cache; null if it has to be loaded first. */
export function cachedFile(source: SealedSource): OpenedFile | null {
  const key = cacheKey(source);
  const file = held.get(key);
  if (!file) return null;
  held.delete(key);
  held.set(key, file);
  return file;
}

/** Loads a file. Null if it doesn't exist or can't be decrypted. */
export function loadFile(source: SealedSource): Promise<OpenedFile | null> {
  const cached = cachedFile(source);
  if (cached) return Promise.resolve(cached);
  const key = cacheKey(source);
  const started = loading.get(key);
  if (started) return started;
  const load = open(source)
    .catch(() => null)
    .then((file) => {
      loading.delete(key);
      if (file) hold(key, file);
      return file;
    });
  loading.set(key, load);
  return load;
}

/**
 * The cache key includes the file's encryption key. So a message that names somebody else's file without
 * its key can't show that file, nor block its loading.
 */
const cacheKey = (source: SealedSource): string =>
  `${source.in === 'phone' ? source.name : source.url} ${source.key}`;

async function open(source: SealedSource): Promise<OpenedFile | null> {
  const sealed = await (source.in === 'service'
    ? fetchChatFile(source.url)
    : filesNative?.get(source.name));
  return sealed ? openFile(sealed, source.key) : null;
}

function hold(key: string, file: OpenedFile): void {
  held.set(key, file);
  let bytes = [...held.values()].reduce((sum, { blob }) => sum + blob.size, 0);
  for (const [oldest, { blob }] of held) {
    if (held.size <= MOST_FILES && bytes <= MOST_BYTES) return;
    if (oldest === key) return;
    held.delete(oldest);
    bytes -= blob.size;
  }
}
