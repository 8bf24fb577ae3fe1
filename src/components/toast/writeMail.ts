import { links } from '../../platform/links';
import { showToast } from './showToast';

/** Opens a mail to this address. Where the phone has no program for that, it says whom to write to. */
export const writeMail = (address: string): Promise<unknown> =>
  links
    .open(`mailto:${address}`)
    .catch(() => showToast({ type: 'info', message: `Please write to ${address}` }));
