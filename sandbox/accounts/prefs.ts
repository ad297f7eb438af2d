import type { People, Person } from './people.ts';

const PUBKEY = /^[0-9a-f]{64}$/;
const HANDLE = /^[a-z0-9]{3,16}$/;

/** Answers "/api_prefs.php": reads the signed-in person's data, links a Nostr key or claims a handle. */
export function answerPrefs(fields: URLSearchParams, people: People, person: Person | null) {
  const op = fields.get('op');
  if (op === 'get') {
    return person
      ? { ok: true, auth: true, avatar_key: person.avatarKey, email: person.email }
      : { ok: true, auth: false };
  }
  if (op !== 'link_npub' && op !== 'claim_handle') return refuse('unknown-op');
  if (!person) return refuse('not-signed-in');
  return op === 'link_npub'
    ? linkKey(person, fields.get('pubkey') ?? '')
    : claimHandle(person, fields.get('handle') ?? '', people);
}

function linkKey(person: Person, pubkey: string) {
  if (!PUBKEY.test(pubkey)) return refuse('invalid-key');
  person.pubkey = pubkey;
  // Until the person has chosen a handle, the app gets one made from the key's first digits.
  return { ok: true, handle: person.handle ?? `dadu${pubkey.slice(0, 6)}` };
}

function claimHandle(person: Person, handle: string, people: People) {
  if (!HANDLE.test(handle)) return refuse('invalid-handle');
  if (!person.pubkey) return refuse('no-linked-key');
  if (person.handle) return refuse('handle-locked');
  if (people.all().some((other) => other.handle === handle)) return refuse('handle-taken');
  person.handle = handle;
  return { ok: true, handle };
}

const refuse = (error: string) => ({ ok: false, error });
