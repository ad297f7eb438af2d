import type { NostrEvent } from '../core/nostr/events.ts';
import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';
import {
  encodeMeshChat,
  MESH_OUTBOX_CAP,
  readLiveMeshChat,
  wrapEventForMesh,
} from './mesh-strings.ts';

/** A sent message that phones nearby may take along until a relay has it. */
export type MeshOutboxEntry = {
  readonly wrapId: string;
  readonly meshString: string;
  /** In ms. */
  readonly createdAt: number;
};

const outbox = createStore<readonly MeshOutboxEntry[]>([]);

/** The oldest first. */
export const getMeshOutbox = outbox.get;
export const subscribeMeshOutbox = outbox.subscribe;
export const meshOutboxToJson = (): string => JSON.stringify(getMeshOutbox());
export const clearMeshOutbox = (): void => outbox.set([]);

export function hydrateMeshOutbox(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) outbox.set(saved.filter(isEntry).slice(-2 * MESH_OUTBOX_CAP));
}

/** A wrap that is too long for the mesh is left to the relays. */
export function meshOutboxPush(wrap: NostrEvent, createdAt: number): void {
  const body = wrapEventForMesh(wrap, createdAt);
  if (!body || getMeshOutbox().some(({ wrapId }) => wrapId === wrap.id)) return;
  const entry = { wrapId: wrap.id, meshString: encodeMeshChat(body), createdAt };
  outbox.set([...getMeshOutbox(), entry].slice(-MESH_OUTBOX_CAP));
}

/** A relay has these wraps. */
export function meshOutboxDrop(wrapIds: readonly string[]): void {
  keep(({ wrapId }) => !wrapIds.includes(wrapId));
}

/** What may still be handed over. */
export function meshOutboxLive(now: number): readonly MeshOutboxEntry[] {
  keep(({ meshString }) => readLiveMeshChat(meshString, now) !== null);
  return getMeshOutbox();
}

function keep(isKept: (entry: MeshOutboxEntry) => boolean): void {
  const kept = getMeshOutbox().filter(isKept);
  if (kept.length < getMeshOutbox().length) outbox.set(kept);
}

const isEntry = (saved: unknown): saved is MeshOutboxEntry =>
  isRecord(saved) &&
  typeof saved.wrapId === 'string' &&
  typeof saved.meshString === 'string' &&
  typeof saved.createdAt === 'number';
