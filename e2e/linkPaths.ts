import { paths } from '../src/constants/paths';

/** The paths of all links, with "x" for each parameter. */
export const everyPath = Object.keys(paths).map((path) => path.replace(/:\w+\??/g, 'x'));
