import { StoreLinks } from '../config/storeLinks';
import { appPlatform } from '../platform/device';
import { links } from '../platform/links';

export const openStorePage = (): Promise<void> =>
  links
    .open(appPlatform === 'ios' ? StoreLinks.APP_STORE_LINK : StoreLinks.PLAY_STORE_LINK)
    .catch(() => undefined);
