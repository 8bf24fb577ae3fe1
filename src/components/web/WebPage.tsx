import { Suspense } from 'react';
import { ActivityIndicator } from 'react-native';
import { lazyPart } from '../../hooks/lazyPart';
import type { WebFrameProps, WebPageProps } from '../../platform/webView/types';
import { LoadFailed } from '../status/LoadFailed';
import { Stack } from '../ui/Stack';

const WebFrame = lazyPart<WebFrameProps>(() =>
  import('../../platform/webView').then(({ WebFrame }) => ({ default: WebFrame })),
);

/**
 * A partner's page inside the app. It tells where it is and hands over what the page says; nobody has to listen.
 * Act only on what comes from an address or an origin that you know: pages lead anywhere.
 */
export const WebPage = (props: WebPageProps) => (
  <Suspense fallback={<ActivityIndicator aria-label="Loading" color="#000000" style={{ flex: 1 }} />}>
    <WebFrame
      key={props.url}
      {...props}
      renderFailed={(reload) => (
        <Stack background="white" style={{ position: 'absolute', inset: 0 }}>
          <LoadFailed message="This page didn’t load." onRetry={reload} />
        </Stack>
      )}
    />
  </Suspense>
);
