import type { IncomingMessage } from 'node:http';
import type { NostrEvent } from 'nostr-tools/pure';
import type { WebSocket } from 'ws';
import type { Settings } from '../../src/settings.ts';

const WRAP_KIND = 1059;
const TOKEN = /^[0-9a-f]{64}$/;

/** Wakes phones: it knows which of them belongs to which key, and hears when a relay has something for one. */
export function createPush({ pushService }: Settings) {
  const phones = new Map<string, WebSocket>();
  /** By token, the key whose messages wake the phone. */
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
    /** By token, whose messages wake which phone. */
    owners: owners as ReadonlyMap<string, string>,
    get pushCount(): number {
      return pushCount;
    },
    /** What the gateway answers to a phone that has proved its key. */
    register({ npub, token }: Readonly<Record<string, unknown>>) {
      if (typeof token !== 'string' || !TOKEN.test(token)) return { ok: false, error: 'no token' };
      owners.set(token, String(npub));
      return { ok: true };
    },
    /** Whoever knows the token may take it back, also twice: the first answer may have got lost. */
    unregister({ token }: Readonly<Record<string, unknown>>) {
      if (typeof token !== 'string' || !TOKEN.test(token)) return { ok: false, error: 'no token' };
      owners.delete(token);
      return { ok: true };
    },
    /** The maker's relay has taken an event. One that expires (NIP-40) is no message, and wakes nobody. */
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
