import type { Table } from './table.ts';

/**
 * An encrypted text. It can only be decrypted with the key of its level, and with the name under which it
 * was stored.
 */
export type SealedText = {
  readonly level: Level;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly bytes: ArrayBuffer;
};
export type Level = 'default' | 'hardware';

export async function sealText(
  key: CryptoKey,
  level: Level,
  name: string,
  user: string,
  text: string,
): Promise<SealedText> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const plain = new TextEncoder().encode(JSON.stringify({ user, text }));
  const bytes = await crypto.subtle.encrypt(methodFor(name, iv), key, plain);
  return { level, iv, bytes };
}

/** Null if the key or the name is wrong, or if the bytes are damaged. Trying again doesn't help. */
export async function openText(
  key: CryptoKey,
  name: string,
  { iv, bytes }: SealedText,
): Promise<string | null> {
  try {
    const plain = await crypto.subtle.decrypt(methodFor(name, iv), key, bytes);
    return JSON.parse(new TextDecoder('utf-8', { ignoreBOM: true }).decode(plain)).text;
  } catch {
    return null;
  }
}

const methodFor = (name: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams => ({
  name: 'AES-GCM',
  iv,
  additionalData: new TextEncoder().encode(name),
});

/** An AES key that this browser can use but no script can read (non-extractable). */
export async function loadKey(table: Table, name: string): Promise<CryptoKey> {
  const stored = await table.get(name);
  if (stored) return stored as CryptoKey;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  await table.put({ [name]: key });
  return key;
}
