import { useEffect } from 'react';
import { deepLinkGetInitialURL, deepLinkSubscribe, openLink } from './linkService';

/** Opens the link that started the app, then those that arrive while it runs. */
export function useLinks(isReady: boolean): void {
  useEffect(() => {
    if (!isReady) return;
    deepLinkGetInitialURL().then(
      (url) => url && openLink(url),
      () => undefined,
    );
    return deepLinkSubscribe();
  }, [isReady]);
}
