/** For `focus-ring.css`: the ring of a backdrop, which is as large as the screen, shows around what it closes. */
export const BACKDROP = { dataSet: { backdrop: true } };
export const BACKDROP_RING = { dataSet: { backdropRing: true } };
