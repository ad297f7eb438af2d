import { createStore } from '../../core/store.ts';
import { endUnwanted } from './end-unwanted.ts';
import { chainKey, type OutboxEntry } from './entry.ts';
import { type ExecResult, fail, wordsOf } from './exec-result.ts';
import {
  completeIntent,
  countAttempts,
  isOutboxRead,
  markParked,
  markQueued,
  markSending,
  markUnanswered,
  markUntried,
  peekSend,
} from './outbox.ts';

export type PumpOptions = {
  readonly isOnline: () => boolean;
  /** Whether the wallet is unlocked. */
  readonly hasSession: () => boolean;
  readonly execute: (entry: OutboxEntry) => Promise<ExecResult>;
  /** Chains that are skipped for now. */
  readonly isResting?: (chain: string) => boolean;
  /** After this many temporary failures a payment waits for the user. */
  readonly maxTransientAttempts?: number;
  readonly onSent?: ((entry: OutboxEntry) => void) | undefined;
  /** Called after a failure if the payment will be tried again. */
  readonly onPaused?: (chain: string, kind: 'transient' | 'unreached') => void;
};

/** The chains on which a payment is being sent. */
const stepping = createStore<ReadonlySet<string>>(new Set());

/** Payments whose last attempt failed temporarily. They are tried again after the other payments. */
const passedOver = new Set<string>();

/** Calls the listener before and after each attempt to send, because another payment may be due by then. */
export const subscribePump = stepping.subscribe;

/** Tries to deliver the next payment of a chain that isn't busy. Never rejects. */
export async function pumpSendOutbox(options: PumpOptions): Promise<void> {
  if (!isOutboxRead() || !options.isOnline() || !options.hasSession()) return;
  const canGo = (chain: string) => !stepping.get().has(chain) && !options.isResting?.(chain);
  const isFree = ({ asset }: OutboxEntry) => canGo(chainKey(asset));
  const entry = peekSend((one) => isFree(one) && !passedOver.has(one.id)) ?? peekSend(isFree);
  if (!entry) return;
  // All other payments have been tried, so a new round begins.
  if (passedOver.has(entry.id)) passedOver.clear();
  const chain = chainKey(entry.asset);
  stepping.set(new Set([...stepping.get(), chain]));
  try {
    markSending(entry.id);
    const failed = (error: unknown) => fail('transient', wordsOf(error));
    record(entry, await options.execute(entry).catch(failed), options);
  } finally {
    stepping.set(new Set([...stepping.get()].filter((other) => other !== chain)));
  }
}

function record(entry: OutboxEntry, result: ExecResult, options: PumpOptions): void {
  const { maxTransientAttempts = 5, onPaused } = options;
  const rest = (kind: 'transient' | 'unreached') => {
    passedOver.add(entry.id);
    onPaused?.(chainKey(entry.asset), kind);
  };
  if (result.ok) {
    options.onSent?.(entry);
    completeIntent(entry.id, result.delay);
  } else if (result.kind === 'unreached') {
    markUntried(entry.id);
    rest(result.kind);
  } else if (result.kind === 'over') {
    endUnwanted(entry.id, result.error);
  } else if (result.kind === 'unanswered') {
    markUnanswered(entry.id, result.error);
  } else if (result.kind !== 'transient') {
    markParked(entry.id, result.error);
  } else if (countAttempts(entry, result.error) >= maxTransientAttempts) {
    markParked(entry.id, result.error);
  } else {
    markQueued(entry.id, result.error);
    rest(result.kind);
  }
}
