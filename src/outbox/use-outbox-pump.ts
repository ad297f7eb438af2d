import { useEffect, useRef } from 'react';
import { rpcCall } from '../chains/evm/rpc.ts';
import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { type SessionToken, walletCore } from '../platform/wallet-core.ts';
import { type AccountMap, evmAddress } from '../wallet/accounts.ts';
import { getWalletRegistry, subscribeWalletRegistry } from '../wallet/registry.ts';
import type { ExecContext } from './exec-result.ts';
import { executeOutboxEntry } from './execute.ts';
import { peekSend, pruneOutboxForRegistry, subscribeOutbox, whenOutboxRead } from './outbox.ts';
import { pumpSendOutbox, subscribePump } from './pump.ts';

type Options = {
  readonly sessionToken: SessionToken;
  readonly accounts: AccountMap;
  /** True once the keychain holds the outbox as it is now. */
  readonly saved: () => Promise<boolean>;
};

/** Sends what waits in the outbox for as long as the wallet is open. */
export function useOutboxPump({ sessionToken, accounts, saved }: Options): void {
  const hasSession = sessionToken !== '' && evmAddress(accounts) !== '';
  const latestSaved = useRef(saved);
  latestSaved.current = saved;
  useEffect(() => {
    if (!hasSession) return;
    return driveOutboxPump({ sessionToken, walletCore, saved: () => latestSaved.current() });
  }, [hasSession, sessionToken]);
}

const PROBE_EVERY_MS = 15_000;

/** Steps until nothing is queued; after a transient failure it rests until something changes. */
export function driveOutboxPump(context: ExecContext): () => void {
  let isPaused = false;
  let isStopped = false;

  /** Later, when whoever reported the change has finished. */
  async function ask(): Promise<void> {
    await null;
    if (isPaused || isStopped) return;
    await pumpSendOutbox({
      isOnline,
      hasSession: () => !isStopped,
      saved: context.saved,
      execute: (entry) => executeOutboxEntry(entry, context),
      onPaused: () => {
        isPaused = true;
      },
    });
  }

  function resume(): void {
    isPaused = false;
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
    subscribeWalletRegistry(() => void pruneOutboxForRegistry(getWalletRegistry())),
    subscribeOutbox(resume),
    subscribePump(() => void ask()),
    subscribeConnectivity(() => isOnline() && resume()),
    subscribeAppState(() => getAppState() === 'active' && resume()),
  ];
  void whenOutboxRead().then(ask);
  return () => {
    isStopped = true;
    clearTimeout(timer);
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}
