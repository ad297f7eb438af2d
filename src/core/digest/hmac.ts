import { absorbSha256, finishSha256, SHA256_START, type Sha256State, sha256 } from './sha256.ts';

const BLOCK_BYTES = 64;

/** The two SHA-256 states after the padded key, so that several messages can share this work. */
type HmacKey = { readonly inner: Sha256State; readonly outer: Sha256State };

/** HMAC-SHA256 (RFC 2104). */
export function hmacSha256(key: Uint8Array, message: Uint8Array): Uint8Array<ArrayBuffer> {
  const prepared = prepareHmacKey(key);
  const mac = hmacWith(prepared, message);
  wipeHmacKey(prepared);
  return mac;
}

export function prepareHmacKey(key: Uint8Array): HmacKey {
  const block = new Uint8Array(BLOCK_BYTES);
  block.set(key.length > BLOCK_BYTES ? sha256(key) : key);
  const inner = stateAfter(block, 0x36);
  const outer = stateAfter(block, 0x36 ^ 0x5c);
  block.fill(0);
  return { inner, outer };
}

export function hmacWith(key: HmacKey, message: Uint8Array): Uint8Array<ArrayBuffer> {
  return finishSha256(key.outer, BLOCK_BYTES, finishSha256(key.inner, BLOCK_BYTES, message));
}

export function wipeHmacKey(key: HmacKey): void {
  key.inner.fill(0);
  key.outer.fill(0);
}

/** The SHA-256 state after this block, XORed with the mask in place. */
function stateAfter(block: Uint8Array, mask: number): Sha256State {
  for (let i = 0; i < BLOCK_BYTES; i += 1) block[i] = (block[i] ?? 0) ^ mask;
  const state = SHA256_START.slice();
  absorbSha256(state, block, BLOCK_BYTES);
  return state;
}
