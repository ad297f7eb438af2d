import type { NostrEvent } from '../core/nostr/events.ts';
import { isRecord } from '../core/parse.ts';
import { createSavedStore, listOf } from '../core/saved-store.ts';
import {
  encodeMeshChat,
  MESH_OUTBOX_CAP,
  readLiveMeshChat,
  wrapEventForMesh,
} from './mesh-strings.ts';

/** A sent message that nearby phones may carry until a relay has it. */
export type MeshOutboxEntry = {
  readonly wrapId: string;
  readonly meshString: string;
  /** In ms. */
  readonly createdAt: number;
};

/** The messages for the mesh, oldest first. */
export const meshOutbox = createSavedStore<readonly MeshOutboxEntry[]>(
  [],
  (saved) => listOf(isEntry)(saved)?.slice(-2 * MESH_OUTBOX_CAP) ?? null,
);

/** Adds a wrap. If it is too long for the mesh, only the relays get it. */
export function meshOutboxPush(wrap: NostrEvent, createdAt: number): void {
  const body = wrapEventForMesh(wrap, createdAt);
  if (!body || meshOutbox.get().some(({ wrapId }) => wrapId === wrap.id)) return;
  const entry = { wrapId: wrap.id, meshString: encodeMeshChat(body), createdAt };
  meshOutbox.set([...meshOutbox.get(), entry].slice(-MESH_OUTBOX_CAP));
}

/** Removes wraps that a relay has accepted. */
export function meshOutboxDrop(wrapIds: readonly string[]): void {
  keep(({ wrapId }) => !wrapIds.includes(wrapId));
}

/** The messages that haven't expired. */
export function meshOutboxLive(now: number): readonly MeshOutboxEntry[] {
  keep(({ meshString }) => readLiveMeshChat(meshString, now) !== null);
  return meshOutbox.get();
}

function keep(isKept: (entry: MeshOutboxEntry) => boolean): void {
  const kept = meshOutbox.get().filter(isKept);
  if (kept.length < meshOutbox.get().length) meshOutbox.set(kept);
}

const isEntry = (saved: unknown): saved is MeshOutboxEntry =>
  isRecord(saved) &&
  typeof saved.wrapId === 'string' &&
  typeof saved.meshString === 'string' &&
  typeof saved.createdAt === 'number';
