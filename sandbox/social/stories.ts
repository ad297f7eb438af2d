/*
 * Builds the events that fill the relays at the start. Residents make them through `say`, from a
 * kind, a text, tags and an age in minutes. Notes that get answers, reposts or reactions come
 * first, because later events need the finished note to point at it. The result is split by relay,
 * and a stranger's events join the square on request.
 */
import { nprofileEncode, npubEncode } from 'nostr-tools/nip19';
import type { NostrEvent } from 'nostr-tools/pure';
import {
  dadu,
  jonas,
  lena,
  mallory,
  mia,
  priya,
  type Resident,
  toAnswer,
  tomas,
  toNote,
} from './people.ts';

/** The events that are on the relays at the start. */
type Stories = {
  readonly square: readonly NostrEvent[];
  /** By relay: events that are published only there. */
  readonly elsewhere: readonly (readonly NostrEvent[])[];
};

/**
 * Nostr's event kinds; 10_002 is the list of relays that a person uses.
 */
const [PROFILE, NOTE, FOLLOWS, DELETE, REPOST, REACTION, RELAYS] = [0, 1, 3, 5, 6, 7, 10_002];

/**
 * Ages count in minutes, so a bare 50 below means fifty minutes ago, and a negative age lies in
 * the future.
 */
const HOUR = 60;
const DAY = 24 * HOUR;

