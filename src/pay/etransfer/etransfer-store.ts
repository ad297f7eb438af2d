import { useSyncExternalStore } from 'react';
import type { PacketOrigin } from '../../chat/gifts/gifts.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { setEtrHolds } from '../../wallet/holds.ts';
import { accountOfUser } from '../account/pay-user.ts';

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
  /** In ms: until then it can be claimed. Older records don't say. */
  readonly expiresAt?: number;
};

/** A transfer that is paid at once, to a wallet of the recipient, until the pay service knows what came of it. */
export type DirectTransfer = {
  readonly token: string;
  readonly ref: string;
  readonly createdAt: number;
  /**
   * "asked": the user is to decide, or his payment hasn't landed yet. "paid": it has. "declined": nobody will pay it.
   * "heard": the pay service knows that, too.
   */
  readonly stage: 'asked' | 'paid' | 'declined' | 'heard';
  /** The e-mail address of the account that made it: only in its name the pay service can be told. */
  readonly account?: string;
};

/** A direct transfer that the pay service was asked for, until its answer has come: the app may end before. */
export type DirectNote = {
  readonly email: string;
  readonly destination: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  /** In whole units, as text. */
  readonly amount: string;
  readonly orderedAt: number;
  /** The e-mail address of the account that ordered it. */
  readonly account?: string;
};

/** A claim of the user's own: noted before it is made, as its answer may be lost. */
export type ClaimNote = {
  readonly token: string;
  /** In lower case. */
  readonly destination: string;
  readonly claimedAt: number;
  /** The conversation that the gift came from, until it has heard of the claim. */
  readonly untold?: GiftOrigin;
};

export type GiftOrigin = {
  readonly via: PacketOrigin;
  /** Names the lucky draw that it is a share of. */
  readonly pid?: string | undefined;
};

/** What this phone knows of transfers and the pay service doesn't, or may not. */
export type EtransferStore = {
  /** The newest last; no two have a token or a reference in common. */
  readonly intents: readonly EtransferIntent[];
  /** By reference: the hash of its payment. */
  readonly sent: Readonly<Record<string, string>>;
  /** Saved under this name, those included that were paid by now. */
  readonly unpaid: readonly DirectTransfer[];
  readonly claims: readonly ClaimNote[];
  readonly orders: readonly DirectNote[];
};

const DAY_MS = 24 * 60 * 60_000;
const KEEP_MS = 30 * DAY_MS;
/** A transfer can be claimed for 30 days, and then waits for its sender. */
const WAIT_MS = 30 * DAY_MS;
const STORE_LIMIT_MS = 10_000;

export const emptyStore: EtransferStore = {
  intents: [],
  sent: {},
  unpaid: [],
  claims: [],
  orders: [],
};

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
export function pruneStore(
  { intents, sent, unpaid, claims, orders }: EtransferStore,
  now: number,
): EtransferStore {
  const since = now - KEEP_MS;
  const kept = intents.filter(({ createdAt }) => createdAt >= since);
  const refs = new Set(kept.map(({ ref }) => ref));
  return {
    intents: kept,
    sent: Object.fromEntries(Object.entries(sent).filter(([ref]) => refs.has(ref))),
    unpaid: unpaid.filter(({ createdAt }) => createdAt >= since),
    claims: claims.filter(({ claimedAt }) => claimedAt >= since),
    orders: orders.filter(({ orderedAt }) => orderedAt >= since),
  };
}

const store = createStore(emptyStore);

export const getEtransferStore = store.get;
export const subscribeEtransferStore = store.subscribe;
export const useEtransferStore = () => useSyncExternalStore(store.subscribe, store.get);

const change = (next: Partial<EtransferStore>): void => store.set({ ...store.get(), ...next });

export const saveIntent = (intent: EtransferIntent): void =>
  store.set(upsertIntent(store.get(), intent));

let writeStore = async (): Promise<boolean> => false;

/** `write` is true once the phone has stored all records. */
export function writeIntentsWith(write: () => Promise<boolean>): void {
  writeStore = write;
}

/** Whether the phone has stored all records by now. */
const isStored = (): Promise<boolean> =>
  withLimit(writeStore(), STORE_LIMIT_MS, 'not in time').catch(() => false);

/** For a code that somebody will soon rely on. Rejects with a text for the user when it can't be stored. */
export async function storeIntent(intent: EtransferIntent): Promise<void> {
  saveIntent(intent);
  if (await isStored()) return;
  forgetIntent(intent.ref);
  throw new Error(en('The claim code could not be stored on this phone, so nothing was sent.'));
}

/** Nobody can claim the transfer any more: whatever the pay service says, it isn't paid. */
export function forgetIntent(ref: string): void {
  change({ intents: store.get().intents.filter((intent) => intent.ref !== ref) });
}

export function saveRelease(ref: string, hash: string): void {
  if (findRelease(store.get(), ref) !== hash) store.set(recordSent(store.get(), ref, hash));
}

/** Its payment can't land any more. */
export function forgetRelease(ref: string): void {
  const { [ref]: hash, ...sent } = store.get().sent;
  if (hash !== undefined) change({ sent });
}

