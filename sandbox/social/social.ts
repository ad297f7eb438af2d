import type { Settings } from '../../src/settings.ts';
import { drawAvatar } from '../accounts/avatar.ts';
import { createRelay } from '../chat/relay.ts';
import { createHost, createJsonHost, Refusal } from '../host.ts';
import { type SocketHandler, sendText, withCors } from '../server.ts';
import { greetNewcomers } from './neighbours.ts';
import { SEED_FOLLOWS } from './people.ts';
import { PICTURES } from './pictures.ts';
import { tellStories } from './stories.ts';

const PHOTO_HOST = 'photos.net.localhost';
const FRIEND_RELAYS = ['wss://friends-1.net.localhost', 'wss://friends-2.net.localhost'];

/** The public feed: its relay, two relays of people who publish elsewhere, and a server for pictures. */
export function createSocial({ socialRelays: [url = ''] }: Settings) {
  const relay = createRelay(url);
  const friends = FRIEND_RELAYS.map((friendUrl) => createRelay(friendUrl));
  let isPeopled = false;
  let hasTrouble = false;

  /** Adds the people's notes when the first visitor comes, because most sandboxes never have one. */
  function people(): void {
    if (isPeopled) return;
    isPeopled = true;
    const { square, elsewhere } = tellStories(PHOTO_HOST, FRIEND_RELAYS, hasTrouble);
    for (const event of square) relay.store.add(event);
    for (const [at, events] of elsewhere.entries()) {
      for (const event of events) friends[at]?.store.add(event);
    }
  }

  const seeds = createJsonHost(({ url: { pathname } }) => {
    if (pathname !== '/seed-follows.json') throw new Refusal(404, { error: 'Not found' });
    return { pubkeys: SEED_FOLLOWS };
  });
  const photos = createHost(
    withCors(({ url: { pathname }, response }) => {
      const [, name] = /^\/([a-z]+)\.png$/.exec(pathname) ?? [];
      if (!name || name === 'missing') return sendText(response, 404, 'Not found');
      // The file name ends with ".png", so the app shows a picture. The real type is in the header.
      const picture = PICTURES[name];
      if (picture) return sendText(response, 200, picture, 'image/svg+xml');
      response.writeHead(200, { 'content-type': 'image/png' }).end(drawAvatar(name, 'light'));
    }),
  );
  const welcome =
    (connect: SocketHandler): SocketHandler =>
    (...visit) => {
      people();
      connect(...visit);
    };

  return {
    relay,
    friends,
    seeds,
    photos,
    /** Leaves the public feed without any notes. */
    leaveEmpty(): void {
      isPeopled = true;
    },
    /**
     * Adds a stranger who sends everything that could cause trouble. Must be called before the first
     * visitor comes.
     */
    letTroubleIn(): void {
      hasTrouble = true;
    },
    /** From now on, people react to the first note of each new user. */
    greetNewcomers: () => greetNewcomers(relay),
    handlers: { [new URL(url).hostname]: seeds.handler, [PHOTO_HOST]: photos.handler },
    sockets: Object.fromEntries(
      [relay, ...friends].map((each) => [new URL(each.url).hostname, welcome(each.connect)]),
    ),
  };
}