/** Writes the notes of a small town, optionally with a troublemaker. Pictures are on the given host. */
export function tellStories(
  photoHost: string,
  friendRelays: readonly string[],
  hasTrouble: boolean,
): Stories {
  // The photo host accepts only lower-case letters before `.png`.
  const photo = (name: string) => `https://${photoHost}/${name}.png`;
  // Returns one or two events, so callers spread the result. The relay list is left out when no
  // relay is given. At 30 days, a profile is older than its owner's notes.
  const introduce = (person: Resident, display_name: string, about: string, relay?: string) => [
    person.say(
      PROFILE,
      JSON.stringify({
        name: person.name,
        display_name,
        about,
        picture: photo(person.name),
        lud16: `${person.name}@lightning.net.localhost`,
      }),
      [],
      30 * DAY,
    ),
    ...(relay ? [person.say(RELAYS, '', [['r', relay]], 30 * DAY)] : []),
  ];
  // The order must match `elsewhere`: Jonas and Priya name the first relay and have their extra
  // notes in its first list, Tomás the second.
  const [firstRelay, secondRelay] = friendRelays;

  const welcome = dadu.say(
    NOTE,
    'Welcome to the square! Say something, follow people, and tap a hashtag to see more: #welcome',
    [['t', 'welcome']],
    6 * DAY,
  );
  const hike = mia.say(
    NOTE,
    `Up at five, on the ridge at eight. Worth every step.\n${photo('ridge')}\n#hiking #alps`,
    [
      ['t', 'hiking'],
      ['t', 'alps'],
    ],
    5 * HOUR,
  );
  // Ages shrink along the thread (5, 4, then 3.8 hours), so each answer is newer than the note it
  // answers.
  const question = jonas.say(
    NOTE,
    'Which trail was that? Looks like the one above the lake.',
    toAnswer(hike),
    4 * HOUR,
  );
  const reply = mia.say(
    NOTE,
    'The very one. Bring a jacket, it is windy up there.',
    toAnswer(hike, question),
    3.8 * HOUR,
  );
  const bread = priya.say(
    NOTE,
    `Third try, and it finally rose. Recipe on https://${photoHost}/bread\n${photo('bread')} #baking`,
    [['t', 'baking']],
    2 * HOUR,
  );
  const fees = tomas.say(
    NOTE,
    'Fees are low tonight. Good time to tidy up old coins. #bitcoin',
    [['t', 'bitcoin']],
    50,
  );
  // The text names Mia by her encoded key, while the `p` tag holds the plain one.
  const thanks = lena.say(
    NOTE,
    `Thanks @${npubEncode(mia.key)} for the tip with the morning bus!`,
    [['p', mia.key]],
    35,
  );
  const market = lena.say(
    NOTE,
    `Saturday market: the first plums are here, and Ana keeps a bag for whoever comes late.\n${photo('market')} #market`,
    [['t', 'market']],
    12,
  );
  const late = tomas.say(NOTE, 'Save me a slice, I bring the butter.', toAnswer(bread), 1.5 * HOUR);
  const smallTalk = [
    `My neighbour’s cat has decided that it is my cat.\n${photo('cat')} #cats`,
    `First sail of the year. Cold hands, warm soup afterwards.\n${photo('lake')} #lake`,
    'The library is open on Sundays now. #books',
    `The sunflowers are taller than me, and they know it.\n${photo('garden')} #garden`,
    'Tried the new noodle place by the station: go early, the queue is long.',
    'Today I fixed a tap with a video and a lot of towels.',
  ].map((text, at) => {
    // Takes the tags from the text, so the two can't differ: "#cats" gives `['t', 'cats']`, and a
    // text without a hashtag gives no tags.
    const tags = [...text.matchAll(/#(\w+)/g)].map(([, word = '']) => ['t', word]);
    // The four authors take turns, and the notes are nine hours apart: the fifth text (`at` 4) is
    // by Jonas again, 45 hours old. The remainder stays within the list, so the cast holds.
    return [jonas, tomas, priya, lena][at % 4]?.say(
      NOTE,
      text,
      tags,
      (at + 1) * 9 * HOUR,
    ) as NostrEvent;
  });

  // The lists needn't be sorted by time, because each event has its own age. Reposts come in both
  // forms: Lena's carries the whole note as JSON, Jonas's only points to it.
  return {
    square: [
      ...introduce(dadu, 'Dadu', 'News from the makers of the app.'),
      ...introduce(mia, 'Mia Berg', 'Mountains, maps and too many photos.'),
      ...introduce(jonas, 'Jonas', 'I ask the questions.', firstRelay),
      ...introduce(priya, 'Priya', 'Bread and code, in this order.', firstRelay),
      ...introduce(tomas, 'Tomás', '', secondRelay),
      ...introduce(lena, 'Lena', 'Small garden, big plans.'),
      welcome,
      hike,
      question,
      reply,
      bread,
      fees,
      thanks,
      market,
      late,
      ...smallTalk,
      lena.say(REPOST, JSON.stringify(hike), toNote(hike), 3 * HOUR),
      jonas.say(REPOST, '', toNote(bread), HOUR),
      ...[jonas, priya, lena, tomas].map((person, at) =>
        person.say(REACTION, ['❤️', '👍', '❤️', '🤯'][at] as string, toNote(hike), 3 * HOUR - at),
      ),
      mia.say(REACTION, '👍', toNote(bread), 90),
      dadu.say(REACTION, '+', toNote(fees), 40),
      ...[mia, priya, jonas].map((person) => person.say(REACTION, '❤️', toNote(market), 9)),
      ...(hasTrouble ? makeTrouble(photoHost, [hike, bread]) : []),
    ],
    elsewhere: [
      [
        jonas.say(
          NOTE,
          'I also write on a relay of my own. You see this because you follow me.',
          [],
          20,
        ),
        priya.say(NOTE, 'Note to self: buy flour.', [], 15 * HOUR),
      ],
      // Written with another Nostr app.
      [
        tomas.say(
          NOTE,
          `Three blocks in a minute! Did you see that, nostr:${nprofileEncode({ pubkey: jonas.key })}?`,
          [['p', jonas.key]],
          25,
        ),
      ],
    ],
  };
}

/** Everything that a stranger can send to cause trouble. A relay that checks little would store it all. */
function makeTrouble(
  photoHost: string,
  [note, other]: readonly [NostrEvent, NostrEvent],
): NostrEvent[] {
  // In a plain object used as a lookup table, this key reaches the prototype instead of an entry.
  const name = '__proto__';
  // Starts with a right-to-left override, which reverses the letters on screen, and ends with six
  // accents stacked on one spot.
  const display_name = '\u202Eyrollam\u202C\u0301\u0301\u0301\u0301\u0301\u0301';
  const about = 'x'.repeat(280);
  const picture = `https://${photoHost}/missing.png`;
  const fromNextCentury = -75 * 365 * DAY;
  // Keeps the id and the signature of the real note, which no longer fit the new text.
  const forged = { ...note, content: 'I never said this.' };
  const everybody = Array.from({ length: 60 }, (_, at) => ['t', `tag${at}`]);
  // The deletion names notes by other people, though in Nostr only the author can delete a note.
  // The last two events are changed after they were made, so their ids don't match their contents.
  return [
    mallory.say(
      PROFILE,
      JSON.stringify({ name, display_name, about, picture, lud16: '<b>@' }),
      [],
      DAY,
    ),
    mallory.say(NOTE, 'I come from the future and lead every feed.', [], fromNextCentury),
    mallory.say(NOTE, 'W'.repeat(2000), everybody, 55),
    mallory.say(NOTE, `\u202E#drawkcab \u2066https://${photoHost}/missing.png`, [], 45),
    mallory.say(NOTE, '\n'.repeat(500), [], 44),
    mallory.say(NOTE, '', toAnswer(note, other), 43),
    mallory.say(
      DELETE,
      '',
      [
        ['e', note.id],
        ['e', other.id],
      ],
      42,
    ),
    mallory.say(REPOST, JSON.stringify(forged), toNote(note), 41),
    mallory.say(REACTION, '__proto__', toNote(note), 41),
    mallory.say(REACTION, 'constructor', toNote(other), 41),
    mallory.say(
      FOLLOWS,
      '',
      [note, other].map(({ pubkey }) => ['p', pubkey]),
      40,
    ),
    { ...mallory.say(NOTE, 'signed by nobody', [], 39), pubkey: note.pubkey },
    { ...forged, id: '0'.repeat(64) },
  ];
}
