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

/** A message between others that this phone passes on. */
export type ChatCarryEntry = {
  readonly wrapId: string;
  /** As it arrived. */
  readonly meshString: string;
  /** In ms. */
  readonly carriedAt: number;
};

const MESH_CHAT_CARRY_CAP = 8;
/** Messages that one exchange offers. */
export const MESH_CHAT_EXCHANGE_CAP = 3;
const LORA_MAX_CHAT_PER_WINDOW = 1;

/** The oldest first. */
export const chatCarry = createSavedStore<readonly ChatCarryEntry[]>(
  [],
  (saved) => listOf(isEntry)(saved)?.slice(-2 * MESH_CHAT_CARRY_CAP) ?? null,
);

/** Nothing when this phone carries the message already. */
export function rememberChatCarry(entry: ChatCarryEntry): void {
  if (chatCarry.get().some(({ wrapId }) => wrapId === entry.wrapId)) return;
  const live = chatCarry.get().filter((other) => readLive(other, entry.carriedAt));
  chatCarry.set([...live, entry].slice(-MESH_CHAT_CARRY_CAP));
}

/** What a phone nearby is offered; each exchange has its turn. */
export const planChatForMesh = (now: number, turn = 0): readonly string[] =>
  pickNext(listChat(now), MESH_CHAT_EXCHANGE_CAP, turn);

/** What goes out by radio; each time that the phone sends is a turn. */
export const planChatForLora = (now: number, turn = 0): readonly string[] =>
  pickNext(listChat(now).filter(fitsLora), LORA_MAX_CHAT_PER_WINDOW, turn);

/** Tells phones in reach of the radio that messages wait here; null when none do. */
export function chatBeaconString(now: number): string | null {
  const n = Math.min(meshOutboxLive(now).length, MESH_OUTBOX_CAP);
  return n > 0 ? encodeMeshPing({ v: 2, k: 'ping', n, exp: now + MESH_CHAT_PING_MS }) : null;
}

/** Own messages first, then those of others with one hop less than they came with. */
function listChat(now: number): readonly string[] {
  const own = meshOutboxLive(now).map(({ meshString }) => meshString);
  const carried = chatCarry.get().flatMap((entry) => {
    const body = readLive(entry, now);
    const next = body && forwardMeshChat(body);
    return next ? [encodeMeshChat(next)] : [];
  });
  return [...own, ...carried].filter(({ length }) => length <= MESH_CHAT_WIRE_MAX);
}

/** Its text may lie about its end. */
const readLive = ({ meshString, carriedAt }: ChatCarryEntry, now: number) =>
  now - carriedAt <= MESH_CHAT_CARRY_MS ? readLiveMeshChat(meshString, now) : null;

const isEntry = (saved: unknown): saved is ChatCarryEntry =>
  isRecord(saved) &&
  typeof saved.wrapId === 'string' &&
  typeof saved.meshString === 'string' &&
  typeof saved.carriedAt === 'number';
