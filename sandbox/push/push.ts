import type { IncomingMessage } from 'node:http';
import type { NostrEvent } from 'nostr-tools/pure';
import type { WebSocket } from 'ws';
import type { Settings } from '../../src/settings.ts';

const WRAP_KIND = 1059;
const TOKEN = /^[0-9a-f]{64}$/;

/** The push service. It wakes a phone when the relay has received a message for the phone's key. */
export function createPush({ pushService }: Settings) {
  const phones = new Map<string, WebSocket>();
  /** Maps each phone's token to the key whose messages wake it. */
  const owners = new Map<string, string>();
  let pushCount = 0;

  function connect(phone: WebSocket, { url }: IncomingMessage): void {
    const token = new URL(url ?? '/', 'ws://push').searchParams.get('token') ?? '';
    if (!TOKEN.test(token)) {
      phone.close();
      return;
    }
    phones.set(token, phone);
    phone.on('close', () => {
      if (phones.get(token) === phone) phones.delete(token);
    });
  }

  return {
    sockets: { [new URL(pushService).hostname]: connect },
    /** Maps each phone's token to the key whose messages wake it. */
    owners: owners as ReadonlyMap<string, string>,
    get pushCount(): number {
      return pushCount;
    },
    /** Registers a phone that has proved its key. */
    register({ npub, token }: Readonly<Record<string, unknown>>) {
      if (typeof token !== 'string' || !TOKEN.test(token)) return { ok: false, error: 'no token' };
      owners.set(token, String(npub));
      return { ok: true };
    },
    /** Needs only the token, and may be repeated, because the first answer can get lost. */
    unregister({ token }: Readonly<Record<string, unknown>>) {
      if (typeof token !== 'string' || !TOKEN.test(token)) return { ok: false, error: 'no token' };
      owners.delete(token);
      return { ok: true };
    },
    /**
     * Called for each event that the relay stores. An event that expires (NIP-40) isn't a message, so it
     * wakes no phone.
     */
    hear({ kind, tags }: NostrEvent): void {
      if (kind !== WRAP_KIND || tags.some(([name]) => name === 'expiration')) return;
      for (const [token, owner] of owners) {
        const phone = phones.get(token);
        if (!phone || !tags.some(([name, key]) => name === 'p' && key === owner)) continue;
        pushCount += 1;
        phone.send('{}');
      }
    },
  };
}

export type Push = ReturnType<typeof createPush>;
