import { useSyncExternalStore } from 'react';
import { describeRelays } from '../../i18n/relay-states.ts';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { socialEngine } from '../engine/social-engine.ts';

/** How the relays are, in one line. */
export function useRelayStatus(): string {
  const statuses = useSyncExternalStore(socialEngine.subscribeStatuses, socialEngine.statuses);
  return socialEngine.isRunning()
    ? describeRelays(statuses)
    : t('The square is off - enable it in the menu.');
}

/** Whether a relay has told what is on the square. */
export function useIsSquareKnown(): boolean {
  return useSyncExternalStore(socialEngine.subscribeAnswered, socialEngine.hasAnswered);
}

/** For a list that waits for notes. */
export function emptySquareHint(): string {
  const host = settings.socialRelays[0]?.replace(/^wss:\/\//, '') ?? '';
  return t('Public notes from anyone on {host} land here. Pull to refresh.', { host });
}
