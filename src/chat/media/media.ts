import type { ChatMessage } from '../chat-state.ts';
import type { ChatEnvelope } from '../envelope.ts';
import { contentOf } from '../read-envelope.ts';
import { remember } from '../remember.ts';

/** The sound or picture that a message brings. */
export type Media = Voice | Photo;
export type Voice = {
  readonly kind: 'voice';
  readonly durationMs: number;
  readonly source: MediaSource;
};
/** How large it is says its sender. */
export type Photo = {
  readonly kind: 'image';
  readonly width: number;
  readonly height: number;
  readonly source: MediaSource;
};

/** In base64, in the message itself. */
export type MediaSource = { readonly in: 'message'; readonly base64: string };

/** Null for texts. */
export const mediaOf = remember((message: ChatMessage): Media | null =>
  readMedia(contentOf(message).envelope),
);

function readMedia(envelope: ChatEnvelope | null): Media | null {
  switch (envelope?.t) {
    case 'voice':
      return {
        kind: 'voice',
        durationMs: envelope.d,
        source: { in: 'message', base64: envelope.x },
      };
    case 'image':
      return {
        kind: 'image',
        width: envelope.w,
        height: envelope.h,
        source: { in: 'message', base64: envelope.x },
      };
    default:
      return null;
  }
}

/** Minutes and seconds: "0:07". */
export function voiceDurationLabel(ms: number): string {
  const seconds = Math.max(0, Math.round(ms / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
