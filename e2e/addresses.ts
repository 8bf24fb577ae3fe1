import { paths } from '../src/constants/paths';

/** Every path that a link can have, with its parameters filled in. */
export const everyPath = Object.keys(paths).map((path) => path.replace(/:\w+\??/g, 'x'));
