import type { NostrEvent } from '../core/nostr/events.ts';

/** Creates different ids and keys for tests. */
export const hexId = (name: string | number): string =>
  Buffer.from(String(name)).toString('hex').padStart(64, '0');

export const [ME, ANN, BOB] = ['me', 'ann', 'bob'].map(hexId) as [string, string, string];

let count = 0;

/** An event whose signature was already checked. */
export const event = (kind: number, fields: Partial<NostrEvent> = {}): NostrEvent => ({
  id: hexId(`event ${count++}`),
  pubkey: ANN,
  created_at: 1000,
  kind,
  tags: [],
  content: '',
  sig: '',
  ...fields,
});
