/*
 * Decides whether a message's content is a structured envelope and, if so, rebuilds it from
 * checked fields. `parseEnvelope` looks up the readers for the kind in `READERS` and returns the
 * first result that isn't null. Each reader comes from a shape that gives one check per field; the
 * checks are composed from small guards for texts, numbers and lists. Fields without a check don't
 * reach the result, so a new field has to be added to the shape in `FORMS` as well as to its type.
 */
import { isRecord, parseJson } from '../core/parse.ts';
import { settings } from '../settings.ts';
import {
  type ChatEnvelope,
  type ClaimedNote,
  type FileEnvelope,
  type GroupMessage,
  type ImageEnvelope,
  type ImageFile,
  type JoinedNote,
  type P2pFileEnvelope,
  type Quote,
  REACTION_EMOJI,
  type ReactionEnvelope,
  type RedPacketEnvelope,
  type RedPacketV2Envelope,
  type ReplyEnvelope,
  type RtcBye,
  type RtcHello,
  type RtcIce,
  type RtcSdp,
  type SmallPhoto,
  type TransferEnvelope,
  type VoiceEnvelope,
  type VoiceFile,
} from './envelope.ts';

const SHORTEST = 8;

/**
 * Parses a message's content and keeps only the fields of its kind. Null means that the content is plain
 * text.
 */
export function parseEnvelope(content: unknown): ChatEnvelope | null {
  // These cheap tests spare ordinary texts the JSON parser. The brace must be the very first
  // character, so JSON after a space stays plain text.
  if (typeof content !== 'string' || content.length < SHORTEST || content[0] !== '{') return null;
  const fields = parseJson(content);
  // The comparison is strict: `"1"` and `true` are refused.
  if (!isRecord(fields) || fields.dadu !== 1) return null;
  // An unknown kind has no readers and ends in null. The variants of a kind are tried in order, so
  // they must exclude each other for the order not to matter.
  for (const read of READERS.get(fields.t) ?? []) {
    const envelope = read(fields);
    if (envelope) return envelope;
  }
  return null;
}

/** The claim token in a transfer link; an empty text if there is none. */
export const redPacketToken = ({ url }: { readonly url?: string }): string =>
  isTransferLink(url) ? url.slice(TRANSFER_PREFIX.length) : '';

type Fields = Readonly<Record<string, unknown>>;
type Reader<Envelope> = (fields: Fields) => Envelope | null;
type Guard<T> = (value: unknown) => value is T;

/**
 * A symbol can't come out of JSON, so no received value, not even null, can be mistaken for a
 * refusal.
 */
const REFUSED = Symbol('refused');
/**
 * Reads a field: returns its value, or undefined if it is absent. `REFUSED` makes the whole envelope
 * invalid.
 */
type Field<T> = (value: unknown) => T | typeof REFUSED;
type Shape<Envelope> = {
  /**
   * `-?` makes optional fields mandatory in the shape. A field added to an envelope type therefore
   * doesn't compile until its check is written. `dadu` and `t` are left out because `reader` sets
   * them itself.
   */
  readonly [Key in Exclude<keyof Envelope, 'dadu' | 't'>]-?: Field<Envelope[Key]>;
};

/**
 * Builds a new object by walking through the shape and not through the input, which is how unknown
 * fields are dropped. `t` is copied unchecked, because the lookup in `READERS` has already matched
 * it.
 */
const reader =
  <Envelope extends ChatEnvelope>(shape: Shape<Envelope>): Reader<Envelope> =>
  (fields) => {
    const envelope: Record<string, unknown> = { dadu: 1, t: fields.t };
    for (const [key, read] of Object.entries<Field<unknown>>(shape)) {
      const value = read(fields[key]);
      if (value === REFUSED) return null;
      // An absent optional field leaves no key behind, rather than a key with the value undefined.
      if (value !== undefined) envelope[key] = value;
    }
    return envelope as Envelope;
  };

/**
 * A missing field reaches the guard as undefined and fails it, so no separate check for presence
 * is needed.
 */
const needs =
  <T>(holds: Guard<T>): Field<T> =>
  (value) =>
    holds(value) ? value : REFUSED;

/** An optional text. If it breaks the rule, it counts as absent. */
const mayHave =
  (holds: Guard<string>): Field<string | undefined> =>
  (value) =>
    typeof value === 'string' ? needs(holds)(value) : undefined;

