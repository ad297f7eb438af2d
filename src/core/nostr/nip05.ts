import { settings } from '../../settings.ts';
import { fetchJson } from '../http.ts';
import { msSince } from '../ms-since.ts';
import { isRecord } from '../parse.ts';
import { createStore } from '../store.ts';

/** A name in the chat service's directory, and the public key of its owner. */
export type Nip05Entry = { readonly handle: string; readonly pubkey: string };

type Directory = {
  readonly entries: readonly Nip05Entry[];
  readonly keys: ReadonlyMap<string, string>;
  readonly names: ReadonlyMap<string, string>;
};

/** The domain of every handle. Empty if there is no chat service, and so no handles. */
export const NIP05_DOMAIN = settings.chatHost;
const REFRESH_PAUSE_MS = 300_000;
const NO_ENTRIES: readonly Nip05Entry[] = [];

const directory = createStore<Directory | null>(null);
let loading: Promise<void> | null = null;
let askedAt = 0;

export const isNip05Loaded = (): boolean => directory.get() !== null;
export const nip05Directory = (): readonly Nip05Entry[] => directory.get()?.entries ?? NO_ENTRIES;
export const subscribeNip05 = directory.subscribe;

/** Loads the directory once. A failure is silent, and the next call tries again. */
export const ensureNip05 = (): Promise<void> =>
  isNip05Loaded() ? Promise.resolve() : reloadNip05();

/** Reloads the directory, but at most every few minutes. Somebody may have chosen a handle since. */
export function refreshNip05(): void {
  if (msSince(askedAt) >= REFRESH_PAUSE_MS) void reloadNip05();
}

/** Reloads the directory. If that fails, the known names stay. */
export function reloadNip05(): Promise<void> {
  if (NIP05_DOMAIN === '') return Promise.resolve();
  askedAt = Date.now();
  loading ??= load()
    .catch(() => {})
    .finally(() => {
      loading = null;
    });
  return loading;
}

/** The handle for a public key, or null. */
export function nip05For(pubkey: string): string | null {
  const name = directory.get()?.names.get(pubkey.toLowerCase());
  return name === undefined ? null : `${name}@${NIP05_DOMAIN}`;
}

/** The public key for a handle, with or without the domain. */
export function pubkeyForHandle(text: string): string | null {
  const handle = text.trim().toLowerCase();
  const end = `@${NIP05_DOMAIN}`;
  const name = handle.endsWith(end) ? handle.slice(0, -end.length) : handle;
  return name.includes('@') ? null : (directory.get()?.keys.get(name) ?? null);
}

async function load(): Promise<void> {
  const answer = await fetchJson({
    hosts: [`https://${NIP05_DOMAIN}`],
    path: '/.well-known/nostr.json',
    timeoutMs: 8000,
  });
  const listed = isRecord(answer) && isRecord(answer.names) ? Object.entries(answer.names) : [];
  const entries = listed.flatMap(([handle, pubkey]) =>
    typeof pubkey === 'string' && /^[0-9a-f]{64}$/.test(pubkey) ? [{ handle, pubkey }] : [],
  );
  directory.set({
    entries,
    keys: new Map(entries.map(({ handle, pubkey }) => [handle, pubkey])),
    names: new Map(entries.map(({ handle, pubkey }) => [pubkey, handle])),
  });
}
