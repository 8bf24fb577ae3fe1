import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { GiftCardDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { SwipeTabs } from '../../components/tabs/SwipeTabs';
import { Stack } from '../../components/ui/Stack';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { clicked, opened } from '../../telemetry/events';
import { getExpiryTime, secondsToCountdown } from '../../utils/dates';
import { BoostGrid } from './BoostGrid';
import { PowerPlayAlert } from './PowerPlayAlert';
import { useBoosts } from './useBoosts';

function reportAllOpened() {
  opened('(KA) Opened Kivo Boost All Homepage');
}

function reportTabChange(tab: number) {
  if (tab === 0) {
    clicked('(KA) Clicked All on Kivo Boost Homepage');
    return reportAllOpened();
  }
  clicked('(KA) Clicked History on Kivo Boost homepage');
  opened('(KA) Opened Kivo Boost History Homepage');
}

interface BoostTabProps {
  /** The boosts have loaded at least once, even if the last request has failed. */
  hasLoaded: boolean;
  hasFailed: boolean;
  onRetry: () => unknown;
  children: ReactNode;
}

const BoostTab = ({ hasLoaded, hasFailed, onRetry, children }: BoostTabProps) =>
  hasLoaded ? (
    <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
      {hasFailed && (
        <Stack px="s4" pt="s2">
          <LoadFailed compact message="Your boosts may have changed since." onRetry={onRetry} />
        </Stack>
      )}
      {children}
    </ScrollView>
  ) : (
    <LoadFailed message="Your boosts didn’t load." onRetry={onRetry} />
  );

/** Boosts raise the cash advance. This screen lists the user's unlocked, locked and past ones. */
export function CashBoostHome() {
  const { offered, unlocked, locked, past, isLoading, hasFailed, reload } = useBoosts();
  const details = usePendingDues().fundSummaryResp?.fundsSummary?.cashboostDetails;
  const [tab, setTab] = useState(0);
  useEffect(() => {
    opened('(KA) Opened Cashboost Home Screen');
    reportAllOpened();
  }, []);

  const { isPowerPlayOn, powerPlayExpireAt, powerPlayOfferAmount } = details ?? {};
  const seconds = isPowerPlayOn && powerPlayExpireAt ? getExpiryTime(powerPlayExpireAt) : 0;
  const loading = { hasFailed, onRetry: reload };
  return (
    <LayoutWrapper title="Kivo boost" withSafeView>
      <PageHeading title="Kivo boost" />
      {isLoading ? (
        <GiftCardDimmer />
      ) : (
        <Stack fill>
          {seconds > 0 && (
            <PowerPlayAlert expiryTime={secondsToCountdown(seconds)} offerAmount={powerPlayOfferAmount} />
          )}
          <SwipeTabs
            current={tab}
            onChange={(next) => {
              setTab(next);
              reportTabChange(next);
            }}
            tabs={[
              {
                label: 'All',
                page: (
                  <BoostTab hasLoaded={!!offered} {...loading}>
                    {unlocked.length > 0 && <BoostGrid title="Unlocked" boosts={unlocked} tabName="All" />}
                    <BoostGrid title="Available to unlock" boosts={locked} tabName="All" />
                  </BoostTab>
                ),
              },
              {
                label: 'History',
                page: (
                  <BoostTab hasLoaded={!!past} {...loading}>
                    <BoostGrid boosts={past ?? []} tabName="History" />
                  </BoostTab>
                ),
              },
            ]}
          />
        </Stack>
      )}
    </LayoutWrapper>
  );
}
