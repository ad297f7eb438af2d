/** In UTF-16 code units. */
export const MAX_NOTE_LENGTH = 1000;
/** Characters that are reserved for the photo's URL at the end of the note. */
const PHOTO_ROOM = 100;

/** The maximum length of the user's text. */
export const roomForWords = (hasPhoto: boolean): number =>
  hasPhoto ? MAX_NOTE_LENGTH - PHOTO_ROOM : MAX_NOTE_LENGTH;
