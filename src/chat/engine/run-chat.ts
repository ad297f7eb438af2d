import { subscribeConnectivity } from '../../core/connectivity.ts';
import { subscribeGates } from '../../core/gates.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { appDataSync } from './app-data-sync.ts';
import { chatEngine } from './chat-engine.ts';

let sessionToken: SessionToken = '';
const signer = vaultChatCrypto(() => sessionToken);

/**
 * Keeps the relays connected while the feature is on, even if the wallet is locked. `whenSaved` resolves
 * once the conversations are on the disk.
 */
export function runChat(whenSaved: () => Promise<unknown> = async () => {}): () => void {
  function followGate(): void {
    chatEngine.syncGate(signer, { onOwner: () => void appDataSync.syncGate(signer), whenSaved });
    if (!chatEngine.isRunning()) appDataSync.stop();
    else if (sessionToken) void chatEngine.adoptOwner();
  }

  function wake(): void {
    if (getAppState() !== 'active') return;
    chatEngine.wake();
    appDataSync.poke();
  }

  followGate();
  const ends = [
    subscribeGates(followGate),
    subscribeAppState(wake),
    subscribeConnectivity(() => {
      chatEngine.wake();
      appDataSync.poke();
    }),
  ];
  return () => {
    for (const end of ends) end();
    appDataSync.stop();
    chatEngine.stop();
  };
}

/** Called when the wallet is opened: from now on, wraps can be opened and messages signed. */
export function openChat(token: SessionToken): () => void {
  sessionToken = token;
  void chatEngine.adoptOwner();
  return () => {
    if (sessionToken !== token) return;
    sessionToken = '';
    chatEngine.pause();
  };
}
