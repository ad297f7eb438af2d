/*
 * Verifies and unwraps the posted gift wraps one by one with nostr-tools, then posts back the
 * milliseconds this took, without the message transfer.
 */
import { unwrapEvent } from 'nostr-tools/nip59';
import { type NostrEvent, verifyEvent } from 'nostr-tools/pure';

type Work = { readonly wraps: readonly NostrEvent[]; readonly secret: readonly number[] };

self.addEventListener('message', ({ data }: MessageEvent<Work>) => {
  const secret = Uint8Array.from(data.secret);
  const start = performance.now();
  for (const wrap of data.wraps) if (verifyEvent(wrap)) unwrapEvent(wrap, secret);
  self.postMessage(performance.now() - start);
});
