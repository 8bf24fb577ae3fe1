import { PlainRoute } from './PlainRoute';

/** Browsers have no built-in map. */
export const RouteMap = PlainRoute;
