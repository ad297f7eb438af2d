import { b64decodeBytes } from '../core/bytes.ts';
import { settings } from '../settings.ts';
import { httpRequest, reachable } from './http.ts';
import { parseUrl } from './parse-url.ts';
import { noteArrival, onSilence } from './picture-progress.ts';

/**
 * A limit for the size in memory: each pixel takes four bytes, however small the file is. Phone cameras
 * stay below it.
 */
export const MOST_PIXELS = 64_000_000;
/**
 * The largest file, in bytes, unless a screen allows more. A malicious server could send endlessly and use up
 * the user's data.
 */
export const MOST_BYTES = 20_000_000;
/** The maximum length of an SVG file, in characters. */
const LONGEST_DRAWING = 200_000;
/** The number of loaded pictures that are kept for screens that open again. */
const MOST_KEPT = 100;

type Entry = { readonly load: Promise<string>; address?: string };
const kept = new Map<string, Entry>();

/** The file can harm the app or is too large. It isn't loaded again. */
class RefusedError extends Error {
  override readonly name = 'RefusedError';
}

/**
 * An address under which the browser can safely show a stranger's picture; undefined if it wasn't checked
 * yet.
 */
export const knownPicture = (uri: string, mostBytes: number): string | undefined =>
  isPlainPicture(uri) ? reachable(uri) : kept.get(keyOf(uri, mostBytes))?.address;

/**
 * Loads a stranger's picture, checks it, and returns an address for the checked copy. It rejects for files
 * that could freeze the app: an SVG of a few lines can draw millions of shapes, whatever its address ends
 * in. Most hosts don't allow their pictures to be read; that is a `TypeError`, like every failed request.
 */
export function loadPicture(uri: string, mostBytes: number): Promise<string> {
  const key = keyOf(uri, mostBytes);
  return (kept.get(key) ?? keep(key, load(uri, mostBytes))).load;
}

/** Remembers that a picture is too large, so that it isn't loaded again. */
export function refusePicture(uri: string, mostBytes: number): void {
  keep(keyOf(uri, mostBytes), Promise.reject(new RefusedError('picture: too large')));
}

/** A picture that is too large for one screen may be small enough for another. */
const keyOf = (uri: string, mostBytes: number): string => `${mostBytes} ${uri}`;

function keep(key: string, load: Promise<string>): Entry {
  const entry: Entry = { load };
  kept.set(key, entry);
  load.then(
    (address) => {
      entry.address = address;
    },
    (error) => error instanceof RefusedError || kept.delete(key),
  );
  dropOldest();
  return entry;
}

export const isTooLarge = ({ naturalWidth, naturalHeight }: HTMLImageElement): boolean =>
  naturalWidth * naturalHeight > MOST_PIXELS;

async function load(uri: string, mostBytes: number): Promise<string> {
  if (!parseUrl(uri)) throw new Error('picture: no address');
  const file = uri.startsWith('data:') ? readDataUri(uri) : await fetchPicture(uri, mostBytes);
  const isDrawing = /^image\/svg/i.test(file.type);
  // With the type PNG a browser shows any bitmap format, but no SVG.
  if (!isDrawing) return URL.createObjectURL(file.slice(0, file.size, 'image/png'));
  const text = await file.text();
  if (!isSimpleDrawing(text)) throw new RefusedError('picture: too many parts');
  return URL.createObjectURL(new Blob([text], { type: 'image/svg+xml' }));
}

async function fetchPicture(uri: string, mostBytes: number): Promise<Blob> {
  const request = new AbortController();
  const end = () => request.abort();
  const stopWaiting = onSilence(end);
  try {
    const response = await httpRequest(uri, {
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
      signal: request.signal,
    });
    if (!response.ok) throw new Error(`picture: ${response.status}`);
    return new Blob(await readParts(response, mostBytes), {
      type: response.headers.get('content-type') ?? '',
    });
  } finally {
    stopWaiting();
    // Without this, the rest of a refused file would still be loaded.
    end();
  }
}

async function readParts({ body, headers }: Response, mostBytes: number): Promise<BlobPart[]> {
  const reader = body?.getReader();
  const parts: BlobPart[] = [];
  let size = Number(headers.get('content-length')) > mostBytes ? Infinity : 0;
  while (size <= mostBytes) {
    const part = (await reader?.read())?.value;
    if (!part) return parts;
    noteArrival();
    parts.push(part);
    size += part.length;
  }
  throw new RefusedError('picture: too large');
}

function readDataUri(uri: string): Blob {
  const [head = '', ...rest] = uri.slice('data:'.length).split(',');
  const body = rest.join(',');
  const isBase64 = /;\s*base64\s*$/i.test(head);
  return new Blob([isBase64 ? b64decodeBytes(body) : decodeURIComponent(body)], { type: head });
}

/** Whether the address needs no check: it belongs to the app or the maker, or is a bitmap in a data URL. */
const isPlainPicture = (uri: string): boolean =>
  /^(blob:|data:image\/(png|jpeg|gif|webp|avif)[;,])/.test(uri) ||
  (settings.accountsOrigin !== '' && uri.startsWith(`${settings.accountsOrigin}/`));

/**
 * Whether an SVG is harmless: without elements that repeat others, it has no more shapes than its file has
 * room for. Features that could hide such elements are refused as well, such as other encodings, entities,
 * escapes and nested SVGs.
 */
const isSimpleDrawing = (text: string): boolean =>
  text.length <= LONGEST_DRAWING &&
  !/[<:](use|pattern|mask|marker)\b|<!(?!--)|data:|&#|\\|encoding=(?!.utf-8)|[\0\ufffd]/i.test(
    text,
  );

function dropOldest(): void {
  const [oldest] = kept;
  if (kept.size <= MOST_KEPT || !oldest) return;
  const [uri, { load: loading }] = oldest;
  kept.delete(uri);
  // An element that already shows the picture keeps it after the address is revoked.
  void loading.then(URL.revokeObjectURL, () => {});
}
