/** In UTF-16 units. */
export const MAX_NOTE_LENGTH = 1000;
/** The address of a photo, which ends its note, fits into this. */
const PHOTO_ROOM = 100;

/** How long the user's own words may be. */
export const roomForWords = (hasPhoto: boolean): number =>
  hasPhoto ? MAX_NOTE_LENGTH - PHOTO_ROOM : MAX_NOTE_LENGTH;
