import { conversationKeyFromEcdh, nip44Decrypt, nip44Encrypt } from '../nip44.ts';
import { nowSec } from '../now-sec.ts';
import { fieldsOf } from '../parse.ts';
import type { ChatCrypto } from './chat-signer.ts';
import { eventId, isTagList, type NostrEvent } from './events.ts';

/** The unsigned message inside a seal. Without a signature nobody can prove to others who wrote it. */
export type Rumor = {
  readonly pubkey: string;
  /** The real send time, in seconds. */
  readonly created_at: number;
  readonly kind: typeof CHAT_KIND;
  readonly tags: readonly (readonly string[])[];
  readonly content: string;
};

export type UnwrappedDm = {
  readonly rumor: Rumor;
  readonly senderPub: string;
  readonly wrapId: string;
  /** The same in every wrap that is put around the message. */
  readonly sealId: string;
  /** The same however often the message is sealed; worked out here, whatever the rumor says. */
  readonly rumorId: string;
  /** When it was opened, in ms. */
  readonly receivedAt: number;
};

export const CHAT_KIND = 14;
export const SEAL_KIND = 13;
export const WRAP_KIND = 1059;

/** Seals and wraps are dated back by up to this much, so that relays don't learn when people write. */
const BACKDATING_SEC = 172_800;

/** So long a relay keeps what the user's phones tell each other, in case one of them is off. */
const OWN_LIFE_SEC = 30 * 86_400;
const EXPIRY_TAG = 'expiration';

/** The longest rumors, in bytes, that still go out by radio, from phone to phone nearby, and through relays. */
const ROOMS = [384, 1536, 28_672];

/** What each wrap made here holds. It never travels: the seal tells who wrote. */
const seals = new WeakMap<NostrEvent, NostrEvent>();

export const sealOf = (wrap: NostrEvent): NostrEvent | null => seals.get(wrap) ?? null;

/**
 * One message for one recipient (NIP-59): the rumor, sealed by the sender, wrapped by a one-time key. `lifeSec` is for
 * a message that is worth nothing later; see `wrapSeal`.
 */
export async function buildGiftWrappedDm(
  crypto: ChatCrypto,
  recipient: string,
  content: string,
  sentAt = nowSec(),
  lifeSec?: number,
): Promise<NostrEvent> {
  const ownKey = await crypto.myPubkey();
  const seal = await sealRumor(crypto, buildRumor(ownKey, recipient, content, sentAt), recipient);
  return wrapSeal(crypto, seal, recipient, recipient === ownKey ? OWN_LIFE_SEC : lifeSec);
}

/**
 * One wrap per recipient, in their order; each names only its own recipient. All tell the same date. A key that
 * nobody can have keeps the message from none of the others.
 */
export async function buildGiftWrappedFanout(
  crypto: ChatCrypto,
  recipients: readonly string[],
  content: string,
  sentAt = nowSec(),
): Promise<NostrEvent[]> {
  const wraps: NostrEvent[] = [];
  for (const recipient of recipients) {
    try {
      wraps.push(await buildGiftWrappedDm(crypto, recipient, content, sentAt));
    } catch (error) {
      if (await isKey(crypto, recipient)) throw error;
    }
  }
  return wraps;
}

/** Half of all numbers are no point of the curve. One-time keys tell this whether or not the wallet is open. */
async function isKey(crypto: ChatCrypto, key: string): Promise<boolean> {
  const { priv } = await crypto.ephemeral();
  return crypto.ecdhRaw(priv, key).then(
    () => true,
    () => false,
  );
}

/** Opens a wrap and makes sure that the sealed sender wrote the message. */
export async function unwrapGiftWrap(
  crypto: Pick<ChatCrypto, 'myPubkey' | 'ecdh' | 'verify'>,
  wrap: NostrEvent,
): Promise<UnwrappedDm> {
  if (!wrapAddressedTo(wrap, await crypto.myPubkey())) fail('wrap not addressed to us');
  const seal = await openLayer(crypto, wrap.pubkey, wrap.content);
  const { id, pubkey, created_at, kind, tags, content, sig } = seal;
  if (kind !== SEAL_KIND || !Array.isArray(tags) || tags.length > 0) fail('malformed seal');
  if (
    typeof pubkey !== 'string' ||
    typeof created_at !== 'number' ||
    typeof content !== 'string' ||
    typeof id !== 'string' ||
    eventId({ pubkey, created_at, kind: SEAL_KIND, tags: [], content }) !== id
  ) {
    fail('seal id mismatch');
  }
  if (typeof sig !== 'string' || !(await crypto.verify(pubkey, id, sig))) {
    fail('seal signature invalid');
  }
  const rumor = readRumor(await openLayer(crypto, pubkey, content), pubkey);
  return {
    rumor,
    senderPub: pubkey,
    wrapId: wrap.id,
    sealId: id,
    rumorId: eventId(rumor),
    receivedAt: Date.now(),
  };
}

