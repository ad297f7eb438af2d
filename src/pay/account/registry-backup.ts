import { isFilled, isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

/** The state of the wallet list's backup at the pay service. Each text is a whole list as JSON. */
type RegistrySync = {
  /** The newest list that should be backed up. */
  readonly pending: string | null;
  readonly backedUp: string | null;
  /** The list that was refused or lost last time. It is sent again when the network may be back. */
  readonly failed: string | null;
};

const EMPTY: RegistrySync = { pending: null, backedUp: null, failed: null };

const sync = createStore(EMPTY);

export const subscribeRegistrySync = sync.subscribe;

export const buildGetDaduRegistryBody = (): string => 'function=get-dadu-registry';
export const buildSetDaduRegistryBody = (registry: string): string =>
  `function=set-dadu-registry&registry=${encodeURIComponent(registry)}`;

/** The backed-up list; null when the service has none. */
export function parseDaduRegistry(text: string): string | null {
  const answer = parseJson(text);
  if (!isRecord(answer)) return null;
  const { registry } = isRecord(answer.response) ? answer.response : answer;
  return isFilled(registry) ? registry : null;
}

export function markRegistryDirty(registry: string): void {
  if (registry !== sync.get().pending) change({ pending: registry });
}

export function markRegistryPushed(registry: string, ok: boolean): void {
  if (ok) setLastPushedRegistry(registry);
  else change({ failed: registry });
}

export function setLastPushedRegistry(registry: string): void {
  const { pending } = sync.get();
  change({ backedUp: registry, pending: pending === registry ? null : pending });
}

/** Allows another try for a list that failed. */
export function rearmRegistryBackup(): void {
  if (sync.get().failed !== null) change({ failed: null });
}

export function registryPushPending(): string | null {
  const { pending, backedUp, failed } = sync.get();
  return pending === backedUp || pending === failed ? null : pending;
}

/** Called when the account changes, because each account has its own backup. */
export const forgetRegistrySync = (): void => sync.set(EMPTY);

const change = (next: Partial<RegistrySync>): void => sync.set({ ...sync.get(), ...next });
