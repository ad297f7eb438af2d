/*
 * Feeds inputs of 0 to 599 bytes through the digests, ciphers and encoders and returns the results
 * as texts, so that two engines can be compared by comparing two arrays. Everything follows from
 * the loop's counter, without random values or the time, so each run gives the same list.
 */
import { xrpTxHashHex } from '../src/chains/xrp/hash.ts';
import { asciiBytes, b64encode, b64url, bytesToHex } from '../src/core/bytes.ts';
import { chacha20 } from '../src/core/chacha20.ts';
import { claimMac } from '../src/core/claims.ts';
import { blake2b } from '../src/core/digest/blake2b.ts';
import { hkdfSha256 } from '../src/core/digest/hkdf.ts';
import { keccak256 } from '../src/core/digest/keccak256.ts';
import { sha256 } from '../src/core/digest/sha256.ts';
import { sha512_256Hex, sha512Hex } from '../src/core/digest/sha512.ts';
import { nip44Decrypt, nip44Encrypt } from '../src/core/nip44.ts';

/** The results of all primitives for fixed inputs, called often enough that the engine optimises them. */
export function primitiveOutputs(): string[] {
  const outputs: string[] = [];
  for (let length = 0; length < 600; length += 1) {
    // Values above 255 wrap around in a byte: at length 20, index 10 gives 330, which is stored as
    // 74.
    const data = Uint8Array.from({ length }, (_, i) => i * 31 + length);
    const key = sha256(data);
    const nonce = keccak256(data);
    // A decoder may drop a leading byte order mark, and the two characters take two and four bytes
    // in UTF-8. Either kind of mistake would make the decrypted text differ from this one.
    const text = `\uFEFF${'é🍕'.repeat(length)}`;
    const payload = nip44Encrypt(text, key, nonce);
    outputs.push(
      bytesToHex(key),
      bytesToHex(nonce),
      sha512Hex(data),
      sha512_256Hex(data),
      xrpTxHashHex(data),
      b64url(blake2b(data, 1 + (length % 64))),
      b64encode(chacha20(key, nonce.subarray(0, 12), data)),
      bytesToHex(hkdfSha256(data, nonce, asciiBytes('info'), length)),
      claimMac('st_00', 'ABCD-EFGH', payload),
      nip44Decrypt(payload, key) === text ? payload : 'changed on the way',
    );
  }
  return outputs;
}
