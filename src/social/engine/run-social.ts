import { subscribeConnectivity } from '../../core/connectivity.ts';
import { subscribeGates } from '../../core/gates.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { CLOCK_IS_WRONG, isAboutClock } from '../../core/nostr/relay-refusal.ts';
import { t } from '../../i18n/translate.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { toast } from '../../ui/toast.tsx';
import { shownReason } from '../own-words.ts';
import { learnOwnZapServer } from '../own-zap-server.ts';
import { NOTE_KIND, RELAYS_KIND } from '../parse-social.ts';
import { socialEngine } from './social-engine.ts';

let sessionToken: SessionToken = '';
const signer = vaultChatCrypto(() => sessionToken);

/** Runs the public feed while its feature is on, also while the wallet is locked. */
export function runSocial(): () => void {
  const followAppState = () => socialEngine.setForeground(getAppState() === 'active');
  const followGate = () => {
    socialEngine.syncGate(signer, { onRejected: tellLimit, onRefused: tellRefusal, onDeleted });
    if (sessionToken) void socialEngine.adoptOwner();
  };
  followAppState();
  followGate();
  const ends = [
    subscribeGates(followGate),
    subscribeAppState(followAppState),
    subscribeConnectivity(() => socialEngine.wake()),
    learnOwnZapServer(),
  ];
  return () => {
    for (const end of ends) end();
    socialEngine.stop();
  };
}

/** Lets the feed sign the user's events while the wallet is open. */
export function openSocial(token: SessionToken): () => void {
  sessionToken = token;
  void socialEngine.adoptOwner();
  return () => {
    if (sessionToken === token) sessionToken = '';
  };
}

const onDeleted = () => toast(t('Note deleted.'), 'ok');

const tellLimit = () =>
  toast(t('The relay takes no more for now. The app sends it again by itself.'), 'error');

/** Tells the user that the relays have refused an event. A refused note itself shows that on its card. */
function tellRefusal({ kind }: NostrEvent, reason: string): void {
  if (kind === NOTE_KIND || kind === RELAYS_KIND) return;
  toast(
    isAboutClock(reason)
      ? t(CLOCK_IS_WRONG)
      : t('The relay refused: {reason}', { reason: shownReason(reason) }),
    'error',
  );
}
