import { rpcCall } from '../chains/evm/rpc.ts';
import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { getWalletRegistry, subscribeWalletRegistry } from '../wallet/registry.ts';
import type { ExecContext } from './exec-result.ts';
import { executeOutboxEntry } from './execute.ts';
import { findOutWhetherOnline } from './find-network.ts';
import { peekSend, pruneOutboxForRegistry, subscribeOutbox, whenOutboxRead } from './outbox.ts';
import { pumpSendOutbox, subscribePump } from './pump.ts';
import { isRegistryKnown } from './signing-wallet.ts';

const PROBE_EVERY_MS = 15_000;
/** A node that was out of order for a moment must not hold the queue up until the user comes back. */
const REST_MS = 60_000;

/** Sends what waits, until it is ended; after a transient failure it rests for a while, or until a change. */
export function driveOutboxPump(context: ExecContext): () => void {
  let isPaused = false;
  let isStopped = false;
  let isAsking = false;
  let rest: ReturnType<typeof setTimeout> | undefined;

  /** Later, when whoever reported the change has finished. */
  async function ask(): Promise<void> {
    await null;
    if (isPaused || isStopped || isAsking || !peekSend()) return;
    isAsking = true;
    // The app counts as online until its requests fail: a try made then would be wasted.
    await findOutWhetherOnline();
    isAsking = false;
    await pumpSendOutbox({
      isOnline,
      hasSession: () => !isStopped && isRegistryKnown(getWalletRegistry()),
      saved: context.saved,
      execute: (entry) => executeOutboxEntry(entry, context),
      onPaused: () => {
        isPaused = true;
        clearTimeout(rest);
        rest = setTimeout(resume, REST_MS);
      },
    });
  }

  function resume(): void {
    isPaused = false;
    void ask();
  }

  function followRegistry(): void {
    const registry = getWalletRegistry();
    if (!isRegistryKnown(registry)) return;
    pruneOutboxForRegistry(registry);
    void ask();
  }

  /** The app knows of the network only by its own requests, and may make none for a long time. */
  function probe(): void {
    timer = setTimeout(probe, PROBE_EVERY_MS);
    if (isOnline() || !peekSend() || getAppState() !== 'active') return;
    rpcCall(1, 'eth_chainId', []).catch(() => {});
  }

  let timer = setTimeout(probe, PROBE_EVERY_MS);
  const subscriptions = [
    subscribeWalletRegistry(followRegistry),
    subscribeOutbox(resume),
    subscribePump(() => void ask()),
    subscribeConnectivity(() => isOnline() && resume()),
    subscribeAppState(() => getAppState() === 'active' && resume()),
  ];
  void whenOutboxRead().then(ask);
  return () => {
    isStopped = true;
    clearTimeout(timer);
    clearTimeout(rest);
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}