/** A field that must be absent. It distinguishes the variants of a kind. */
const mustLack: Field<undefined> = (value) => (value === undefined ? value : REFUSED);

/**
 * The default pattern matches every string, so `text()` tests just the type. Lengths count UTF-16
 * units: an emoji such as 👍 counts as two.
 */
const text =
  (shortest = 0, longest = Number.POSITIVE_INFINITY, pattern = /^/): Guard<string> =>
  (value): value is string =>
    typeof value === 'string' &&
    value.length >= shortest &&
    value.length <= longest &&
    pattern.test(value);

/**
 * `Number.isInteger` refuses numeric strings, NaN and infinity. `Number(value)` converts nothing
 * by then; it satisfies the type checker.
 */
const integer =
  (lowest: number, highest: number): Guard<number> =>
  (value): value is number =>
    Number.isInteger(value) && Number(value) >= lowest && Number(value) <= highest;

const exactly =
  <const T>(expected: T): Guard<T> =>
  (value): value is T =>
    value === expected;

const isAnyText = text();
const isFilled = text(1);
/**
 * Upper-case hex is refused, so a key has one spelling and can be compared as a string.
 */
const isKey = text(64, 64, /^[0-9a-f]+$/);
const isShortId = text(16, 16, /^[0-9a-f]+$/);
const isClaimCode = text(8, 8, /^[A-Z0-9]+$/);
const isClaimToken = text(43, 43, /^st_[0-9a-f]+$/);
const isFileKey = text(43, 43, /^[A-Za-z0-9_-]+$/);
/**
 * The limit applies to the encoded characters: 200,000 of them hold at most 150,000 bytes.
 */
const isBase64 = (longest: number) => text(1, longest, /^[A-Za-z0-9+/]+={0,2}$/);
const isSmallPhoto = isBase64(40_000);
const isPixels = integer(1, 10_000);
/** Later dates can't come from a real clock. */
const isDate = integer(0, 2 ** 40);

const TRANSFER_PREFIX = `${settings.payOrigin}/transfer/`;
const UPLOADS_PREFIX = `https://${settings.chatHost}/uploads/`;

/**
 * Without a configured origin the prefix would shrink to `/transfer/`, so all links are refused
 * then. The rest after the prefix must be the token alone; a further path or a `?` fails the
 * pattern.
 */
const isTransferLink = (value: unknown): value is string =>
  settings.payOrigin !== '' &&
  isFilled(value) &&
  value.startsWith(TRANSFER_PREFIX) &&
  /^st_[A-Za-z0-9]+$/.test(value.slice(TRANSFER_PREFIX.length));

/**
 * The limit of 200 characters includes the prefix. Spaces and quotation marks are refused anywhere
 * in the link.
 */
