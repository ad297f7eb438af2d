/*
 * Holds the connected wallet's state in one module-wide store that React components and plain code
 * both read. The setters replace the state object rather than change it, and saved text goes
 * through checks before it becomes state.
 */
import { useSyncExternalStore } from 'react';
import { isHexId } from '../../core/nostr/events.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { isRelayUrl, type NwcConnection } from './nwc-uri.ts';

/** The wallet that the user connected with its code, and its last known name and balance. */
export type NwcState = {
  readonly conn: NwcConnection | null;
  readonly alias: string | null;
  readonly balanceMsat: number | null;
};

const EMPTY: NwcState = { conn: null, alias: null, balanceMsat: null };

const store = createStore(EMPTY);

export const getNwcState = store.get;
export const subscribeNwc = store.subscribe;
export const useNwc = (): NwcState => useSyncExternalStore(store.subscribe, store.get);

/** Sets the wallet. The name and balance of the former one are dropped. */
export const setNwcConnection = (conn: NwcConnection): void => store.set({ ...EMPTY, conn });
export const clearNwcConnection = (): void => store.set({ ...EMPTY });

export function setNwcAlias(alias: string | null): void {
  // The spread keeps the same `conn` object. `nwcClientFor` compares it by identity, so a copy
  // would close the running client.
  if (alias !== store.get().alias) store.set({ ...store.get(), alias });
}

export function setNwcBalance(balanceMsat: number | null): void {
  if (balanceMsat !== store.get().balanceMsat) store.set({ ...store.get(), balanceMsat });
}

/**
 * The text includes the connection's secret key.
 */
export const nwcToJson = (): string => JSON.stringify(store.get());

export function hydrateNwc(text: string | null): void {
  // Without saved text the current state stays as it is.
  if (!text) return;
  const saved = parseJson(text);
  const { conn, alias, balanceMsat } = fieldsOf(saved);
  store.set({
    conn: readConnection(conn),
    alias: typeof alias === 'string' ? alias : null,
    balanceMsat: Number.isFinite(balanceMsat) ? (balanceMsat as number) : null,
  });
}

function readConnection(saved: unknown): NwcConnection | null {
  if (!isRecord(saved)) return null;
  const { walletPub, relay, secret, lud16 } = saved;
  // A bad key or relay voids the whole connection, but a bad `lud16` only becomes null.
  if (!isHexId(walletPub) || !isHexId(secret)) return null;
  if (typeof relay !== 'string' || !isRelayUrl(relay)) return null;
  return { walletPub, relay, secret, lud16: typeof lud16 === 'string' ? lud16 : null };
}
