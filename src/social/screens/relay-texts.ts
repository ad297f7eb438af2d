import { useSyncExternalStore } from 'react';
import { describeRelays } from '../../i18n/relay-states.ts';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { useOnline } from '../../ui/need-network.ts';
import { socialEngine } from '../engine/social-engine.ts';

/** The connection state of the relays, in one line. */
export function useRelayStatus(): string {
  const statuses = useSyncExternalStore(socialEngine.subscribeStatuses, socialEngine.statuses);
  return socialEngine.isRunning()
    ? describeRelays(statuses)
    : t('The square is off - enable it in the menu.');
}

/** True once a relay has sent the notes of the public feed. */
export function useIsSquareKnown(): boolean {
  return useSyncExternalStore(socialEngine.subscribeAnswered, socialEngine.hasAnswered);
}

/** The text for a view that waits for a relay's answer: the given one, or that the phone is offline. */
export function useWaitingText(loading: string): string {
  return useOnline() ? loading : t('You are offline.');
}

/** The text for an empty list that waits for notes. */
export function emptySquareHint(): string {
  const host = settings.socialRelays[0]?.replace(/^wss:\/\//, '') ?? '';
  return t('Public notes from anyone on {host} land here. Pull to refresh.', { host });
}
