import { bytesToHex } from '../../core/bytes.ts';
import { settings } from '../../settings.ts';
import { openWebSocket } from '../http.ts';
import { deviceTable, type Table } from '../storage/table.ts';

/** Wakes the app when somebody who knows the phone's token sends a push. */
export type DaduPush = {
  /** False if pushes don't work at the moment. */
  ensureConfigured(): Promise<boolean>;
  getToken(): Promise<string>;
  /** Calls back at each push. Pushes carry no content. */
  subscribe(listener: () => void): () => void;
};

const AGAIN_MS = 5000;
/** A network that never answers must not block the caller for longer. */
const OPEN_LIMIT_MS = 10_000;

/** A closed browser page can't be woken. This one receives its pushes while it is running. */
export function createPush(open: (path: string) => WebSocket, table: Table): DaduPush {
  const listeners = new Set<() => void>();
  /** Whether the push service is connected; null before the first attempt. */
  let line: Promise<boolean> | null = null;

  async function readToken(): Promise<string | null> {
    const saved = await table.get('token');
    return typeof saved === 'string' ? saved : null;
  }

  async function getToken(): Promise<string> {
    const saved = await readToken();
    if (saved) return saved;
    const token = bytesToHex(crypto.getRandomValues(new Uint8Array(32)));
    await table.put({ token });
    return token;
  }

  function connect(token: string): Promise<boolean> {
    line ??= new Promise((resolve) => {
      const socket = open(`/?token=${token}`);
      const limit = setTimeout(() => socket.close(), OPEN_LIMIT_MS);
      socket.onopen = () => {
        clearTimeout(limit);
        resolve(true);
      };
      socket.onmessage = () => {
        for (const listener of listeners) listener();
      };
      socket.onclose = () => {
        clearTimeout(limit);
        resolve(false);
        line = null;
        setTimeout(() => connect(token), AGAIN_MS);
      };
    });
    return line;
  }

  return {
    ensureConfigured: async () => connect(await getToken()),
    getToken,
    subscribe(listener) {
      listeners.add(listener);
      // Without a token the phone gets no pushes, so there is nothing to connect.
      readToken()
        .then((token) => (token ? connect(token) : false))
        .catch(() => {});
      return () => void listeners.delete(listener);
    },
  };
}

/** Null if there is no push service. */
export const pushNative: DaduPush | null = settings.pushService
  ? createPush((path) => openWebSocket(settings.pushService + path), deviceTable('dadu-push'))
  : null;
