/*
 * Makes chat messages and opened wraps for tests, with defaults for whatever a test doesn't care
 * about. Ids come from a shared counter, so two messages are never taken for duplicates unless a
 * test passes the same id.
 */
import { asciiBytes, bytesToHex } from '../core/bytes.ts';
import { sha256 } from '../core/digest/sha256.ts';
import type { ChatMessage } from './chat-state.ts';
import type { HandledWrap } from './incoming.ts';

/** For tests: a made-up public key. */
export const testKey = (number: number): string => number.toString(16).padStart(64, '0');

let made = 0;

/**
 * Hashing the counter gives ids with the 64 hex digits of real ones, and the same ones in each
 * run.
 */
function nextId(): string {
  made += 1;
  return bytesToHex(sha256(asciiBytes(String(made))));
}

type Options = {
  readonly id?: string;
  readonly sealId?: string;
  readonly rumorId?: string;
  readonly at?: number;
  readonly hadWaited?: boolean;
};

/** For tests: an opened wrap that has just arrived. */
export function testWrap(sender: string, content: string, options: Options = {}): HandledWrap {
  const { id = nextId(), sealId = nextId(), rumorId = nextId(), hadWaited = false } = options;
  const now = Date.now();
  // `at` and `created_at` are in seconds, but `receivedAt` is in milliseconds.
  const created_at = options.at ?? Math.floor(now / 1000);
  const rumor = { pubkey: sender, created_at, kind: 14 as const, tags: [], content };
  return {
    id,
    hadWaited,
    dm: { rumor, senderPub: sender, wrapId: id, sealId, rumorId, receivedAt: now },
  };
}

export const testMessage = (text: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  wrapId: nextId(),
  mine: false,
  at: 1000,
  text,
  ...fields,
});