const isUploadLink = (value: unknown): value is string =>
  settings.chatHost !== '' && text(1, 200, /^[^\s'"]+$/)(value) && value.startsWith(UPLOADS_PREFIX);

const isKeyList = (value: unknown): value is string[] =>
  Array.isArray(value) && value.length > 0 && value.every(isKey);

const isReaction = (value: unknown): value is string => REACTION_EMOJI.includes(value as string);

const isShare = (value: unknown): value is [string, string] =>
  Array.isArray(value) && value.length === 2 && isClaimToken(value[0]) && isClaimCode(value[1]);

/**
 * An empty list passes here, but the draw is still refused later, since its length must equal `n`,
 * which is at least 2.
 */
const isShareList = (value: unknown): value is [string, string][] =>
  Array.isArray(value) && value.every(isShare);

/**
 * Unlike an absent quote, a null or malformed one refuses the whole reply. The returned object
 * holds just the three checked fields.
 */
const quote: Field<Quote | undefined> = (value) => {
  if (value === undefined) return undefined;
  if (!isRecord(value)) return REFUSED;
  const { s, x, a } = value;
  if (!isKey(s) || !text(1, 160)(x) || !integer(1, Number.MAX_SAFE_INTEGER)(a)) return REFUSED;
  return { s, x, a };
};

const readLuckyDraw = reader<RedPacketV2Envelope>({
  pid: needs(isShortId),
  n: needs(integer(2, 10)),
  ks: needs(isShareList),
  a: needs(isFilled),
  g: needs(isAnyText),
  gid: mayHave(isAnyText),
  url: mustLack,
});

const voiceFile = {
  k: needs(exactly('voice')),
  a: needs(exactly('amrwb')),
  d: needs(integer(1, 600_000)),
};
const imageFile = {
  k: needs(exactly('image')),
  a: needs(exactly('jpeg')),
  w: needs(isPixels),
  h: needs(isPixels),
};
const uploaded = { r: needs(isUploadLink), y: needs(isFileKey) };
const handedOver = { f: needs(isKey), s: needs(integer(1, 10_000_000)), y: needs(isFileKey) };
const session = { i: needs(isShortId) };
const readSdp = reader<RtcSdp>({ ...session, x: needs(text(8, 7000)) });

/** The variants of each kind of envelope. */
const FORMS: Readonly<Record<ChatEnvelope['t'], readonly Reader<ChatEnvelope>[]>> = {
  msg: [reader<ReplyEnvelope>({ q: quote, x: needs(text(1, 4000)) })],
  react: [
    reader<ReactionEnvelope>({ w: needs(isKey), e: needs(isReaction), gid: mayHave(isAnyText) }),
  ],
  grp: [
    reader<GroupMessage>({
      gid: needs(isFilled),
      n: needs(isFilled),
      ms: needs(isKeyList),
      c: needs(isFilled),
      x: needs(isFilled),
      // A malformed `id` is dropped instead of refused, so the message stays readable. The same
      // holds for the three fields below.
      id: (value) => (isKey(value) ? value : undefined),
      na: (value) => (isDate(value) ? value : undefined),
      // A single invalid date drops the whole list, since removing one entry would shift the
      // positions of the others.
      js: (value) => (Array.isArray(value) && value.every(isDate) ? value : undefined),
      ag: (value) => (value === 1 ? value : undefined),
    }),
  ],
  joined: [reader<JoinedNote>({ pk: mayHave(isKey), gid: mayHave(isAnyText) })],
  redpacket: [
    reader<RedPacketEnvelope>({
      url: needs(isTransferLink),
      c: needs(isClaimCode),
      a: needs(isFilled),
      g: needs(isAnyText),
      gid: mayHave(isAnyText),
      pid: mustLack,
    }),
    (fields) => {
      // The shape checks fields one by one, so the comparison of two fields happens here: `n` 3
      // with two shares gives null. If the reader refused, both sides are undefined and `draw` is
      // null anyway.
      const draw = readLuckyDraw(fields);
      return draw?.ks.length === draw?.n ? draw : null;
    },
  ],
  claimed: [
    reader<ClaimedNote>({
      tk: needs(text(4, undefined, /^st_[A-Za-z0-9]+$/)),
      pid: mayHave(isShortId),
      gid: mayHave(isAnyText),
    }),
  ],
  transfer: [
    reader<TransferEnvelope>({
      url: needs(isTransferLink),
      c: needs(isClaimCode),
      a: needs(isFilled),
      g: mayHave(text(0, 200)),
      gid: mayHave(isAnyText),
    }),
  ],
  voice: [
    reader<VoiceEnvelope>({
      a: needs(exactly('amrwb')),
      d: needs(integer(1, 60_000)),
      x: needs(isBase64(200_000)),
    }),
  ],
  image: [
    reader<ImageEnvelope>({
      a: needs(exactly('jpeg')),
      w: needs(isPixels),
      h: needs(isPixels),
      x: needs(isSmallPhoto),
    }),
  ],
  file: [
    reader<FileEnvelope & VoiceFile>({ ...uploaded, ...voiceFile }),
    reader<FileEnvelope & ImageFile>({ ...uploaded, ...imageFile }),
  ],
  p2pfile: [
    reader<P2pFileEnvelope & VoiceFile>({ ...handedOver, ...voiceFile }),
    reader<P2pFileEnvelope & ImageFile & SmallPhoto>({
      ...handedOver,
      ...imageFile,
      // A photo whose small version is invalid or too large is still accepted, without it.
      x: (value) => (isSmallPhoto(value) ? value : undefined),
    }),
  ],
  'rtc-hello': [reader<RtcHello>({})],
  'rtc-offer': [readSdp],
  'rtc-answer': [readSdp],
  'rtc-ice': [reader<RtcIce>({ ...session, c: needs(text(2, 600)) })],
  'rtc-bye': [reader<RtcBye>({ ...session })],
};

/** A Map, because a sender may name "constructor" as the kind. */
const READERS = new Map<unknown, readonly Reader<ChatEnvelope>[]>(Object.entries(FORMS));
