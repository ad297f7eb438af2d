import { b64DecodedLen } from '../chat/frame-budget.ts';
import { uploadFile } from '../chat/media/file-rail.ts';
import type { ChatCrypto } from '../core/nostr/chat-signer.ts';

/** A photo as the phone's image picker returns it. */
export type SocialImage = { readonly base64: string; readonly mime: 'jpeg' };

export const SOCIAL_IMAGE_MAX_BYTES = 1_500_000;
export const SOCIAL_IMAGE_MAX_DIM = 2000;

const TIMEOUT_MS = 30_000;

/** Uploads a photo to a public server and returns its URL. */
export async function uploadSocialImage(
  crypto: ChatCrypto,
  { base64, mime }: SocialImage,
): Promise<string> {
  if (b64DecodedLen(base64) > SOCIAL_IMAGE_MAX_BYTES) throw new Error('too large');
  return uploadFile(crypto, { image: base64, ext: mime }, TIMEOUT_MS);
}
