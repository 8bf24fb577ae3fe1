import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { type MessagePageProps, messageDocument } from './messageDocument';

/** A page that was sent as text, for example by the marketing service. It can't run scripts, and only loads pictures. */
export const MessagePage = ({ html, label, onLink, onCrash }: MessagePageProps) => (
  <WebView
    source={{ html: messageDocument(html) }}
    aria-label={label}
    javaScriptEnabled={false}
    // The servers of the pictures can't set cookies. On Android, `incognito` would delete those of all other pages.
    incognito={Platform.OS === 'ios'}
    thirdPartyCookiesEnabled={false}
    setSupportMultipleWindows={false}
    // Without this, links to other apps would be passed to the system.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => {
      // iPhones also ask about the page itself, and about links to other parts of it.
      if (url.startsWith('about:')) return true;
      onLink(url);
      return false;
    }}
    onRenderProcessGone={onCrash}
    onContentProcessDidTerminate={onCrash}
  />
);
