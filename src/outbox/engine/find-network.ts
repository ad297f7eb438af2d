import { CHAIN_RPC } from '../../chains/evm/rpc.ts';
import { isOnline, recordSweepFailure, subscribeSilence } from '../../core/connectivity.ts';
import { fetchJson, HttpError } from '../../core/http.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';

/** Several chains, because a single chain or operator may be down while the phone is online. */
const ASKED_CHAINS = [1, 10];
/** On a slow network an answer takes long. A broken connection fails at once. */
const ANSWER_LIMIT_MS = 10_000;
const ASK_EVERY_MS = 3000;

let asking: Promise<void> | null = null;

/** Tests whether the phone is online. Otherwise the app only learns that from its ordinary requests. */
export function findOutWhetherOnline(): Promise<void> {
  asking ??= askSeveral().finally(() => {
    asking = null;
  });
  return asking;
}

/** Tests the network every few seconds until the returned function is called. */
export function watchNetwork(): () => void {
  const ask = () => void (getAppState() === 'active' && findOutWhetherOnline());
  const askWhenOffline = () => void (isOnline() || ask());
  const timer = setInterval(askWhenOffline, ASK_EVERY_MS);
  const subscriptions = [subscribeSilence(ask), subscribeAppState(askWhenOffline)];
  return () => {
    clearInterval(timer);
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}

async function askSeveral(): Promise<void> {
  const hosts = ASKED_CHAINS.flatMap((chainId) => CHAIN_RPC[chainId] ?? []);
  try {
    // The first good answer marks the app as online.
    await Promise.any(hosts.map(askHost));
  } catch {
    while (isOnline()) recordSweepFailure(hosts.length, false);
  }
}

async function askHost(host: string): Promise<void> {
  const question = { jsonrpc: '2.0', id: 1, method: 'eth_chainId', params: [] };
  try {
    await fetchJson({
      hosts: [host],
      path: '/',
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(question),
      timeoutMs: ANSWER_LIMIT_MS,
      isProbe: true,
    });
  } catch (error) {
    // A host that refuses the request can be reached.
    if (!(error instanceof HttpError)) throw error;
  }
}
