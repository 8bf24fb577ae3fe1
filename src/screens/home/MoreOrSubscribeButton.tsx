import { useEffect } from 'react';
import { RoundedButton } from '../../components/button/RoundedButton';
import { LoanStatus } from '../../constants/enums';
import { isUpgradePending } from '../../domains/user/isUpgradePending';
import type { UserDetail } from '../../operations/user';
import { opened } from '../../telemetry/events';
import { roundButton } from './roundButton';

type Choice = 'More' | 'Subscribe';

const withMore: readonly unknown[] = [
  LoanStatus.QUALIFIED_SUBSCRIBED,
  LoanStatus.KIVO_WAITLISTED,
  LoanStatus.WAITLISTED,
];

/** Unknown users see "More", because they may have subscribed already. */
const choiceOf = (user?: Partial<UserDetail>): Choice =>
  !user || withMore.includes(user?.userLoanStatus) || isUpgradePending(user) ? 'More' : 'Subscribe';

const looks = {
  More: { label: 'More', icon: 'icons/more', iconSize: 27 },
  Subscribe: { label: 'Subscribe', icon: 'icons/subscribe', iconSize: 19 },
} as const;

interface MoreOrSubscribeButtonProps {
  user?: Partial<UserDetail>;
  loading: boolean;
  onPress: (choice: Choice) => void;
}

/** Offers a plan to users who can subscribe, and more features to all others. */
export function MoreOrSubscribeButton({ user, loading, onPress }: MoreOrSubscribeButtonProps) {
  const choice = choiceOf(user);
  const loanStatus = user?.userLoanStatus;
  useEffect(() => {
    if (loanStatus) opened(`(KA) Kivo Home ${choice} button exist`);
  }, [choice, loanStatus]);
  return (
    <RoundedButton {...roundButton} {...looks[choice]} loading={loading} onPress={() => onPress(choice)} />
  );
}
