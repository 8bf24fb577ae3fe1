import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types';

const isAndroid = Platform.OS === 'android';

/** A page of the web inside the app. Nothing that it stores outlives it. */
export const WebPage = ({ url, label, onLoaded }: WebPageProps) => (
  <WebView
    source={{ uri: url }}
    aria-label={label}
    javaScriptEnabled
    setSupportMultipleWindows={false}
    cacheEnabled={false}
    incognito
    startInLoadingState
    scalesPageToFit={isAndroid}
    // On Android only the progress tells reliably that a page is there.
    onLoadProgress={({ nativeEvent }) => isAndroid && nativeEvent.progress === 1 && onLoaded(nativeEvent.url)}
    onLoadEnd={({ nativeEvent }) => !isAndroid && onLoaded(nativeEvent.url)}
  />
);
