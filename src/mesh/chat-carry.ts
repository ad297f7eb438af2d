import { meshOutboxLive } from '../chat/mesh-outbox.ts';
import {
  encodeMeshChat,
  encodeMeshPing,
  fitsLora,
  forwardMeshChat,
  MESH_CHAT_CARRY_MS,
  MESH_CHAT_PING_MS,
  MESH_CHAT_WIRE_MAX,
  MESH_OUTBOX_CAP,
  readLiveMeshChat,
} from '../chat/mesh-strings.ts';
import { isRecord } from '../core/parse.ts';
import { createSavedStore, listOf } from '../core/saved-store.ts';
import { pickNext } from './pick-next.ts';

/** A message between other users that this phone passes on. */
export type ChatCarryEntry = {
  readonly wrapId: string;
  /** The text as it arrived. */
  readonly meshString: string;
  /** When it arrived, in ms. */
  readonly carriedAt: number;
};

const MESH_CHAT_CARRY_CAP = 8;
/** How many messages one exchange offers at most. */
export const MESH_CHAT_EXCHANGE_CAP = 3;
const LORA_MAX_CHAT_PER_WINDOW = 1;

/** Sorted by arrival, the oldest message first. */
export const chatCarry = createSavedStore<readonly ChatCarryEntry[]>(
  [],
  (saved) => listOf(isEntry)(saved)?.slice(-2 * MESH_CHAT_CARRY_CAP) ?? null,
);

/** Does nothing if this phone already carries the message. */
export function rememberChatCarry(entry: ChatCarryEntry): void {
  if (chatCarry.get().some(({ wrapId }) => wrapId === entry.wrapId)) return;
  const live = chatCarry.get().filter((other) => readLive(other, entry.carriedAt));
  chatCarry.set([...live, entry].slice(-MESH_CHAT_CARRY_CAP));
}

/** The messages to offer to a phone nearby. `turn` rotates through them from exchange to exchange. */
export const planChatForMesh = (now: number, turn = 0): readonly string[] =>
  pickNext(listChat(now), MESH_CHAT_EXCHANGE_CAP, turn);

/** The messages to send by LoRa radio. `turn` rotates through them from one sending to the next. */
export const planChatForLora = (now: number, turn = 0): readonly string[] =>
  pickNext(listChat(now).filter(fitsLora), LORA_MAX_CHAT_PER_WINDOW, turn);

/** A ping that tells phones in radio range that messages are waiting here; null if there are none. */
export function chatBeaconString(now: number): string | null {
  const n = Math.min(meshOutboxLive(now).length, MESH_OUTBOX_CAP);
  return n > 0 ? encodeMeshPing({ v: 2, k: 'ping', n, exp: now + MESH_CHAT_PING_MS }) : null;
}

/** The user's own messages first, then those of other users with one hop less than on arrival. */
function listChat(now: number): readonly string[] {
  const own = meshOutboxLive(now).map(({ meshString }) => meshString);
  const carried = chatCarry.get().flatMap((entry) => {
    const body = readLive(entry, now);
    const next = body && forwardMeshChat(body);
    return next ? [encodeMeshChat(next)] : [];
  });
  return [...own, ...carried].filter(({ length }) => length <= MESH_CHAT_WIRE_MAX);
}

/** The time of arrival limits the message too, because the expiry in its text may be forged. */
const readLive = ({ meshString, carriedAt }: ChatCarryEntry, now: number) =>
  now - carriedAt <= MESH_CHAT_CARRY_MS ? readLiveMeshChat(meshString, now) : null;

const isEntry = (saved: unknown): saved is ChatCarryEntry =>
  isRecord(saved) &&
  typeof saved.wrapId === 'string' &&
  typeof saved.meshString === 'string' &&
  typeof saved.carriedAt === 'number';
