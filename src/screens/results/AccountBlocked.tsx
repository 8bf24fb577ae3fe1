import { FeedbackState } from '../../components/result/FeedbackState';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useSignOut } from '../../security/useSignOut';
import { useServices } from '../../services/useServices';
import { openChat } from '../../stores/stores';
import { clicked } from '../../telemetry/events';

declare module '../../constants/routes' {
  interface ScreenParams {
    AccountBlocked: { reason: number };
  }
}

export const AccountBlockingReason = {
  CARD_MAX_TRIES: 0,
  CARD_FLAGGED: 1,
  LOAN_BLOCKED: 2,
  0: 'CARD_MAX_TRIES',
  1: 'CARD_FLAGGED',
  2: 'LOAN_BLOCKED',
} as const;

const texts = ['blockedCardMaxTries', 'blockedCardFlagged', 'blockedLoanStatus'] as const;

export default function AccountBlocked() {
  useOpened('(KA) Opened Permanent Blocked Screen');
  const { t } = useServices();
  const { signOut } = useSignOut();
  const { reason } = useParams<'AccountBlocked'>();
  const text = texts[reason ?? AccountBlockingReason.LOAN_BLOCKED] ?? 'blockedLoanStatus';
  return (
    <FeedbackState
      pageTitle=" "
      imageURL="kivo-app/images/blocked_bvikkq.png"
      title="Account blocked"
      info={t.do(`feedback.${text}.info`)}
      buttonLabel="Contact Support"
      onButtonPress={() => {
        clicked('(KA) Clicked Contact Support on Permanent Blocked Screen');
        return openChat();
      }}
      linkLabel="Logout"
      onLinkPress={() => signOut()}
    />
  );
}
