import { parseAddress } from '../../utils/parseAddress';

/** Other schemes could open apps, including this one, or run a script. */
export const isWebAddress = (address: string): boolean =>
  /^https?:$/.test(parseAddress(address)?.protocol ?? '');
