import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { Text } from '../../components/ui/Text';
import { LoanStatus } from '../../constants/enums';
import { isExplored } from '../../domains/user/isExplored';
import { isUpgradePending } from '../../domains/user/isUpgradePending';
import { useLater } from '../../hooks/useLater';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { currencyFormatted } from '../../utils/money';
import { brellaLook, nextBrellaStep } from './brella';
import { HomeRow } from './HomeRow';
import { ownTransactions } from './pages';
import type { HomeData } from './useHome';
import { showLoadError } from './useWithdraw';

/** A press waits this long, so that only the last of several quick presses counts. */
const DEBOUNCE_MS = 1000;

/** "Brella" is the name of the cash advance. */
export function BrellaRow({ home }: { home: HomeData }) {
  const { user, funds, noOfUserInstitutions, isLoading, reload } = home;
  const { nav } = useServices();
  const { later, cancel } = useLater();
  useFocusEffect(useCallback(() => cancel, [cancel]));
  const { subtitle, actionLabel, isHighlighted } = brellaLook(user, funds);
  const boost = funds?.brellaEnabled && funds.cashboostDetails?.cashboostAmount;

  function openTransactions() {
    clicked('(KA) Clicked Brella on Kivo Home');
    nav.push('PostAuth', ownTransactions);
  }

  function open() {
    if (!funds || !user) return;
    if (funds.brellaEnabled) return openTransactions();
    if (user?.userLoanStatus === LoanStatus.WAITLISTED || isUpgradePending(user))
      clicked('(KA) Clicked Review Brella on Kivo Home');
    if (user?.brellaAvailed) return openTransactions();
    const action = '(KA) Clicked Check Now on Kivo Home';
    clicked(action, undefined, { iterable: true });
    const { flow, page } = nextBrellaStep(user, { isIntroSeen: isExplored('brella'), noOfUserInstitutions });
    if (flow) stores.global.setFlow(flow);
    const { path, ...to } = page;
    nav.push(path, to);
  }

  const { press, isWaiting } = useWaitingPress({
    isReady: !!funds && !!user,
    reload,
    open,
    onFail: showLoadError,
  });

  return (
    <HomeRow
      title="Brella"
      iconUri="icons/brella"
      iconSize={28}
      isLoading={isLoading || isWaiting}
      subtitle={subtitle}
      subtitleColor={isHighlighted ? '#E5A128' : undefined}
      actionLabel={actionLabel}
      actionSuffixComponent={
        boost ? (
          <Text preset="xsmall" color="purple30">{`+ ${currencyFormatted(boost)} boost`}</Text>
        ) : undefined
      }
      onPress={() => later(press, DEBOUNCE_MS)}
    />
  );
}
