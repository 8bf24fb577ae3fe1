import { PlainRoute } from './PlainRoute';

/** Browsers have no map of the system's. */
export const RouteMap = PlainRoute;
