import { FeedbackState } from '../../components/result/FeedbackState';
import { GatherFeedbackBottomSheet } from '../../components/result/GatherFeedbackBottomSheet';
import { useParams } from '../../hooks/useParams';
import { shareText } from '../../platform/sharing';
import { goHome } from '../../services/goHome';

declare module '../../constants/routes' {
  interface ScreenParams {
    DisbursalSuccess: { successMessage: string };
  }
}

/** Shown after an advance without a due date. */
export default function DisbursalSuccess() {
  const { successMessage = '' } = useParams<'DisbursalSuccess'>();
  return (
    <>
      <FeedbackState
        isAnnounced
        pageTitle="Success"
        imageURL="kivo-app/images/success_q8wgod.png"
        title="Success"
        info={successMessage}
        buttonLabel="Share"
        // Closing the share sheet can reject the promise. That isn't an error.
        onButtonPress={() => shareText(successMessage).catch(() => undefined)}
        linkLabel="Not now"
        onLinkPress={goHome}
      />
      <GatherFeedbackBottomSheet />
    </>
  );
}
