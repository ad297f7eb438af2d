import { b64encode } from '../../core/bytes.ts';
import { askChatService } from '../../core/chat-service.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { httpRequest } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { SEALED_EXTRA_BYTES } from './sealed-file.ts';

/** The largest file that the chat service accepts, measured before encryption. */
const CHAT_FILE_MAX_BYTES = 1_200_000;
const FILE_URL_PREFIX = `https://${settings.chatHost}/uploads/`;

const TIMEOUT_MS = 60_000;

/**
 * Downloads a sealed file from the chat service; null if it isn't there. Other addresses are never
 * requested.
 */
export async function fetchChatFile(url: string): Promise<Uint8Array | null> {
  if (!settings.chatHost || !url.startsWith(FILE_URL_PREFIX)) return null;
  const response = await httpRequest(url, { signal: AbortSignal.timeout(TIMEOUT_MS) });
  return response.ok ? new Uint8Array(await response.arrayBuffer()) : null;
}

/** Uploads a sealed file to the chat service and returns its URL. The key isn't uploaded. */
export async function uploadChatFile(crypto: ChatCrypto, blob: Uint8Array): Promise<string> {
  if (blob.length > CHAT_FILE_MAX_BYTES + SEALED_EXTRA_BYTES) throw new Error('too large');
  return uploadFile(crypto, { image: b64encode(blob), ext: 'bin' }, TIMEOUT_MS);
}

/** Uploads any file, given in base64, to the chat service and returns its URL. */
export async function uploadFile(
  crypto: ChatCrypto,
  fields: { readonly image: string; readonly ext: string },
  timeoutMs: number,
): Promise<string> {
  const call = { path: '/upload.php', op: 'upload', fields, timeoutMs } as const;
  const { ok, url, error } = await askChatService(crypto, call);
  if (ok === true && typeof url === 'string') return url;
  throw new Error(typeof error === 'string' ? error : 'upload refused');
}
