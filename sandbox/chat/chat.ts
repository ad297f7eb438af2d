import type { Settings } from '../../src/settings.ts';
import type { Accounts } from '../accounts/site.ts';
import { createJsonHost, Refusal } from '../host.ts';
import { createMedia } from '../media/media.ts';
import { createPush } from '../push/push.ts';
import type { Exchange } from '../server.ts';
import { createRelay } from './relay.ts';

/** The chat service: its directory of handles, its own relay and the public relays. */
export function createChat(settings: Settings, accounts: Accounts) {
  const push = createPush(settings);
  // The first relay belongs to the chat service and triggers pushes.
  const relays = settings.relays.map((url, at) =>
    createRelay(url, at === 0 ? push.hear : () => {}),
  );
  const formerRelays = settings.formerRelays.map((url) => createRelay(url));
  const media = createMedia(settings, push);
  const host = createJsonHost(({ url }) => {
    if (url.pathname !== '/.well-known/nostr.json') throw new Refusal(404, { error: 'Not found' });
    return { names: Object.fromEntries(listHandles()) };
  });

  /** The people who linked a key and chose a handle on the accounts site. */
  const listHandles = () =>
    accounts.people
      .all()
      .flatMap(({ handle, pubkey }) => (handle && pubkey ? [[handle, pubkey] as const] : []));

  return Object.assign(host, {
    relays,
    formerRelays,
    media,
    push,
    handlers: {
      [settings.chatHost]: (exchange: Exchange) =>
        (media.handlerOf(exchange.url.pathname) ?? host.handler)(exchange),
    },
    sockets: {
      ...push.sockets,
      ...Object.fromEntries(
        [...relays, ...formerRelays].map(({ url, connect }) => [new URL(url).hostname, connect]),
      ),
    },
  });
}
