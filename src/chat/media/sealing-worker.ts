import { b64decodeBytes, bytesToHex } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { serveWork } from '../../platform/media/connect-worker.ts';
import { isSafeJpeg } from './jpeg.ts';
import { fileDecrypt, fileSeal } from './sealed-file.ts';

/** Encryption runs in a worker because it would block the page: a photo can have 10 MB. */
export type SealingWork = {
  /** Encrypts a file. `f` in the result is the digest of the encrypted file, which serves as its name. */
  seal(base64: string, key: Uint8Array, nonce: Uint8Array): Promise<SealedFile>;
  /** Decrypts a file. Null if the key is wrong. */
  open(blob: Uint8Array, key: string): Promise<OpenedFile | null>;
  digest(blob: Uint8Array): Promise<string>;
};

export type OpenedFile = {
  /** The browser keeps a large blob outside the app's memory. */
  readonly blob: Blob;
  /** Whether the file may be shown as a picture. */
  readonly isSafeJpeg: boolean;
};

export type SealedFile = {
  readonly blob: Uint8Array<ArrayBuffer>;
  readonly key: string;
  readonly f: string;
};

const digest = (blob: Uint8Array): string => bytesToHex(sha256(blob));

serveWork({
  async seal(base64, key, nonce) {
    const sealed = fileSeal(b64decodeBytes(base64), key, nonce);
    return { ...sealed, f: digest(sealed.blob) };
  },
  async open(blob, key) {
    const plain = fileDecrypt(blob, key);
    return plain && { blob: new Blob([plain]), isSafeJpeg: isSafeJpeg(plain) };
  },
  digest: async (blob) => digest(blob),
} satisfies SealingWork);
