import { links } from '../../platform/links';
import { showToast } from './showToast';

/** Opens a new email to this address. If the phone has no mail app, a toast shows the address. */
export const writeMail = (address: string): Promise<unknown> =>
  links
    .open(`mailto:${address}`)
    .catch(() => showToast({ type: 'info', message: `Please write to ${address}` }));
