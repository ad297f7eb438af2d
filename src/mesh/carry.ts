import { isRecord } from '../core/parse.ts';
import { createSavedStore } from '../core/saved-store.ts';
import { isHops, MESH_TTL_MAX } from './payment-strings.ts';

/** How far and how long a payment from the mesh may still travel. */
type Hops = {
  /** Hop limit on arrival. If it is 1, this phone doesn't pass the payment on. */
  readonly ttl: number;
  readonly exp: number;
};

/** The keys come from `meshRawKey`. */
type MeshCarry = Readonly<Record<string, Hops>>;

const NOTHING: MeshCarry = {};
/** The remaining hops of the payments that this phone received over the mesh. */
export const meshCarry = createSavedStore(NOTHING, readCarry);

/** The hop limit with which this phone passes a payment on; null if the limit is used up. */
export function outgoingTtl(envelope: string): number | null {
  const arrived = meshCarry.get()[meshRawKey(envelope)];
  if (!arrived) return MESH_TTL_MAX;
  return arrived.ttl > 1 ? arrived.ttl - 1 : null;
}

/**
 * Remembers the remaining hops. If a payment arrives several times, the largest hop limit counts, because
 * phones that stay together return it to each other with ever fewer hops. A known payment without an entry
 * was handed over in person, and keeps its full hop limit.
 */
export function rememberCarry(envelope: string, { ttl, exp }: Hops, isNew: boolean): void {
  const key = meshRawKey(envelope);
  const known = meshCarry.get()[key];
  if (isNew || (known && ttl > known.ttl)) {
    meshCarry.set({ ...meshCarry.get(), [key]: { ttl, exp } });
  }
}

/** Forgets all payments except these. */
export function pruneCarry(envelopes: readonly string[]): void {
  const keys = new Set(envelopes.map(meshRawKey));
  const entries = Object.entries(meshCarry.get());
  const kept = entries.filter(([key]) => keys.has(key));
  if (kept.length < entries.length) meshCarry.set(Object.fromEntries(kept));
}

/**
 * The key of a payment: the whole packet, because a forged copy may differ from the true payment in a
 * single digit. The random id in front of the packet is left out, as it changes each time.
 */
export const meshRawKey = (text: string): string => text.replace(/^.*?"pkt":/, '');

/** Damaged entries are dropped, the others stay. */
function readCarry(saved: unknown): MeshCarry | null {
  if (!isRecord(saved)) return null;
  const entries = Object.entries(saved).flatMap(([key, hops]) =>
    isRecord(hops) && isHops(hops.ttl) && typeof hops.exp === 'number'
      ? [[key, { ttl: hops.ttl, exp: hops.exp }] as const]
      : [],
  );
  return Object.fromEntries(entries);
}
