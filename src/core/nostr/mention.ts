import { bytesToHex } from '../bytes.ts';
import { bech32Decode } from './bech32.ts';
import { pubkeyForHandle } from './nip05.ts';

/** The key that a mention names: "@npub1…", or "@" and a handle of the chat service's directory. */
export function mentionTarget(mention: string): string | null {
  const name = mention.slice(1);
  if (!name.startsWith('npub1')) return pubkeyForHandle(name);
  try {
    const { hrp, bytes } = bech32Decode(name);
    return hrp === 'npub' && bytes.length === 32 ? bytesToHex(bytes) : null;
  } catch {
    return null;
  }
}
