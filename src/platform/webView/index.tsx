import { useRef, useState } from 'react';
import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { parseAddress } from '../../utils/parseAddress';
import { isWebAddress } from './isWebAddress';
import type { WebFrameProps } from './types';

const isAndroid = Platform.OS === 'android';

/** A page of the web inside the app. Nothing that it stores outlives it. */
export function WebFrame({ url, label, onMoved, onMessage, renderFailed }: WebFrameProps) {
  const page = useRef<WebView>(null);
  // The system ends pages that need too much memory; on Android their view can't be used again.
  const [isGone, setIsGone] = useState(false);
  if (isGone || !isWebAddress(url)) return renderFailed(() => setIsGone(false));
  const tell = ({ nativeEvent }: { nativeEvent: { url: string } }) => onMoved?.(nativeEvent.url);
  return (
    <WebView
      ref={page}
      source={{ uri: url }}
      aria-label={label}
      javaScriptEnabled
      setSupportMultipleWindows={false}
      cacheEnabled={false}
      incognito
      startInLoadingState
      scalesPageToFit={isAndroid}
      // Without both of these, addresses of apps are handed to the system. Frames inside the page may be anything.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => request.isTopFrame === false || isWebAddress(request.url)}
      // The only events that come once for each address, and for those that load nothing too. On Android "start"
      // means that the page has arrived.
      onLoadStart={isAndroid ? tell : undefined}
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
