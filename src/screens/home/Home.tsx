import { useDeferredValue } from 'react';
import { Platform } from 'react-native';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Stack } from '../../components/ui/Stack';
import { LazyBoundary, lazyComponent } from '../../hooks/lazyComponent';
import { HomeActions } from './HomeActions';
import { HomeAmount } from './HomeAmount';
import { HomeRows } from './HomeRows';
import { SwipeCarousel } from './SwipeCarousel';
import { useHome } from './useHome';
import { useHomeArrival } from './useHomeArrival';
import { useHomeSheets } from './useHomeSheets';
import { useNotices } from './useNotices';
import { usePaymentNotices } from './usePaymentNotices';

const BACKGROUND = 'kivoLimeLight';

// This condition is written out so that the bundler removes the code from releases for browsers, which get no messages.
const InAppMessages =
  Platform.OS !== 'web' || __DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1'
    ? lazyComponent(() => import('./InAppMessages'))
    : undefined;

export default function Home() {
  useHomeArrival();
  const home = useHome();
  const { openSheet, isSheetOpen, sheet } = useHomeSheets();
  useNotices(home, openSheet, isSheetOpen);
  const followPaymentLink = usePaymentNotices(openSheet, isSheetOpen);
  const { user, funds, hasUserFailed } = home;
  const name = user?.firstName ?? '';
  // Instead of the name, the record may contain the vault's alias of it.
  const hasName = !!name && !name.includes('tok_');
  // Everything below the balance renders right after it, so that the balance appears sooner.
  const isRestVisible = useDeferredValue(true, false);
  const banners = funds?.swipecards ?? [];
  return (
    <LayoutWrapper
      title={hasName ? name : ' '}
      loading={!hasName && !hasUserFailed}
      withScroll
      withSafeView
      landingPage
      background={BACKGROUND}
    >
      <Stack background={BACKGROUND} px="s4" pt="s4" pb="s6" gap="s6">
        <HomeAmount home={home} />
        <HomeActions home={home} openSheet={openSheet} />
      </Stack>
      {isRestVisible && banners.length > 0 && (
        <Stack background={BACKGROUND} pb="s6">
          <SwipeCarousel data={banners} onPaymentLink={followPaymentLink} />
        </Stack>
      )}
      <Stack background="white" px="s4" py="s2" fill>
        {isRestVisible && <HomeRows home={home} />}
      </Stack>
      {sheet}
      {InAppMessages && isRestVisible && (
        <LazyBoundary>
          <InAppMessages isHomeReady={home.isWithdrawReady} isSheetOpen={isSheetOpen} openSheet={openSheet} />
        </LazyBoundary>
      )}
    </LayoutWrapper>
  );
}
