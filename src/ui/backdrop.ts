/**
 * Marks for `focus-ring.css`. A backdrop fills the screen, so its focus ring is drawn around the element with
 * the second mark, such as the handle of a sheet.
 */
export const BACKDROP = { dataSet: { backdrop: true } };
export const BACKDROP_RING = { dataSet: { backdropRing: true } };
