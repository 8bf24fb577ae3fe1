import { FeedbackState } from '../../components/result/FeedbackState';
import { successSize } from '../../components/result/pictures';
import { useOpened, useReported } from '../../hooks/useOpened';
import { goHome } from '../../services/goHome';
import { opened } from '../../telemetry/events';

export function AccountAlreadyLinked() {
  useReported('opened', '(KA) Opened Error Already Linked bank Account screen ');
  return (
    <FeedbackState
      pageTitle=" "
      isSplitView
      splitImageViewBgColor="#FFFAF0"
      imageURL="kivo-app/images/see-you-soon_tiuvft.png"
      title="Sorry"
      info="You already have another account linked from same bank."
      buttonLabel="Go back"
      onButtonPress={goHome}
    />
  );
}

export function UnlinkAccountSuccess() {
  useOpened('(KA) Opened Unlinking Bank Account Success');
  return (
    <FeedbackState
      pageTitle="Success"
      lottieName="success"
      imageSize={successSize}
      title="Success"
      info="Your account is unlinked."
      buttonLabel="Done"
      onButtonPress={() => {
        opened('(KA) Clicked Done on Unlinking Bank Account Success');
        goHome();
      }}
    />
  );
}
