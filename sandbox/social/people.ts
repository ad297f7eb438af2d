import { createHash } from 'node:crypto';
import { type EventTemplate, finalizeEvent, getPublicKey, type NostrEvent } from 'nostr-tools/pure';

/** A person who writes in the sandbox's public feed. */
export type Resident = {
  readonly name: string;
  readonly key: string;
  /** Signs an event of this person, with a date so many minutes ago. */
  say(kind: number, content: string, tags?: string[][], minutesAgo?: number): NostrEvent;
};

/** Creates a person. The same name has the same key in every sandbox. */
function createResident(name: string): Resident {
  const secret = new Uint8Array(createHash('sha256').update(`person: ${name}`).digest());
  const sign = (event: EventTemplate) => finalizeEvent(event, secret);
  return {
    name,
    key: getPublicKey(secret),
    say: (kind, content, tags = [], minutesAgo = 0) =>
      sign({ kind, content, tags, created_at: Math.floor(Date.now() / 1000 - minutesAgo * 60) }),
  };
}

export const [dadu, mia, jonas, priya, tomas, lena, mallory] = [
  'dadu',
  'mia',
  'jonas',
  'priya',
  'tomas',
  'lena',
  'mallory',
].map(createResident) as [Resident, Resident, Resident, Resident, Resident, Resident, Resident];

/** The people whom new users are advised to follow. */
export const SEED_FOLLOWS = [dadu, mia, jonas, priya, tomas, lena].map(({ key }) => key);

/** The tags of a reaction to a note, or of a repost. */
export const toNote = ({ id, pubkey }: NostrEvent): string[][] => [
  ['e', id],
  ['p', pubkey],
];

/** The tags of a reply in a thread. By default it replies to the first note. */
export const toAnswer = (root: NostrEvent, parent = root): string[][] => [
  ['e', root.id, '', 'root'],
  ['e', parent.id, '', 'reply'],
  ['p', parent.pubkey],
];
