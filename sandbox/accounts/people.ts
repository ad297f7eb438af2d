import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

export type Person = {
  readonly email: string;
  readonly avatarKey: string;
  /** The Nostr key that the app linked, in hex. */
  pubkey: string | null;
  /** The name that the person chose. It can't be changed. */
  handle: string | null;
};

type Login = { readonly person: Person; readonly salt: Buffer; readonly hash: Buffer };

/** All accounts and their sessions. */
export function createPeople() {
  const logins = new Map<string, Login>();
  const sessions = new Map<string, Person>();

  function add(email: string, password: string): Person {
    const person: Person = {
      email,
      avatarKey: randomBytes(8).toString('hex'),
      pubkey: null,
      handle: null,
    };
    const salt = randomBytes(16);
    logins.set(email.toLowerCase(), { person, salt, hash: scryptSync(password, salt, 32) });
    return person;
  }

  return {
    add,
    find: (email: string): Person | null => logins.get(email.toLowerCase())?.person ?? null,
    all: (): readonly Person[] => [...logins.values()].map(({ person }) => person),

    /** Returns the person if the password is right. An unknown e-mail address gets a new account. */
    checkPassword(email: string, password: string): Person | null {
      const login = logins.get(email.toLowerCase());
      if (!login) return add(email, password);
      const isRight = timingSafeEqual(scryptSync(password, login.salt, 32), login.hash);
      return isRight ? login.person : null;
    },

    startSession(person: Person): string {
      const id = randomBytes(24).toString('base64url');
      sessions.set(id, person);
      return id;
    },
    personOf: (session: string): Person | null => sessions.get(session) ?? null,
    endSession: (session: string): boolean => sessions.delete(session),
    endSessions: (): void => sessions.clear(),
  };
}

export type People = ReturnType<typeof createPeople>;