/** What the user himself sealed for somebody: both share one key. */
export async function openOwnSeal(
  crypto: Pick<ChatCrypto, 'ecdh'>,
  { pubkey, content }: NostrEvent,
  recipient: string,
): Promise<Rumor> {
  return readRumor(await openLayer(crypto, recipient, content), pubkey);
}

export function wrapAddressedTo(event: NostrEvent, key: string): boolean {
  return (
    event.kind === WRAP_KIND && event.tags.some(([name, value]) => name === 'p' && value === key)
  );
}

export function buildRumor(
  ownKey: string,
  recipient: string,
  content: string,
  created_at: number,
): Rumor {
  return { pubkey: ownKey, created_at, kind: CHAT_KIND, tags: [['p', recipient]], content };
}

/** Encrypts a rumor to the recipient and signs it with the sender's own key. */
export async function sealRumor(
  crypto: ChatCrypto,
  rumor: Rumor,
  recipient: string,
): Promise<NostrEvent> {
  const sharedX = await crypto.ecdh(recipient);
  const created_at = await drawBackdatedSec(crypto);
  const seal = { pubkey: rumor.pubkey, created_at, kind: SEAL_KIND, tags: [] };
  return signLayer(crypto, seal, nameRumor(rumor), sharedX, crypto.sign);
}

/** Other programs know a message by its id. Where that would keep it from travelling, they have to work it out. */
function nameRumor(rumor: Rumor): object {
  const named = { id: eventId(rumor), ...rumor };
  const [length, namedLength] = [byteLength(rumor), byteLength(named)];
  return ROOMS.some((room) => length <= room && namedLength > room) ? rumor : named;
}

/**
 * Hides the sender: the seal travels under a key that is used this once. With `lifeSec` relays may delete the wrap
 * after that time (NIP-40), and the recipient's phone doesn't ring for it.
 */
export async function wrapSeal(
  crypto: ChatCrypto,
  seal: NostrEvent,
  recipient: string,
  lifeSec?: number,
): Promise<NostrEvent> {
  const { priv, pub } = await crypto.ephemeral();
  const sharedX = await crypto.ecdhRaw(priv, recipient);
  const created_at = await drawBackdatedSec(crypto);
  const tags = [['p', recipient]];
  // Counted from the false date, or the expiry would tell the true one.
  if (lifeSec) tags.push([EXPIRY_TAG, `${created_at + BACKDATING_SEC + lifeSec}`]);
  const layer = { pubkey: pub, created_at, kind: WRAP_KIND, tags };
  const wrap = await signLayer(crypto, layer, seal, sharedX, (id) => crypto.signRaw(priv, id));
  seals.set(wrap, seal);
  return wrap;
}

/** The `lifeSec` with which a wrap was made; undefined for a message that stays. */
export function lifeSecOf({ created_at, tags }: NostrEvent): number | undefined {
  const expiry = tags.find(([name]) => name === EXPIRY_TAG)?.[1];
  return expiry === undefined ? undefined : Number(expiry) - created_at - BACKDATING_SEC;
}

async function signLayer(
  crypto: ChatCrypto,
  layer: Omit<NostrEvent, 'id' | 'content' | 'sig'>,
  inner: object,
  sharedX: Uint8Array,
  sign: (id: string) => Promise<string>,
): Promise<NostrEvent> {
  const conversationKey = conversationKeyFromEcdh(sharedX);
  const content = nip44Encrypt(JSON.stringify(inner), conversationKey, await crypto.random32());
  const event = { ...layer, content };
  const id = eventId(event);
  return { id, ...event, sig: await sign(id) };
}

async function drawBackdatedSec(crypto: ChatCrypto): Promise<number> {
  const bytes = await crypto.random32();
  const random = new DataView(bytes.buffer, bytes.byteOffset).getUint32(0);
  return Math.max(0, nowSec() - (random % BACKDATING_SEC));
}

/** What was encrypted can be any JSON: anything but an object counts as one without fields. */
async function openLayer(
  crypto: Pick<ChatCrypto, 'ecdh'>,
  author: string,
  payload: string,
): Promise<Record<string, unknown>> {
  const conversationKey = conversationKeyFromEcdh(await crypto.ecdh(author));
  const layer: unknown = JSON.parse(nip44Decrypt(payload, conversationKey));
  return fieldsOf(layer);
}

function readRumor(input: Record<string, unknown>, sealedBy: string): Rumor {
  const { pubkey, created_at, kind, tags, content } = input;
  if (pubkey !== sealedBy) fail('seal/rumor pubkey mismatch (impersonation)');
  if (kind !== CHAT_KIND) fail('unknown rumor kind');
  if (typeof content !== 'string' || typeof created_at !== 'number' || !isTagList(tags)) {
    fail('malformed rumor');
  }
  return { pubkey: sealedBy, created_at, kind: CHAT_KIND, tags, content };
}

function fail(reason: string): never {
  throw new Error(`nip59: ${reason}`);
}

const byteLength = (layer: object): number =>
  new TextEncoder().encode(JSON.stringify(layer)).length;
