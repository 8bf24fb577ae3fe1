import { useEffect } from 'react';
import { RoundedButton } from '../../components/button/RoundedButton';
import { LoanStatus } from '../../constants/enums';
import { isUpgradePending } from '../../domains/user/isUpgradePending';
import type { UserDetail } from '../../operations/shared';
import { opened } from '../../telemetry/events';
import { roundButton } from './roundButton';

type Choice = 'More' | 'Subscribe';

const withMore: readonly unknown[] = [
  LoanStatus.QUALIFIED_SUBSCRIBED,
  LoanStatus.KIVO_WAITLISTED,
  LoanStatus.WAITLISTED,
];

/** Nobody is asked to subscribe who may have done so. */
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

/** A plan for those who could have one, further features for all others. */
export function MoreOrSubscribeButton({ user, loading, onPress }: MoreOrSubscribeButtonProps) {
  const choice = choiceOf(user);
  const standing = user?.userLoanStatus;
  useEffect(() => {
    if (standing) opened(`(KA) Kivo Home ${choice} button exist`);
  }, [choice, standing]);
  return (
    <RoundedButton {...roundButton} {...looks[choice]} loading={loading} onPress={() => onPress(choice)} />
  );
}
