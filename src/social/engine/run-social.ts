import { subscribeConnectivity } from '../../core/connectivity.ts';
import { subscribeGates } from '../../core/gates.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { toast } from '../../ui/toast.tsx';
import { socialEngine } from './social-engine.ts';

let sessionToken: SessionToken = '';
const signer = vaultChatCrypto(() => sessionToken);

/** Keeps the public feed as long as the feature is on, whether the wallet is open or not. */
export function runSocial(): () => void {
  const followAppState = () => socialEngine.setForeground(getAppState() === 'active');
  const followGate = () => {
    socialEngine.syncGate(signer, { onRejected: tellRefusal });
    if (sessionToken) void socialEngine.adoptOwner();
  };
  followAppState();
  followGate();
  const ends = [
    subscribeGates(followGate),
    subscribeAppState(followAppState),
    subscribeConnectivity(() => socialEngine.wake()),
  ];
  return () => {
    for (const end of ends) end();
    socialEngine.stop();
  };
}

/** Signs what the user says while the wallet is open. */
export function openSocial(token: SessionToken): () => void {
  sessionToken = token;
  void socialEngine.adoptOwner();
  return () => {
    if (sessionToken === token) sessionToken = '';
  };
}

const tellRefusal = () => toast(t('The relay rate limit is on - try again in a bit.'), 'error');
