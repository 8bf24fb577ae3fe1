import { parseAddress } from '../../utils/parseAddress';

/** Everything else would open an app, this one too, or run as a script. */
export const isWebAddress = (address: string): boolean =>
  /^https?:$/.test(parseAddress(address)?.protocol ?? '');
