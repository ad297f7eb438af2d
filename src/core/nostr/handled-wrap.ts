import type { UnwrappedDm } from './gift-wrap.ts';

/** A gift wrap that was opened, or proved to hold nothing for us: it need never be opened again. */
export type HandledWrap = {
  readonly id: string;
  /** Null when nothing in it is for us. */
  readonly dm: UnwrappedDm | null;
  /** It comes late: it lay on a relay or on another phone, or its sender was offline. */
  readonly hadWaited: boolean;
  /** A relay got it just now, whatever its date: on no other phone of the user's it can have been read before. */
  readonly isNews?: boolean;
};
