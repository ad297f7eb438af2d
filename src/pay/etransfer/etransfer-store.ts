import { useSyncExternalStore } from 'react';
import type { PacketOrigin } from '../../chat/gifts/gifts.ts';
import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { setEtrHolds } from '../../wallet/holds.ts';
import { accountOfUser } from '../account/pay-user.ts';

/**
 * The sender's record of a transfer that is claimed with a code. Only this phone knows the code.
 *
 * The way of a transfer by e-mail: `makeCodedTransfer` stores the code and has the pay service create the
 * transfer and send its link. No money moves yet. The recipient opens the link, enters the code that the
 * sender has told him, and claims the transfer for his address (`submitClaim`). While the sender's app is
 * open, it hears of the claim (`runEtransferWake`), checks it against the code and the user's limits
 * (`planReleases`), and pays it through the outbox (`release`). If the recipient has saved a wallet at the
 * pay service, the sender can also pay him at once (`createDirect`).
 */
export type EtransferIntent = {
  readonly token: string;
  /** Without the dash. */
  readonly code: string;
  /** The pay service's reference for the transfer; the token until the service has answered. */
  readonly ref: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  /** In whole units, as text. */
  readonly amount: string;
  /** An e-mail address; empty for a transfer in a chat. */
  readonly recipient: string;
  /** In ms. */
  readonly createdAt: number;
  /** In ms: the end of the time for claims; 0 once the transfer has ended. Older records don't have it. */
  readonly expiresAt?: number;
  /** The e-mail address of the account that made the transfer. Only this account learns of its claim. */
  readonly account?: string;
};

/** A transfer that is paid at once to the recipient's wallet, until the pay service knows the outcome. */
export type DirectTransfer = {
  readonly token: string;
  readonly ref: string;
  readonly createdAt: number;
  /**
   * "asked": the user hasn't decided yet, or his payment isn't mined yet. "paid": the payment was mined.
   * "declined": it won't be paid. "heard": the pay service knows that it won't be paid.
   */
  readonly stage: 'asked' | 'paid' | 'declined' | 'heard';
  /** The e-mail address of the account that made the transfer. Only this account can report it. */
  readonly account?: string;
};

/** A request for a direct transfer, stored until its answer arrives, because the app may be closed before. */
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

/** A claim by the user. It is stored before the request, because the answer may be lost. */
export type ClaimNote = {
  readonly token: string;
  /** In lower case. */
  readonly destination: string;
  readonly claimedAt: number;
  /** The gift's conversation; removed once it was told about the claim. */
  readonly untold?: GiftOrigin;
};

export type GiftOrigin = {
  readonly via: PacketOrigin;
  /** The id of the lucky draw that the share belongs to. */
  readonly pid?: string | undefined;
};

/** Records about transfers that exist only on this phone, or that the pay service may not have yet. */
export type EtransferStore = {
  /** The newest comes last. No two have the same token or the same reference. */
  readonly intents: readonly EtransferIntent[];
  /** The hash of each transfer's payment, by reference. */
  readonly sent: Readonly<Record<string, string>>;
  /** Direct transfers, including paid ones. The name is kept because it is stored. */
  readonly unpaid: readonly DirectTransfer[];
  readonly claims: readonly ClaimNote[];
  readonly orders: readonly DirectNote[];
  /**
   * When this phone first heard of a claim that only another phone of the user can pay, by the transfer's
   * reference.
   */
  readonly foreign: Readonly<Record<string, number>>;
};

const DAY_MS = 24 * 60 * 60_000;
const KEEP_MS = 30 * DAY_MS;
/**
 * A transfer can be claimed for 30 days. Its code is kept for another 30 days, while a late claim waits for
 * the sender.
 */
const WAIT_MS = 30 * DAY_MS;
const STORE_LIMIT_MS = 10_000;

export const emptyStore: EtransferStore = {
  intents: [],
  sent: {},
  unpaid: [],
  claims: [],
  orders: [],
  foreign: {},
};

export const findIntent = (
  { intents }: EtransferStore,
  { ref }: { readonly ref: string },
): EtransferIntent | undefined => intents.find((intent) => intent.ref === ref);

/** The hash of a transfer's payment. `Object.hasOwn`, because references come from outside. */
export const findRelease = ({ sent }: EtransferStore, ref: string): string | undefined =>
  Object.hasOwn(sent, ref) ? sent[ref] : undefined;

/** The new record replaces all others for the same transfer. */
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

