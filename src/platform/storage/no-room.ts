import { en } from '../../core/text.ts';

const NAME = 'QuotaExceededError';

/** The user reads this when the phone's storage, or the app's quota, is full. */
export const NO_ROOM = en(
  'This phone is full. Until you free some space, nothing new can be saved.',
);

export const isNoRoom = (error: unknown): boolean => error instanceof Error && error.name === NAME;

/** The error that browsers themselves throw when the storage is full. */
export const noRoom = (): Error => new DOMException(NO_ROOM, NAME);
