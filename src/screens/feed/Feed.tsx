import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { LandingHeader } from '../../components/layout/LandingHeader';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoadFailed } from '../../components/status/LoadFailed';
import { useGetUserInstitutions } from '../../domains/banks/useGetUserInstitutions';
import { FeedListDimmer } from '../../domains/feed/dimmers';
import { PayWallBottomSheets } from '../../domains/plans/PayWallBottomSheets';
import { usePayWall } from '../../domains/plans/usePayWall';
import { isExplored } from '../../domains/user/isExplored';
import { FeedList } from './FeedList';
import { LinkBankAccountCarousel } from './LinkBankAccountCarousel';

/** Shows the explainer until the user has seen it and has linked a bank. */
export function Feed() {
  const [isUsed, setIsUsed] = useState(false);
  const { payWall, userLoading } = usePayWall('Feed', isUsed);
  const banks = useGetUserInstitutions();
  const count = banks.noOfUserInstitutions;

  // Turning a slide already marks the explainer as seen. It stays open until the user leaves the tab, so that they can
  // read on.
  const [isExplained, setIsExplained] = useState(() => isExplored('feed'));
  const check = useCallback(() => setIsExplained((wasExplained) => wasExplained || isExplored('feed')), []);
  useFocusEffect(check);
  useEffect(check, [userLoading]);

  if (count === undefined || (userLoading && !isExplained)) {
    return (
      <LayoutWrapper withSafeView>
        <LandingHeader title="Feed" isFeedScreen />
        {banks.hasFailed ? (
          <LoadFailed message="Your banks didn’t load." onRetry={banks.reload} />
        ) : (
          <FeedListDimmer />
        )}
      </LayoutWrapper>
    );
  }
  if (!count || !isExplained) {
    return (
      <LinkBankAccountCarousel
        key={count ? 'read' : 'link'}
        shouldShowLinkBankOption={!count}
        onCarouselMarkedRead={() => setIsExplained(true)}
      />
    );
  }
  return (
    <>
      {/* The key reloads the feed when the number of linked banks changes. */}
      <FeedList key={count} onUse={() => setIsUsed(true)} />
      <PayWallBottomSheets {...payWall} />
    </>
  );
}
