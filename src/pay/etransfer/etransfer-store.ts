import { useSyncExternalStore } from 'react';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { setEtrHolds } from '../../wallet/holds.ts';

/** The sender's record of a transfer that is claimed with a code. Nobody else knows the code. */
export type EtransferIntent = {
  readonly token: string;
  /** Without its dash. */
  readonly code: string;
  /** What the pay service calls the transfer; the token until it has said so. */
  readonly ref: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  /** In whole units, as text. */
  readonly amount: string;
  /** An e-mail address; empty for transfers in a chat. */
  readonly recipient: string;
  /** In ms. */
  readonly createdAt: number;
};

export type EtransferStore = {
  /** The newest last; no two have a token or a reference in common. */
  readonly intents: readonly EtransferIntent[];
  /** By reference: the hash of its payment. */
  readonly sent: Readonly<Record<string, string>>;
};

const DAY_MS = 24 * 60 * 60_000;
const KEEP_MS = 30 * DAY_MS;
/** A transfer can be claimed for 30 days, and then waits for its sender. */
const WAIT_MS = 30 * DAY_MS;
const STORE_LIMIT_MS = 10_000;

export const emptyStore: EtransferStore = { intents: [], sent: {} };

export const findIntent = (
  { intents }: EtransferStore,
  { ref }: { readonly ref: string },
): EtransferIntent | undefined => intents.find((intent) => intent.ref === ref);

/** The hash of its payment. References come from outside. */
export const findRelease = ({ sent }: EtransferStore, ref: string): string | undefined =>
  Object.hasOwn(sent, ref) ? sent[ref] : undefined;

/** The new record takes the place of every other one for the same transfer. */
export const upsertIntent = (store: EtransferStore, intent: EtransferIntent): EtransferStore => ({
  ...store,
  intents: [
    ...store.intents.filter(({ ref, token }) => ref !== intent.ref && token !== intent.token),
    intent,
  ],
});

export const recordSent = (store: EtransferStore, ref: string, hash: string): EtransferStore => ({
  ...store,
  sent: { ...store.sent, [ref]: hash },
});

/** Lets go of everything that is more than 30 days old. */
export function pruneStore({ intents, sent }: EtransferStore, now: number): EtransferStore {
  const kept = intents.filter(({ createdAt }) => createdAt >= now - KEEP_MS);
  const refs = new Set(kept.map(({ ref }) => ref));
  return {
    intents: kept,
    sent: Object.fromEntries(Object.entries(sent).filter(([ref]) => refs.has(ref))),
  };
}

const store = createStore(emptyStore);

export const getEtransferStore = store.get;
export const subscribeEtransferStore = store.subscribe;
export const useEtransferStore = () => useSyncExternalStore(store.subscribe, store.get);

export const saveIntent = (intent: EtransferIntent): void =>
  store.set(upsertIntent(store.get(), intent));

let writeStore = async (): Promise<boolean> => false;

/** `write` is true once the phone has stored all records. */
export function writeIntentsWith(write: () => Promise<boolean>): void {
  writeStore = write;
}

/** For a code that somebody will soon rely on. Rejects with a text for the user when it can't be stored. */
export async function storeIntent(intent: EtransferIntent): Promise<void> {
  saveIntent(intent);
  if (await withLimit(writeStore(), STORE_LIMIT_MS, 'not in time').catch(() => false)) return;
  forgetIntent(intent.ref);
  throw new Error(en('The claim code could not be stored on this phone, so nothing was sent.'));
}

/** Nobody can claim the transfer any more: whatever the pay service says, it isn't paid. */
export function forgetIntent(ref: string): void {
  const { intents } = store.get();
  store.set({ ...store.get(), intents: intents.filter((intent) => intent.ref !== ref) });
}

export function saveRelease(ref: string, hash: string): void {
  if (findRelease(store.get(), ref) !== hash) store.set(recordSent(store.get(), ref, hash));
}

/** Its payment can't land any more. */
export function forgetRelease(ref: string): void {
  const { [ref]: hash, ...sent } = store.get().sent;
  if (hash !== undefined) store.set({ ...store.get(), sent });
}

/** Damaged records go, the others stay. */
export function hydrateEtransferStore(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved) || !Array.isArray(saved.intents) || !isRecord(saved.sent)) return;
  const sent = Object.entries(saved.sent).filter(
    (entry): entry is [string, string] => typeof entry[1] === 'string',
  );
  const read = { intents: saved.intents.filter(isIntent), sent: Object.fromEntries(sent) };
  store.set(pruneStore(read, Date.now() - WAIT_MS));
}

export const etransferStoreToJson = (): string => JSON.stringify(store.get());

/** The wallet was erased. */
export function clearEtransferStore(): void {
  store.set(emptyStore);
  setEtrHolds([]);
}

const TEXTS = ['token', 'code', 'ref', 'asset', 'amount', 'recipient'] as const;

const isIntent = (value: unknown): value is EtransferIntent =>
  isRecord(value) &&
  typeof value.createdAt === 'number' &&
  TEXTS.every((name) => typeof value[name] === 'string');
