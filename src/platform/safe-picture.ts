import { b64decodeBytes } from '../core/bytes.ts';
import { settings } from '../settings.ts';
import { httpRequest, reachable } from './http.ts';

/**
 * A limit for the size in memory: each pixel takes four bytes, however small the file is. Phone cameras
 * stay below it.
 */
export const MOST_PIXELS = 64_000_000;
/** The largest file, in bytes. A malicious server could send endlessly and use up the user's data. */
const MOST_BYTES = 20_000_000;
/** A picture that takes longer than this to load isn't shown. */
export const LOAD_LIMIT_MS = 60_000;
/** The maximum length of an SVG file, in characters. */
const LONGEST_DRAWING = 200_000;
/** The number of loaded pictures that are kept for screens that open again. */
const MOST_KEPT = 100;

type Entry = { readonly load: Promise<string>; address?: string };
const kept = new Map<string, Entry>();

/**
 * An address under which the browser can safely show a stranger's picture; undefined if it wasn't checked
 * yet.
 */
export const knownPicture = (uri: string): string | undefined =>
  isPlainPicture(uri) ? reachable(uri) : kept.get(uri)?.address;

/**
 * Loads a stranger's picture, checks it, and returns an address for the checked copy. It rejects for files
 * that could freeze the app: an SVG of a few lines can draw millions of shapes, whatever its address ends
 * in. Most hosts don't allow their pictures to be read; that is a `TypeError`, like every failed request.
 */
export function loadPicture(uri: string): Promise<string> {
  let entry = kept.get(uri);
  if (!entry) {
    const begun: Entry = { load: load(uri) };
    entry = begun;
    kept.set(uri, begun);
    begun.load.then(
      (address) => {
        begun.address = address;
      },
      () => kept.delete(uri),
    );
    dropOldest();
  }
  return entry.load;
}

export const isTooLarge = ({ naturalWidth, naturalHeight }: HTMLImageElement): boolean =>
  naturalWidth * naturalHeight > MOST_PIXELS;

async function load(uri: string): Promise<string> {
  if (!URL.canParse(uri)) throw new Error('picture: no address');
  const file = uri.startsWith('data:') ? readDataUri(uri) : await fetchPicture(uri);
  const isDrawing = /^image\/svg/i.test(file.type);
  // With the type PNG a browser shows any bitmap format, but no SVG.
  if (!isDrawing) return URL.createObjectURL(file.slice(0, file.size, 'image/png'));
  const text = await file.text();
  if (!isSimpleDrawing(text)) throw new Error('picture: too many parts');
  return URL.createObjectURL(new Blob([text], { type: 'image/svg+xml' }));
}

async function fetchPicture(uri: string): Promise<Blob> {
  const response = await httpRequest(uri, {
    credentials: 'omit',
    referrerPolicy: 'no-referrer',
    signal: AbortSignal.timeout(LOAD_LIMIT_MS),
  });
  if (!response.ok) throw new Error(`picture: ${response.status}`);
  return new Blob(await readParts(response), {
    type: response.headers.get('content-type') ?? '',
  });
}

async function readParts({ body }: Response): Promise<BlobPart[]> {
  const reader = body?.getReader();
  const parts: BlobPart[] = [];
  let left = MOST_BYTES;
  for (;;) {
    const part = (await reader?.read())?.value;
    if (!part) return parts;
    parts.push(part);
    left -= part.length;
    if (left >= 0) continue;
    void reader?.cancel();
    throw new Error('picture: too large');
  }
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
