import { eventHashValid, type NostrEvent } from '../core/nostr/events.ts';
import { RelayClient } from '../core/nostr/relay-client.ts';
import type { RelayFilter } from '../core/nostr/relay-subscriptions.ts';
import { settings } from '../settings.ts';

const LIMIT_MS = 5000;

/**
 * Asks the relays of the public feed for an event. "unknown": some relay hasn't answered, or may hide
 * events from clients that aren't signed in.
 */
export function findEvent(
  filter: RelayFilter,
  isWanted: (event: NostrEvent) => boolean | Promise<boolean>,
): Promise<'found' | 'none' | 'unknown'> {
  if (settings.socialRelays.length === 0) return Promise.resolve('unknown');
  return new Promise((resolve) => {
    /**
     * The running checks of received events. A check may end after the relays have reported the end of
     * stored events (EOSE).
     */
    const checks: Promise<void>[] = [];
    let asked = settings.socialRelays.length;
    let mayHide = false;
    const relays = settings.socialRelays.map((url) => {
      const relay: RelayClient = new RelayClient(url, {
        onEvent: (event) => void checks.push(check(event)),
        onEose: () => {
          mayHide ||= relay.mayHide();
          asked -= 1;
          if (asked > 0) return;
          void Promise.all(checks).then(() => end(mayHide ? 'unknown' : 'none'));
        },
      });
      return relay;
    });
    const timer = setTimeout(() => end('unknown'), LIMIT_MS);
    async function check(event: NostrEvent): Promise<void> {
      if (eventHashValid(event) && (await isWanted(event))) end('found');
    }
    function end(result: 'found' | 'none' | 'unknown'): void {
      clearTimeout(timer);
      for (const relay of relays) relay.close();
      resolve(result);
    }
    for (const relay of relays) relay.subscribeNamed('look', [filter]);
  });
}
