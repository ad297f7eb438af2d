import { isOnline } from '../../core/connectivity.ts';
import { onNewChance } from '../../core/new-chance.ts';
import { chainKey } from './entry.ts';
import type { ExecContext } from './exec-result.ts';
import { executeOutboxEntry } from './execute.ts';
import { followPayments } from './follow.ts';
import { getOutbox, subscribeOutbox, whenOutboxRead } from './outbox.ts';
import { type PumpOptions, pumpSendOutbox, subscribePump } from './pump.ts';
import { openPaySession } from './session.ts';

/**
 * A chain is tried again this long after a failure. Otherwise its queue could wait until the user returns
 * to the app.
 */
const REST_MS = 60_000;
/**
 * Right after the network is back, single requests still fail. The pause doubles each time (exponential
 * backoff).
 */
const FIRST_REST_MS = 3000;

/**
 * Allows payments until the returned function is called, and sends the queued ones. Chains don't wait for
 * each other. After a temporary failure a chain rests for a while, or until the user queues another payment
 * for it.
 */
export function driveOutboxPump(
  { walletCore, ...session }: ExecContext,
  onSent?: PumpOptions['onSent'],
): () => void {
  if (!walletCore) return () => {};
  const context = { ...session, walletCore };
  /** The timers of resting chains. When a timer ends, the chain is tried again. */
  const rests = new Map<string, ReturnType<typeof setTimeout>>();
  /** How long each chain rests after its next connection failure. */
  const nextRestsMs = new Map<string, number>();
  let queuedIds: ReadonlySet<string> = new Set();
  let isStopped = false;
  let stopFollowing = () => {};

  /**
   * Sends the next payment of one chain, after the code that reported the change has finished.
   * `subscribePump` then calls this again for the other chains.
   */
  async function pump(): Promise<void> {
    await null;
    await pumpSendOutbox({
      isOnline,
      hasSession: () => !isStopped,
      execute: (entry) => executeOutboxEntry(entry, context),
      isResting: (chain) => rests.has(chain),
      onSent,
      onPaused: rest,
    });
  }

  function rest(chain: string, kind: 'transient' | 'unreached'): void {
    wake(chain);
    if (isStopped) return;
    const backoffMs = nextRestsMs.get(chain) ?? FIRST_REST_MS;
    if (kind === 'unreached') nextRestsMs.set(chain, Math.min(2 * backoffMs, REST_MS));
    const timer = setTimeout(
      () => {
        wake(chain);
        void pump();
      },
      kind === 'unreached' ? backoffMs : REST_MS,
    );
    rests.set(chain, timer);
  }

  function wake(chain: string): void {
    clearTimeout(rests.get(chain));
    rests.delete(chain);
  }

  function resume(): void {
    nextRestsMs.clear();
    for (const chain of rests.keys()) wake(chain);
    void pump();
  }

  function followOutbox(): void {
    const queued = getOutbox().filter(({ status }) => status === 'queued');
    for (const { id, asset } of queued) if (!queuedIds.has(id)) wake(chainKey(asset));
    queuedIds = new Set(queued.map(({ id }) => id));
    void pump();
  }

  const endings = [
    openPaySession(context),
    subscribeOutbox(followOutbox),
    subscribePump(() => void pump()),
    onNewChance(resume),
    () => stopFollowing(),
  ];
  void whenOutboxRead().then(() => {
    if (isStopped) return;
    stopFollowing = followPayments();
    followOutbox();
  });
  return () => {
    isStopped = true;
    for (const end of endings) end();
    for (const chain of rests.keys()) wake(chain);
  };
}
