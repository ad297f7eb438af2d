import { bytesToHex } from '../bytes.ts';
import { bech32Decode } from './bech32.ts';

/**
 * The public key in an npub or nprofile (NIP-19); null for any other text. Other programs put "nostr:" in
 * front of it, in notes and in QR codes (NIP-21).
 */
export function readPersonKey(text: string): string | null {
  try {
    const { hrp, bytes } = bech32Decode(text.replace(/^nostr:/i, ''));
    const key = hrp === 'nprofile' ? readProfileKey(bytes) : hrp === 'npub' ? bytes : null;
    return key?.length === 32 ? bytesToHex(key) : null;
  } catch {
    return null;
  }
}

/** The first entry of type 0 in a TLV list (type, length, value). */
function readProfileKey(entries: Uint8Array): Uint8Array | null {
  for (let at = 0; at + 2 <= entries.length; at += 2 + (entries[at + 1] as number)) {
    const end = at + 2 + (entries[at + 1] as number);
    if (entries[at] === 0) return end <= entries.length ? entries.subarray(at + 2, end) : null;
  }
  return null;
}
