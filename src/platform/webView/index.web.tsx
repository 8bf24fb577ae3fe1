import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { parseAddress } from '../../utils/parseAddress';
import type { WebPageProps } from './types';

/** The address that a page tells of itself. No page can tell another's. */
export function addressTold({ data, origin }: Pick<MessageEvent, 'data' | 'origin'>): string | undefined {
  const address = data?.address;
  return typeof address === 'string' && parseAddress(address)?.origin === origin ? address : undefined;
}

/** A page of the web inside the app. Browsers hide its address from us: the page has to post it. */
export function WebPage({ url, label, onLoaded }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoading, setIsLoading] = useState(true);
  const latest = useRef(onLoaded);
  latest.current = onLoaded;
  useEffect(() => {
    function hear(event: MessageEvent) {
      const address = event.source === frame.current?.contentWindow && addressTold(event);
      if (address) latest.current(address);
    }
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);
  return (
    <View style={{ flex: 1 }}>
      <iframe
        ref={frame}
        src={url}
        title={label}
        onLoad={() => setIsLoading(false)}
        // No further windows, and no other page in place of the app.
        sandbox="allow-forms allow-scripts allow-same-origin"
        style={{ flex: 1, border: 0, width: '100%' }}
      />
      {isLoading && (
        <ActivityIndicator aria-label="Loading" color="#000000" style={{ position: 'absolute', inset: 0 }} />
      )}
    </View>
  );
}
