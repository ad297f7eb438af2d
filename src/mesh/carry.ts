import { isRecord } from '../core/parse.ts';
import { createSavedStore } from '../core/saved-store.ts';
import { isHops, MESH_TTL_MAX } from './payment-strings.ts';

/** How a payment came over the mesh. */
export type Hops = {
  /** How many phones may still pass it on, this one included. */
  readonly ttl: number;
  readonly exp: number;
};

/** By `meshRawKey`. */
type MeshCarry = Readonly<Record<string, Hops>>;

const NOTHING: MeshCarry = {};
/** What this phone remembers of the payments that came to it over the mesh. */
export const meshCarry = createSavedStore(NOTHING, readCarry);

/** How far a payment may go from here; null when it has come far enough. */
export function outgoingTtl(envelope: string): number | null {
  const arrived = meshCarry.get()[meshRawKey(envelope)];
  if (!arrived) return MESH_TTL_MAX;
  return arrived.ttl > 1 ? arrived.ttl - 1 : null;
}

/**
 * Of several ways on which a payment came, the shortest counts: phones that stay together hand it back to each
 * other, each time with fewer hops. One that is here without a note was handed over in person.
 */
export function rememberCarry(envelope: string, { ttl, exp }: Hops, isNew: boolean): void {
  const key = meshRawKey(envelope);
  const known = meshCarry.get()[key];
  if (isNew || (known && ttl > known.ttl)) {
    meshCarry.set({ ...meshCarry.get(), [key]: { ttl, exp } });
  }
}

/** Forgets all payments but these. */
export function pruneCarry(envelopes: readonly string[]): void {
  const keys = new Set(envelopes.map(meshRawKey));
  const entries = Object.entries(meshCarry.get());
  const kept = entries.filter(([key]) => keys.has(key));
  if (kept.length < entries.length) meshCarry.set(Object.fromEntries(kept));
}

/**
 * Tells payments apart by the whole packet: a forged copy may differ from the true payment in a single digit. The string in
 * which a packet travels has the same key each time, although it begins with another random id.
 */
export const meshRawKey = (text: string): string => text.replace(/^.*?"pkt":/, '');

/** Damaged entries go, the others stay. */
function readCarry(saved: unknown): MeshCarry | null {
  if (!isRecord(saved)) return null;
  const entries = Object.entries(saved).flatMap(([key, hops]) =>
    isRecord(hops) && isHops(hops.ttl) && typeof hops.exp === 'number'
      ? [[key, { ttl: hops.ttl, exp: hops.exp }] as const]
      : [],
  );
  return Object.fromEntries(entries);
}
