import { en } from '../../core/text.ts';

const NAME = 'QuotaExceededError';

/** What the user reads when the phone's storage, or the app's share of it, is full. */
export const NO_ROOM = en(
  'This phone is full. Until you free some space, nothing new can be saved.',
);

export const isNoRoom = (error: unknown): boolean => error instanceof Error && error.name === NAME;

/** The error that browsers throw themselves where they notice that the storage is full. */
export const noRoom = (): Error => new DOMException(NO_ROOM, NAME);
