import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { parseAddress } from '../../utils/parseAddress';
import { ClearStorage } from './ClearStorage';
import { isWebAddress } from './isWebAddress';
import type { WebFrameProps } from './types';
import { visitedOrigins } from './visitedOrigins';

const onAndroid = () => Platform.OS === 'android';

/** The number of open pages, including those on covered screens. */
let openPages = 0;

/**
 * A web page inside the app. It can't read what the pages of earlier users have stored. On Android, all pages share
 * their cookies and storage. If another page is still open, these are kept: the user can go back to it and continue,
 * for example with a tax return.
 */
export function WebFrame(props: WebFrameProps) {
  const [keepsStorage] = useState(() => onAndroid() && openPages > 0);
  const [isReady, setIsReady] = useState(!onAndroid() || keepsStorage);
  if (!isReady) return <ClearStorage url={props.url} onDone={() => setIsReady(true)} />;
  return <Page {...props} keepsStorage={keepsStorage} />;
}

function Page({
  url,
  label,
  onMoved,
  onMessage,
  renderFailed,
  keepsStorage,
}: WebFrameProps & { keepsStorage: boolean }) {
  const isAndroid = onAndroid();
  const page = useRef<WebView>(null);
  const lastAddress = useRef('');
  useEffect(() => {
    openPages += 1;
    return () => {
      openPages -= 1;
    };
  }, []);
  // The system ends pages that need too much memory. On Android the web view can't be used again after that.
  const [hasCrashed, setHasCrashed] = useState(false);
  if (hasCrashed || !isWebAddress(url)) return renderFailed(() => setHasCrashed(false));
  function reportAddress({ nativeEvent: { url: address } }: { nativeEvent: { url: string } }) {
    if (address === lastAddress.current) return;
    lastAddress.current = address;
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
      // On Android this deletes the cookies of all pages.
      incognito={!keepsStorage}
      // Users allow the location for recording drives. On Android, web pages would get it without asking again. The
      // same is true of the camera, for which there is no setting, only a patch in `patches`.
      geolocationEnabled={false}
      startInLoadingState
      scalesPageToFit={isAndroid}
      // Without these two props, links to other apps would be passed to the system. Frames inside the page can load
      // anything.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => request.isTopFrame === false || isWebAddress(request.url)}
      // These events are also sent for navigation inside a page. On Android `onLoadStart` is sent when a page has
      // arrived. Navigation without that event ends with a progress of 1.
      onLoadStart={isAndroid ? reportAddress : undefined}
      onLoadProgress={
        isAndroid ? (event) => event.nativeEvent.progress === 1 && reportAddress(event) : undefined
      }
      onLoad={isAndroid ? undefined : reportAddress}
      // The URL of the frame that has sent the message.
      onMessage={({ nativeEvent }) =>
        onMessage?.({ text: nativeEvent.data, origin: parseAddress(nativeEvent.url)?.origin ?? '' })
      }
      renderError={() => <>{renderFailed(() => page.current?.reload())}</>}
      onRenderProcessGone={() => setHasCrashed(true)}
      onContentProcessDidTerminate={() => setHasCrashed(true)}
    />
  );
}
