import { useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { parseAddress } from '../../utils/parseAddress';
import { isWebAddress } from './isWebAddress';
import type { PageMessage, WebFrameProps } from './types';

/** The app checks after this time whether the server responds, and waits as long for the response. */
const WAIT_MS = 15_000;

type Posted = { address: string } | { message: PageMessage } | undefined;

/** Reads a message from a page: either its address, which the app accepts only for the page's own origin, or a text. */
export function readPosted({ data, origin }: Pick<MessageEvent, 'data' | 'origin'>): Posted {
  if (typeof data === 'string') return { message: { text: data, origin: origin === 'null' ? '' : origin } };
  const address = data?.address;
  return typeof address === 'string' && parseAddress(address)?.origin === origin ? { address } : undefined;
}

/** Browsers don't let us read the response, but a successful request shows that the server is there. */
const isReachable = (address: string) =>
  fetch(address, { method: 'HEAD', mode: 'no-cors', signal: AbortSignal.timeout(WAIT_MS) }).then(
    () => true,
    () => false,
  );

/**
 * A web page inside the app. Browsers hide its address, so the page has to post it. Changing `url` needs a new `key`.
 */
export function WebFrame({ url, label, onMoved, onMessage, renderFailed }: WebFrameProps) {
  const [src, setSrc] = useState(url);
  const [state, setState] = useState<'loading' | 'there' | 'failed'>('loading');
  const frame = useRef<HTMLIFrameElement>(null);
  const lastReported = useRef({ address: url });
  const latest = useRef({ onMoved, onMessage });
  latest.current = { onMoved, onMessage };

  useEffect(() => {
    function onPost(event: MessageEvent) {
      // Frames inside the page can also post messages to the app.
      if (event.source !== frame.current?.contentWindow) return;
      const posted = readPosted(event);
      if (!posted) return;
      if ('message' in posted) return latest.current.onMessage?.(posted.message);
      lastReported.current = posted;
      setState('there');
      latest.current.onMoved?.(posted.address);
    }
    window.addEventListener('message', onPost);
    return () => window.removeEventListener('message', onPost);
  }, []);

  /** Frames also report that they have loaded when the server didn't respond. */
  const check = useCallback(async () => {
    const { current } = lastReported;
    const isThere = await isReachable(current.address);
    // The page has posted a message since, so it is there.
    if (lastReported.current === current) setState(isThere ? 'there' : 'failed');
  }, []);

  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(check, WAIT_MS);
    return () => clearTimeout(timer);
  }, [state, check]);

  function reload() {
    setSrc(lastReported.current.address);
    setState('loading');
  }

  if (state === 'failed' || !isWebAddress(url)) return renderFailed(reload);
  return (
    <View style={{ flex: 1 }}>
      <iframe
        ref={frame}
        src={src}
        title={label}
        onLoad={check}
        // Prevents the page from opening windows and from replacing the app.
        sandbox="allow-forms allow-scripts allow-same-origin"
        style={{ flex: 1, border: 0, width: '100%' }}
      />
      {state === 'loading' && (
        <ActivityIndicator
          aria-label="Loading"
          color="#000000"
          style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }}
        />
      )}
    </View>
  );
}
