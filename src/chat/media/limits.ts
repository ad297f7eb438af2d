/** Shorter recordings are discarded as accidental. */
export const VOICE_MIN_MS = 800;

/** The limits for media inside a message. */
export const VOICE_MAX_MS = 17_500;
export const IMAGE_MAX_BYTES = 19_494;
export const IMAGE_MAX_DIM = 1440;

/** The limits for files that are sent directly from phone to phone. */
export const VOICE_FILE_MAX_MS = 600_000;
export const IMAGE_FILE_MAX_BYTES = 10_000_000;
export const IMAGE_FILE_MAX_DIM = 2560;
/** The largest file after encryption. */
export const P2P_FILE_MAX_BYTES = 10_000_000;