/** Drops all records that are more than 30 days older than `now`. */
export function pruneStore(
  { intents, sent, unpaid, claims, orders, foreign }: EtransferStore,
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
    foreign: Object.fromEntries(Object.entries(foreign).filter(([, heardAt]) => heardAt >= since)),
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

/** Sets the function that stores all records. It returns true once they are stored. */
export function writeIntentsWith(write: () => Promise<boolean>): void {
  writeStore = write;
}

/** Stores all records now, and tells whether that succeeded. */
const isStored = (): Promise<boolean> =>
  withLimit(writeStore(), STORE_LIMIT_MS, 'not in time').catch(() => false);

/** Stores a code before another person relies on it. If that fails, it rejects with a text for the user. */
export async function storeIntent(intent: EtransferIntent): Promise<void> {
  saveIntent(intent);
  if (await isStored()) return;
  forgetIntent(intent.ref);
  throw new Error(en('The claim code could not be stored on this phone, so nothing was sent.'));
}

/** Deletes the record of a transfer. Afterwards no claim of it is paid, whatever the pay service says. */
export function forgetIntent(ref: string): void {
  change({ intents: store.get().intents.filter((intent) => intent.ref !== ref) });
}

export function saveRelease(ref: string, hash: string): void {
  if (findRelease(store.get(), ref) !== hash) store.set(recordSent(store.get(), ref, hash));
}

/** Called when a transfer's payment can't be mined any more. */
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

/** Called when the pay service knows that the transfer was paid. */
export const forgetDirect = (ref: string): void =>
  change({ unpaid: store.get().unpaid.filter((transfer) => transfer.ref !== ref) });

/** Whether this phone has made a direct transfer with this reference. */
export const isOwnDirect = (ref: string): boolean =>
  store.get().unpaid.some((transfer) => transfer.ref === ref);

/** Whether a transfer won't be paid, whatever the pay service says. */
export const isGivenUp = (ref: string): boolean =>
  store
    .get()
    .unpaid.some(
      (transfer) => transfer.ref === ref && ['declined', 'heard'].includes(transfer.stage),
    );

/** Records which claims wait for another phone of the user. All others are forgotten. */
export function noteForeign(refs: readonly string[]): void {
  const { foreign } = store.get();
  if (refs.join() === Object.keys(foreign).join()) return;
  const heardAt = (ref: string) => (Object.hasOwn(foreign, ref) && foreign[ref]) || Date.now();
  change({ foreign: Object.fromEntries(refs.map((ref) => [ref, heardAt(ref)])) });
}

/** Records a direct transfer before the pay service is asked to create it. */
export async function storeOrder(order: DirectNote): Promise<void> {
  change({ orders: [...store.get().orders, order] });
  await isStored();
}

/** Called when the outcome of the request is known. */
export const forgetOrder = (order: DirectNote): void =>
  change({ orders: store.get().orders.filter((other) => other !== order) });

const ORDER_FIELDS = ['email', 'destination', 'asset', 'amount'] as const;

export const isSameOrder = (one: DirectNote, other: DirectNote): boolean =>
  ORDER_FIELDS.every((name) => one[name] === other[name]);

/** Records the address for a claim before the claim is sent, or sent again after a wrong code. */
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

/** Called when the gift's conversation knows of the claim, or when there is nothing to tell. */
export function endTelling(token: string): void {
  if (!store.get().claims.some((claim) => claim.token === token && claim.untold)) return;
  const told = ({ untold, ...claim }: ClaimNote) =>
    claim.token === token || !untold ? claim : { ...claim, untold };
  change({ claims: store.get().claims.map(told) });
}

export const forgetClaim = (claim: ClaimNote): void =>
  change({ claims: store.get().claims.filter((other) => other !== claim) });

/** Whether this phone has claimed a transfer, or has tried to; with an address, whether to that address. */
export const hasClaimed = (token: string, address?: string): boolean =>
  store
    .get()
    .claims.some(
      (claim) =>
        claim.token === token &&
        (address === undefined || claim.destination === address.toLowerCase()),
    );

/** Damaged records are dropped, the others are kept. */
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
    foreign: Object.fromEntries(
      Object.entries(fieldsOf(saved.foreign)).filter(
        (entry): entry is [string, number] => typeof entry[1] === 'number',
      ),
    ),
  };
  const newestAt = Math.max(
    ...[...read.intents, ...read.unpaid].map(({ createdAt }) => createdAt),
    ...read.claims.map(({ claimedAt }) => claimedAt),
  );
  // If the clock runs ahead, age is measured from the newest record, so that open transfers keep their codes.
  store.set(pruneStore(read, Math.min(Date.now() - WAIT_MS, newestAt)));
}

export const etransferStoreToJson = (): string => JSON.stringify(store.get());

/** Called when the wallet is erased. */
export function clearEtransferStore(): void {
  store.set(emptyStore);
  setEtrHolds([]);
}

/** Older versions stored fewer lists. */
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
