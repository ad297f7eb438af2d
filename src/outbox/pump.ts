import { createStore } from '../core/store.ts';
import type { OutboxEntry } from './entry.ts';
import { type ExecResult, errorText, fail, NOT_SAVED } from './exec-result.ts';
import {
  completeIntent,
  isOutboxRead,
  markParked,
  markQueued,
  markSending,
  peekSend,
} from './outbox.ts';
import { withSigningLock } from './signing-lock.ts';

export type PumpOptions = {
  readonly isOnline: () => boolean;
  /** Whether the wallet is unlocked with its accounts known. */
  readonly hasSession: () => boolean;
  /** True once the keychain holds the outbox as it is now. */
  readonly saved: () => Promise<boolean>;
  readonly execute: (entry: OutboxEntry) => Promise<ExecResult>;
  /** Transient failures after which an entry waits for the user. */
  readonly maxTransientAttempts?: number;
  /** After a transient failure whose entry will be tried again. */
  readonly onPaused?: () => void;
};

const isStepping = createStore(false);

/** Hears when a step begins and when it ends: changes made meanwhile may have left work. */
export const subscribePump = isStepping.subscribe;

/** Tries to deliver the next entry, if there is one and no other step runs. Never rejects. */
export async function pumpSendOutbox(options: PumpOptions): Promise<void> {
  if (isStepping.get() || !isOutboxRead() || !options.isOnline() || !options.hasSession()) return;
  const entry = peekSend();
  if (!entry) return;
  isStepping.set(true);
  try {
    markSending(entry.id);
    record(entry, await deliver(entry, options), options);
  } finally {
    isStepping.set(false);
  }
}

/** An entry that isn't marked in the keychain would be sent again after a crash. */
async function deliver(entry: OutboxEntry, { saved, execute }: PumpOptions): Promise<ExecResult> {
  try {
    if (!(await saved())) return fail('transient', NOT_SAVED);
    return await withSigningLock(() => execute(entry));
  } catch (error) {
    return fail('transient', errorText(error));
  }
}

function record(entry: OutboxEntry, result: ExecResult, options: PumpOptions): void {
  const { maxTransientAttempts = 5, onPaused } = options;
  const attempts = entry.attempts + 1;
  if (result.ok) {
    completeIntent(entry.id);
  } else if (result.kind !== 'transient') {
    markParked(entry.id, result.error);
  } else if (attempts >= maxTransientAttempts) {
    markParked(entry.id, `Tried ${attempts} times: ${result.error}`);
  } else {
    markQueued(entry.id, result.error);
    onPaused?.();
  }
}
