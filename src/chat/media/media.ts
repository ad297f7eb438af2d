import { remember } from '../../core/remember.ts';
import type { ChatMessage } from '../chat-state.ts';
import { contentOf } from '../read-envelope.ts';

/** The voice message or photo in a message. */
export type Media = Voice | Photo;
export type Voice = {
  readonly kind: 'voice';
  readonly durationMs: number;
  readonly source: MediaSource;
};
/** The size is what the sender states; the file may differ. */
export type Photo = {
  readonly kind: 'image';
  readonly width: number;
  readonly height: number;
  readonly source: MediaSource;
  /** A small preview in base64. It is shown while the file isn't available. */
  readonly small?: string | undefined;
};

/**
 * Where the media is: in the message itself as base64, or encrypted in this phone's files or on the chat
 * service.
 */
export type MediaSource =
  | { readonly in: 'message'; readonly base64: string }
  | { readonly in: 'phone'; readonly name: string; readonly key: string }
  | { readonly in: 'service'; readonly url: string; readonly key: string };

/** The media of a message; null if it has none. */
export const mediaOf = remember((message: ChatMessage): Media | null => {
  const { envelope } = contentOf(message);
  switch (envelope?.t) {
    case 'voice':
      return voice(envelope.d, { in: 'message', base64: envelope.x });
    case 'image':
      return photo(envelope, { in: 'message', base64: envelope.x });
    case 'file':
    case 'p2pfile': {
      const { y: key } = envelope;
      const source: MediaSource =
        envelope.t === 'file'
          ? { in: 'service', url: envelope.r, key }
          : { in: 'phone', name: envelope.f, key };
      if (envelope.k === 'voice') return voice(envelope.d, source);
      return { ...photo(envelope, source), small: 'x' in envelope ? envelope.x : undefined };
    }
    default:
      return null;
  }
});

const voice = (durationMs: number, source: MediaSource): Voice => ({
  kind: 'voice',
  durationMs,
  source,
});

const photo = (
  { w, h }: { readonly w: number; readonly h: number },
  source: MediaSource,
): Photo => ({ kind: 'image', width: w, height: h, source });

/** Formats a duration as minutes and seconds: "0:07". */
export function voiceDurationLabel(ms: number): string {
  const seconds = Math.max(0, Math.round(ms / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
