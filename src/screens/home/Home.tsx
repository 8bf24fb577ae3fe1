import { useDeferredValue } from 'react';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Stack } from '../../components/ui/Stack';
import { HomeActions } from './HomeActions';
import { HomeAmount } from './HomeAmount';
import { HomeRows } from './HomeRows';
import { SwipeCarousel } from './SwipeCarousel';
import { useHome } from './useHome';
import { useHomeArrival } from './useHomeArrival';
import { useHomeSheets } from './useHomeSheets';
import { useNotices } from './useNotices';
import { usePaymentNotices } from './usePaymentNotices';

const GROUND = 'kivoLimeLight';

/** What I have, what I owe, and where everything is. */
export default function Home() {
  useHomeArrival();
  const home = useHome();
  const { openSheet, isSheetOpen, sheet } = useHomeSheets();
  useNotices(home, openSheet, isSheetOpen);
  const followPaymentLink = usePaymentNotices(openSheet, isSheetOpen);
  const { user, funds, hasUserFailed } = home;
  const name = user?.firstName ?? '';
  // The vault's alias of a name is no name.
  const isNameHere = !!name && !name.includes('tok_');
  // The balance comes first; what stands below it is drawn right after.
  const isRestDue = useDeferredValue(true, false);
  const banners = funds?.swipecards ?? [];
  return (
    <LayoutWrapper
      title={isNameHere ? name : ' '}
      loading={!isNameHere && !hasUserFailed}
      withScroll
      withSafeView
      landingPage
      background={GROUND}
    >
      <Stack background={GROUND} px="s4" pt="s4" pb="s6" gap="s6">
        <HomeAmount home={home} />
        <HomeActions home={home} openSheet={openSheet} />
      </Stack>
      {isRestDue && banners.length > 0 && (
        <Stack background={GROUND} pb="s6">
          <SwipeCarousel data={banners} onPaymentLink={followPaymentLink} />
        </Stack>
      )}
      <Stack background="white" px="s4" py="s2" fill>
        {isRestDue && <HomeRows home={home} />}
      </Stack>
      {sheet}
    </LayoutWrapper>
  );
}
