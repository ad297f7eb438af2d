import { b64decodeBytes } from '../core/bytes.ts';
import { settings } from '../settings.ts';
import { httpRequest, reachable } from './http.ts';

/** Drawn, each takes four bytes, however small the file is. Phones' cameras stay below. */
export const MOST_PIXELS = 64_000_000;
/** In characters. */
const LONGEST_DRAWING = 200_000;
/** They stay at hand for screens that are opened again. */
const MOST_KEPT = 100;

type Entry = { readonly load: Promise<string>; address?: string };
const kept = new Map<string, Entry>();

/** The address under which a stranger's picture can be given to the browser, if that is known already. */
export const knownPicture = (uri: string): string | undefined =>
  isPlainPicture(uri) ? reachable(uri) : kept.get(uri)?.address;

/**
 * Loads a stranger's picture and gives an address for what was looked at. Fails for what could stop the app:
 * a browser takes drawings (SVG) of a few lines that consist of millions of parts, whatever their address ends in.
 * Most hosts let nobody look at their pictures: that is a `TypeError`, as whenever no answer comes.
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
  // Under this name a browser takes every kind of picture but drawings.
  if (!isDrawing) return URL.createObjectURL(file.slice(0, file.size, 'image/png'));
  const text = await file.text();
  if (!isSimpleDrawing(text)) throw new Error('picture: too many parts');
  return URL.createObjectURL(new Blob([text], { type: 'image/svg+xml' }));
}

async function fetchPicture(uri: string): Promise<Blob> {
  const response = await httpRequest(uri, { credentials: 'omit', referrerPolicy: 'no-referrer' });
  if (!response.ok) throw new Error(`picture: ${response.status}`);
  return response.blob();
}

function readDataUri(uri: string): Blob {
  const [head = '', ...rest] = uri.slice('data:'.length).split(',');
  const body = rest.join(',');
  const isBase64 = /;\s*base64\s*$/i.test(head);
  return new Blob([isBase64 ? b64decodeBytes(body) : decodeURIComponent(body)], { type: head });
}

/** From the app or its makers, or of a kind that is no drawing. */
const isPlainPicture = (uri: string): boolean =>
  /^(blob:|data:image\/(png|jpeg|gif|webp|avif)[;,])/.test(uri) ||
  (settings.accountsOrigin !== '' && uri.startsWith(`${settings.accountsOrigin}/`));

/**
 * Without what repeats other parts, a drawing has no more of them than its file. What could hide such a part
 * from this look is refused as well: another encoding, entities, escapes, a drawing within.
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
  // What shows it now keeps it.
  void loading.then(URL.revokeObjectURL, () => {});
}