export function saveDirect(
  { token, ref }: Pick<DirectTransfer, 'token' | 'ref'>,
  stage: DirectTransfer['stage'],
): void {
  const { unpaid } = store.get();
  const former = unpaid.find((transfer) => transfer.ref === ref);
  const next = { ...(former ?? accountOfUser()), token, ref, stage, createdAt: Date.now() };
  change({ unpaid: [...unpaid.filter((transfer) => transfer !== former), next] });
}

/** It was paid, and the pay service knows it. */
export const forgetDirect = (ref: string): void =>
  change({ unpaid: store.get().unpaid.filter((transfer) => transfer.ref !== ref) });

/** Whether this phone has made a transfer that is paid at once. */
export const isOwnDirect = (ref: string): boolean =>
  store.get().unpaid.some((transfer) => transfer.ref === ref);

/** Whether nobody will pay a transfer, whatever the pay service says. */
export const isGivenUp = (ref: string): boolean =>
  store
    .get()
    .unpaid.some(
      (transfer) => transfer.ref === ref && ['declined', 'heard'].includes(transfer.stage),
    );

/** For a direct transfer that the pay service is about to be asked for. */
export async function storeOrder(order: DirectNote): Promise<void> {
  change({ orders: [...store.get().orders, order] });
  await isStored();
}

/** What has come of it is known. */
export const forgetOrder = (order: DirectNote): void =>
  change({ orders: store.get().orders.filter((other) => other !== order) });

const ORDER_FIELDS = ['email', 'destination', 'asset', 'amount'] as const;

export const isSameOrder = (one: DirectNote, other: DirectNote): boolean =>
  ORDER_FIELDS.every((name) => one[name] === other[name]);

/** Where this phone has a transfer paid that it is about to claim, or to claim again after a wrong code. */
export async function storeClaim(
  token: string,
  address: string,
  untold?: GiftOrigin,
): Promise<void> {
  const destination = address.toLowerCase();
  const claim = { token, destination, claimedAt: Date.now(), ...(untold && { untold }) };
  const isSame = (other: ClaimNote) => other.token === token && other.destination === destination;
  change({ claims: [...store.get().claims.filter((other) => !isSame(other)), claim] });
  await isStored();
}

/** The conversation that a gift came from has heard of its claim, or there is nothing to hear of. */
export function endTelling(token: string): void {
  if (!store.get().claims.some((claim) => claim.token === token && claim.untold)) return;
  const told = ({ untold, ...claim }: ClaimNote) =>
    claim.token === token || !untold ? claim : { ...claim, untold };
  change({ claims: store.get().claims.map(told) });
}

export const forgetClaim = (claim: ClaimNote): void =>
  change({ claims: store.get().claims.filter((other) => other !== claim) });

/** Whether this phone has claimed a transfer, or has tried to; with an address, whether for that one. */
export const hasClaimed = (token: string, address?: string): boolean =>
  store
    .get()
    .claims.some(
      (claim) =>
        claim.token === token &&
        (address === undefined || claim.destination === address.toLowerCase()),
    );

/** Damaged records go, the others stay. */
export function hydrateEtransferStore(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved) || !Array.isArray(saved.intents) || !isRecord(saved.sent)) return;
  const sent = Object.entries(saved.sent).filter(
    (entry): entry is [string, string] => typeof entry[1] === 'string',
  );
  const read = {
    intents: saved.intents.filter(isIntent),
    sent: Object.fromEntries(sent),
    unpaid: listOf(saved.unpaid).filter(isDirectTransfer),
    claims: listOf(saved.claims).filter(isClaimNote),
    orders: listOf(saved.orders).filter(isDirectNote),
  };
  const newestAt = Math.max(
    ...[...read.intents, ...read.unpaid].map(({ createdAt }) => createdAt),
    ...read.claims.map(({ claimedAt }) => claimedAt),
  );
  // A clock that runs ahead must not cost the codes of open transfers: what is as new as the newest record stays.
  store.set(pruneStore(read, Math.min(Date.now() - WAIT_MS, newestAt)));
}

export const etransferStoreToJson = (): string => JSON.stringify(store.get());

/** The wallet was erased. */
export function clearEtransferStore(): void {
  store.set(emptyStore);
  setEtrHolds([]);
}

/** Older versions kept fewer lists. */
const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

const isRecordOf =
  <Saved>(texts: readonly string[], time: string) =>
  (value: unknown): value is Saved =>
    isRecord(value) &&
    typeof value[time] === 'number' &&
    ['string', 'undefined'].includes(typeof value.account) &&
    texts.every((name) => typeof value[name] === 'string');

const isIntent = isRecordOf<EtransferIntent>(
  ['token', 'code', 'ref', 'asset', 'amount', 'recipient'],
  'createdAt',
);
const isDirectTransfer = isRecordOf<DirectTransfer>(['token', 'ref', 'stage'], 'createdAt');
const isDirectNote = isRecordOf<DirectNote>(ORDER_FIELDS, 'orderedAt');
const hasClaimFields = isRecordOf<ClaimNote>(['token', 'destination'], 'claimedAt');
const isClaimNote = (value: unknown): value is ClaimNote =>
  hasClaimFields(value) && (value.untold === undefined || isRecord(fieldsOf(value.untold).via));
