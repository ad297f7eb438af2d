import { conversationKeyFromEcdh, nip44Decrypt, nip44Encrypt } from '../nip44.ts';
import { nowSec } from '../now-sec.ts';
import { fieldsOf } from '../parse.ts';
import type { ChatCrypto } from './chat-signer.ts';
import { eventId, isTagList, type NostrEvent } from './events.ts';

/** The unsigned message inside a seal. Without a signature, nobody can prove to others who wrote it. */
export type Rumor = {
  readonly pubkey: string;
  /** The real time of sending, in seconds. */
  readonly created_at: number;
  readonly kind: typeof CHAT_KIND;
  readonly tags: readonly (readonly string[])[];
  readonly content: string;
};

export type UnwrappedDm = {
  readonly rumor: Rumor;
  readonly senderPub: string;
  readonly wrapId: string;
  /** The seal's id. It stays the same if the seal is wrapped again. */
  readonly sealId: string;
  /**
   * The message's id. It stays the same if the message is sealed again. It is computed here; the id in the
   * rumor isn't trusted.
   */
  readonly rumorId: string;
  /** When the wrap was opened, in ms. */
  readonly receivedAt: number;
};

export const CHAT_KIND = 14;
export const SEAL_KIND = 13;
export const WRAP_KIND = 1059;

/** Seals and wraps are backdated by up to this much, so that relays don't learn when people write. */
const BACKDATING_SEC = 172_800;

/** How long relays keep messages between the user's own phones, in case one of them is off. */
const OWN_LIFE_SEC = 30 * 86_400;
const EXPIRY_TAG = 'expiration';

/**
 * The longest rumors, in bytes, that can still be sent by radio, by the mesh of nearby phones, and by
 * relays.
 */
const ROOMS = [384, 1536, 28_672];

/**
 * The seal inside each wrap that this phone has made. It is never sent on its own, because it names the
 * sender.
 */
const seals = new WeakMap<NostrEvent, NostrEvent>();

export const sealOf = (wrap: NostrEvent): NostrEvent | null => seals.get(wrap) ?? null;

/**
 * Builds a message for one recipient (NIP-59): the rumor, sealed by the sender, wrapped with a one-time
 * key. `lifeSec` is for messages that soon become useless; see `wrapSeal`.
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
 * Builds one wrap per recipient, in the given order. Each wrap names only its own recipient, and all
 * messages have the same date. An invalid key is skipped, so that the other recipients still get the
 * message.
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

/**
 * Checks that a public key is valid: half of all numbers are no point on the curve. It uses a one-time key,
 * so the wallet may be locked.
 */
async function isKey(crypto: ChatCrypto, key: string): Promise<boolean> {
  const { priv } = await crypto.ephemeral();
  return crypto.ecdhRaw(priv, key).then(
    () => true,
    () => false,
  );
}

/** Opens a wrap and checks that the signer of the seal also wrote the message. */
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

/** Opens a seal that the user made for somebody else. ECDH gives both sides the same key. */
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

/**
 * Adds the rumor's id, by which other programs know a message. It is left out if it would push
 * the message over one of the limits in `ROOMS`; other programs then have to compute it.
 */
function nameRumor(rumor: Rumor): object {
  const named = { id: eventId(rumor), ...rumor };
  const [length, namedLength] = [byteLength(rumor), byteLength(named)];
  return ROOMS.some((room) => length <= room && namedLength > room) ? rumor : named;
}

/**
 * Wraps a seal with a one-time key, which hides the sender. With `lifeSec`, relays may delete the wrap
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
  // The expiry is counted from the backdated time. Otherwise it would reveal the true one.
  if (lifeSec) tags.push([EXPIRY_TAG, `${created_at + BACKDATING_SEC + lifeSec}`]);
  const layer = { pubkey: pub, created_at, kind: WRAP_KIND, tags };
  const wrap = await signLayer(crypto, layer, seal, sharedX, (id) => crypto.signRaw(priv, id));
  seals.set(wrap, seal);
  return wrap;
}

/** The `lifeSec` with which a wrap was made; undefined for a message that doesn't expire. */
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

/** Decrypts a layer. It can hold any JSON, and anything but an object counts as an object without fields. */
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
