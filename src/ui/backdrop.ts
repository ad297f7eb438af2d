/**
 * Marks for `focus-ring.css`. A backdrop fills the screen, so its focus ring is drawn around the sheet that
 * it closes.
 */
export const BACKDROP = { dataSet: { backdrop: true } };
export const BACKDROP_RING = { dataSet: { backdropRing: true } };
