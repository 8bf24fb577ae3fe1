import { ActivityIndicator } from 'react-native';
import { lazyPart, PartPlace } from '../../hooks/lazyPart';
import type { WebFrameProps, WebPageProps } from '../../platform/webView/types';
import { LoadFailed } from '../status/LoadFailed';
import { Stack } from '../ui/Stack';

const WebFrame = lazyPart<WebFrameProps>(() =>
  import('../../platform/webView').then(({ WebFrame }) => ({ default: WebFrame })),
);

const waiting = <ActivityIndicator aria-label="Loading" color="#000000" style={{ flex: 1 }} />;

/**
 * A partner's page inside the app; without an address yet it waits. It tells where it is and hands over what the page
 * says; nobody has to listen. Act only on what comes from an address or an origin that you know: pages lead anywhere.
 */
export const WebPage = ({ url, ...props }: Omit<WebPageProps, 'url'> & { url?: string }) =>
  url === undefined ? (
    waiting
  ) : (
    <PartPlace fallback={waiting}>
      <WebFrame
        key={url}
        url={url}
        {...props}
        renderFailed={(reload) => (
          <Stack background="white" style={{ position: 'absolute', inset: 0 }}>
            <LoadFailed message="This page didn’t load." onRetry={reload} />
          </Stack>
        )}
      />
    </PartPlace>
  );
