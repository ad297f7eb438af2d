/** One entry of the screen stack. The type grows with the rows of the table of screens. */
export type Route = { readonly kind: 'security' };
export type RouteKind = Route['kind'];
export type Push = (route: Route) => void;
