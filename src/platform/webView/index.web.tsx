import { useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { parseAddress } from '../../utils/parseAddress';
import { isWebAddress } from './isWebAddress';
import type { PageMessage, WebFrameProps } from './types';

/** Until we ask whether anybody is there, and as long again for the answer. */
const WAIT_MS = 15_000;

type Heard = { address: string } | { message: PageMessage } | undefined;

/** What a page has posted: its own address, since no page can tell another's, or a text for the app. */
export function readPosted({ data, origin }: Pick<MessageEvent, 'data' | 'origin'>): Heard {
  if (typeof data === 'string') return { message: { text: data, origin: origin === 'null' ? '' : origin } };
  const address = data?.address;
  return typeof address === 'string' && parseAddress(address)?.origin === origin ? { address } : undefined;
}

/** Whether anybody answers there. What they answer stays hidden from us. */
const answers = (address: string) =>
  fetch(address, { method: 'HEAD', mode: 'no-cors', signal: AbortSignal.timeout(WAIT_MS) }).then(
    () => true,
    () => false,
  );

/**
 * A page of the web inside the app. Browsers hide its address from us: the page has to post it. Another `url` needs
 * another `key`.
 */
export function WebFrame({ url, label, onMoved, onMessage, renderFailed }: WebFrameProps) {
  const [src, setSrc] = useState(url);
  const [state, setState] = useState<'loading' | 'there' | 'failed'>('loading');
  const frame = useRef<HTMLIFrameElement>(null);
  const lastTold = useRef({ address: url });
  const latest = useRef({ onMoved, onMessage });
  latest.current = { onMoved, onMessage };

  useEffect(() => {
    function hear(event: MessageEvent) {
      // Frames inside the page can post to the app too.
      if (event.source !== frame.current?.contentWindow) return;
      const heard = readPosted(event);
      if (!heard) return;
      if ('message' in heard) return latest.current.onMessage?.(heard.message);
      lastTold.current = heard;
      setState('there');
      latest.current.onMoved?.(heard.address);
    }
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);

  /** Frames report that they have loaded when nothing came, too. */
  const check = useCallback(async () => {
    const { current } = lastTold;
    const isThere = await answers(current.address);
    // A page that has spoken meanwhile is there.
    if (lastTold.current === current) setState(isThere ? 'there' : 'failed');
  }, []);

  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(check, WAIT_MS);
    return () => clearTimeout(timer);
  }, [state, check]);

  function reload() {
    setSrc(lastTold.current.address);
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
        // No further windows, and no other page in place of the app.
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
