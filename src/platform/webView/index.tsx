import { useRef, useState } from 'react';
import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { parseAddress } from '../../utils/parseAddress';
import { ForgetEarlier } from './ForgetEarlier';
import { isWebAddress } from './isWebAddress';
import type { WebFrameProps } from './types';
import { visitedOrigins } from './visitedOrigins';

const onAndroid = () => Platform.OS === 'android';

/** A page of the web inside the app. It finds nothing that an earlier one has stored. */
export function WebFrame(props: WebFrameProps) {
  const [isReady, setIsReady] = useState(!onAndroid());
  return isReady ? <Page {...props} /> : <ForgetEarlier onDone={() => setIsReady(true)} />;
}

function Page({ url, label, onMoved, onMessage, renderFailed }: WebFrameProps) {
  const isAndroid = onAndroid();
  const page = useRef<WebView>(null);
  const told = useRef('');
  // The system ends pages that need too much memory; on Android their view can't be used again.
  const [isGone, setIsGone] = useState(false);
  if (isGone || !isWebAddress(url)) return renderFailed(() => setIsGone(false));
  function tell({ nativeEvent: { url: address } }: { nativeEvent: { url: string } }) {
    if (address === told.current) return;
    told.current = address;
    if (isAndroid) visitedOrigins.add(address);
    onMoved?.(address);
  }
  return (
    <WebView
      ref={page}
      source={{ uri: url }}
      aria-label={label}
      javaScriptEnabled
      setSupportMultipleWindows={false}
      cacheEnabled={false}
      incognito
      // Else each page would know where somebody is who lets the app notice their drives: on Android nobody is asked again.
      geolocationEnabled={false}
      startInLoadingState
      scalesPageToFit={isAndroid}
      // Without both of these, addresses of apps are handed to the system. Frames inside the page may be anything.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => request.isTopFrame === false || isWebAddress(request.url)}
      // These come for addresses that load nothing too. On Android "start" means that the page has arrived; whatever
      // has no start there ends its progress.
      onLoadStart={isAndroid ? tell : undefined}
      onLoadProgress={isAndroid ? (event) => event.nativeEvent.progress === 1 && tell(event) : undefined}
      onLoad={isAndroid ? undefined : tell}
      // The address is that of the frame which sent it.
      onMessage={({ nativeEvent }) =>
        onMessage?.({ text: nativeEvent.data, origin: parseAddress(nativeEvent.url)?.origin ?? '' })
      }
      renderError={() => <>{renderFailed(() => page.current?.reload())}</>}
      onRenderProcessGone={() => setIsGone(true)}
      onContentProcessDidTerminate={() => setIsGone(true)}
    />
  );
}
